namespace Cinderhold.Engine;

/// <summary>A character in a font's texture, at a certain size in pixels.</summary>
/// <param name="Place">The rectangle to draw, in pixels relative to the start of the character on the baseline, y upwards.</param>
/// <param name="Uv">The rectangle in the texture.</param>
/// <param name="Advance">The width of the character, in pixels.</param>
public readonly record struct Glyph(Rect Place, Rect Uv, float Advance);
