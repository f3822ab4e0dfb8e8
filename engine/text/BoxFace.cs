using System;

namespace Cinderhold.Engine;

/// <summary>The stand-in for a missing font, which shows every character as a box. Wide characters have wide boxes.</summary>
internal sealed class BoxFace : IFontFace
{
    public string Family => "boxes";
    public float Ascent => 0.88f;
    public float Descent => -0.12f;

    public bool Has(int codePoint) => codePoint >= ' ';
    public float Advance(int codePoint) => codePoint < ' ' ? 0 : codePoint >= 0x2E80 ? 1 : 0.5f;

    public GlyphImage Draw(int codePoint, int pixelSize, bool slanted)
    {
        int width = (int)(Advance(codePoint) * pixelSize) - 1, height = pixelSize * 7 / 10;
        if (codePoint <= ' ' || width < 2 || height < 2) return default;
        var opacity = new byte[width * height];
        for (int i = 0; i < opacity.Length; i++)
            if (i / width == 0 || i / width == height - 1 || i % width == 0 || i % width == width - 1) opacity[i] = 255;
        return new GlyphImage(0, 0, width, height, opacity);
    }
}
