using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using SkiaSharp;

namespace Cinderhold.Desktop;

internal sealed class SkiaFace : IFontFace
{
    // Glyphs are measured once at this size, without rounding to pixels, and scaled. So text has the same line breaks in every
    // window.
    private const float MeasuredSize = 1000;

    private readonly SKTypeface _typeface;
    private readonly SKFont _measure;
    private readonly Dictionary<int, float> _advances = [];

    public SkiaFace(SKTypeface typeface)
    {
        _typeface = typeface;
        _measure = new SKFont(typeface, MeasuredSize) { Hinting = SKFontHinting.None, Subpixel = true };
        var metrics = _measure.Metrics;
        (Ascent, Descent) = (-metrics.Ascent / MeasuredSize, -metrics.Descent / MeasuredSize);
    }

    public string Family => _typeface.FamilyName;
    public float Ascent { get; }
    public float Descent { get; }

    public bool Has(int codePoint) => _measure.GetGlyph(codePoint) != 0;

    public float Advance(int codePoint)
    {
        if (_advances.TryGetValue(codePoint, out float known)) return known;
        float width = codePoint < ' ' ? 0 : _measure.GetGlyphWidths([_measure.GetGlyph(codePoint)])[0] / MeasuredSize;
        return _advances[codePoint] = width;
    }

    public GlyphImage Draw(int codePoint, int pixelSize, bool slanted)
    {
        if (codePoint <= ' ') return default;
        using var font = new SKFont(_typeface, pixelSize)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            SkewX = slanted ? -0.2f : 0
        };
        using var path = font.GetGlyphPath(_measure.GetGlyph(codePoint));
        if (path == null || path.IsEmpty) return default;
        var bounds = path.TightBounds;
        int left = (int)MathF.Floor(bounds.Left), top = (int)MathF.Floor(bounds.Top);
        int width = (int)MathF.Ceiling(bounds.Right) - left, height = (int)MathF.Ceiling(bounds.Bottom) - top;

        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8));
        using var paint = new SKPaint { IsAntialias = true };
        surface.Canvas.Translate(-left, -top);
        surface.Canvas.DrawPath(path, paint);
        using var pixels = surface.PeekPixels();
        var rows = pixels.GetPixelSpan();
        var opacity = new byte[width * height];
        for (int row = 0; row < height; row++) rows.Slice(row * pixels.RowBytes, width).CopyTo(opacity.AsSpan((height - 1 - row) * width));
        return new GlyphImage(left, -(top + height), width, height, opacity);
    }
}
