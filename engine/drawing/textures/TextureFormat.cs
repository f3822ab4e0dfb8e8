namespace Cinderhold.Engine;

/// <summary>What a pixel of a texture is made of.</summary>
public enum TextureFormat
{
    /// <summary>Red, green, blue, alpha, a byte each.</summary>
    Rgba32,
    /// <summary>One byte, read as red.</summary>
    R8,
    /// <summary>One byte, read as the opacity of white: glyphs.</summary>
    Alpha8,
    /// <summary>16 bits without alpha.</summary>
    Rgb565,
    /// <summary>Four half floats.</summary>
    RgbaHalf,
}
