namespace Cinderhold.Engine;

/// <summary>One typeface of a font file. All measures are in parts of the font size, y upwards from the baseline.</summary>
public interface IFontFace
{
    string Family { get; }
    float Ascent { get; }
    /// <summary>Below the baseline, so below 0.</summary>
    float Descent { get; }

    bool Has(int codePoint);
    float Advance(int codePoint);

    /// <summary>
    /// Draws a glyph at a size in pixels. Its opacities come row after row from the lowest; x and y tell where its lower
    /// left corner lies from the pen on the baseline. A space has no rows.
    /// </summary>
    GlyphImage Draw(int codePoint, int pixelSize, bool slanted);
}

public readonly record struct GlyphImage(int X, int Y, int Width, int Height, byte[] Opacity);
