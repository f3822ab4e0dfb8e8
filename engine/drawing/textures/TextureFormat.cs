namespace Cinderhold.Engine;

/// <summary>The format of a texture's pixels.</summary>
public enum TextureFormat
{
    /// <summary>Red, green, blue and alpha, one byte each.</summary>
    Rgba32,
    /// <summary>One byte, which shaders read as red.</summary>
    R8,
    /// <summary>One byte, which shaders read as the alpha of white. Used for glyphs.</summary>
    Alpha8,
    /// <summary>16 bits without alpha.</summary>
    Rgb565,
    /// <summary>Four floats of 16 bits.</summary>
    RgbaHalf,
}
