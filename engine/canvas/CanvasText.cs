using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A canvas element that shows text.</summary>
public sealed class CanvasText : CanvasGraphic
{
    private readonly TextLayout _layout = new();
    private Font? _shown;
    private int _pixelSize;

    [Authored] public string Text { get; set => Change(ref field, value ?? ""); } = "";

    /// <summary>The font; null is the game's default font.</summary>
    [Authored] public Font? Font { get; set => Change(ref field, value); }
    [Authored] public float FontSize { get; set => Change(ref field, value); } = 14;
    [Authored] public FontStyle FontStyle { get; set => Change(ref field, value); }
    [Authored] public TextAnchor Alignment { get; set => Change(ref field, value); }

    /// <summary>Whether lines are wrapped at the edge of the rectangle.</summary>
    [Authored] public bool Wraps { get; set => Change(ref field, value); } = true;

    private Font Used => Font == null ? Engine.Font.Default : Font;

    private protected override Texture? Texture => Used.Texture;
    private protected override Material DefaultMaterial => DefaultMaterials.Text;

    internal override void Draw(DrawList list, MaskInteraction mask, Material? instead = null)
    {
        if (TextRenderer.FindPixelSize(Transform, FontSize, ref _pixelSize)) MarkStale();
        base.Draw(list, mask, instead);
    }

    private protected override void Fill(List<Vector3> vertices, List<Vector2> uvs)
    {
        var font = Used;
        Hear(font);
        font.Request(Text, _pixelSize, FontStyle);

        var rect = Rectangle.Rect;
        _layout.Read(Text, new TextSettings { Font = font, Style = FontStyle });
        _layout.Break(FontSize, Wraps ? rect.Width : float.MaxValue);
        float across = (int)Alignment % 3 * 0.5f, down = (int)Alignment / 3 * 0.5f;
        float pixel = FontSize / Math.Max(1, _pixelSize), y = rect.YMax - (rect.Height - _layout.Printed.Y) * down - FontSize * TextPrinter.Baseline;
        foreach (var line in _layout.Lines)
        {
            float x = rect.X + (rect.Width - line.Width) * across;
            foreach (ref readonly var piece in _layout.Pieces.Slice(line.First, line.Count))
            {
                var glyph = font.GetGlyph(piece.Code, _pixelSize, FontStyle);
                if (glyph.Place.Width <= 0) continue;
                float left = x + piece.X + glyph.Place.X * pixel, low = y + glyph.Place.Y * pixel;
                var place = new Vector4(left, low, left + glyph.Place.Width * pixel, low + glyph.Place.Height * pixel);
                new PictureShape(place, new(glyph.Uv.XMin, glyph.Uv.YMin, glyph.Uv.XMax, glyph.Uv.YMax), vertices, uvs).Stretch();
            }
            y -= _layout.Pitch;
        }
    }

    private protected override void OnDeactivating() => Hear(null);

    private void Hear(Font? font)
    {
        if (ReferenceEquals(font, _shown)) return;
        if (_shown is not null) _shown.Rebuilt -= OnFontRebuilt;
        _shown = font;
        if (font is not null) font.Rebuilt += OnFontRebuilt;
        else MarkStale();
    }

    private void OnFontRebuilt(Font font) => MarkStale();
}
