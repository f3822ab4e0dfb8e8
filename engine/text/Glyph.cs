namespace Cinderhold.Engine;

/// <summary>A character in a font's texture, at the pixel size it was asked for.</summary>
/// <param name="Place">Where it is drawn, in pixels from the pen on the baseline, y upwards.</param>
/// <param name="Uv">Where it lies in the texture.</param>
/// <param name="Advance">How far the pen moves, in pixels.</param>
public readonly record struct Glyph(Rect Place, Rect Uv, float Advance);
