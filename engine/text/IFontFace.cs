namespace Cinderhold.Engine;

/// <summary>One face of a font file. All measures are shares of the font size, with y upwards from the baseline.</summary>
public interface IFontFace
{
    string Family { get; }
    float Ascent { get; }
    /// <summary>The lower limit of the characters, which is negative.</summary>
    float Descent { get; }

    bool Has(int codePoint);
    float Advance(int codePoint);

    /// <summary>
    /// Draws a glyph at a size in pixels. The result contains the alpha values, the lowest row first, and the position of the lower
    /// left corner relative to the start of the character on the baseline. A space has no rows.
    /// </summary>
    GlyphImage Draw(int codePoint, int pixelSize, bool slanted);
}

public readonly record struct GlyphImage(int X, int Y, int Width, int Height, byte[] Opacity);
