using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Creates the quads of a text layout. They are aligned to whole pixels of the window, so that the text is sharp.</summary>
internal readonly struct TextPrinter(TextWidget widget, TextLayout layout, float pixel, List<Vector3> vertices, List<Vector2> uvs, List<Color32> colors)
{
    /// <summary>The distance from the top of a line to its baseline, as a share of the font size.</summary>
    public const float Baseline = 0.88f;

    // The center of a full block is solid, so underlines are drawn with a part of it.
    private const int Block = 0x2588;

    private readonly Color _color = widget.color.WithAlpha(widget.ShownAlpha);

    public void Print(Font font, FontStyle style)
    {
        int size = Math.Clamp((int)MathF.Round(layout.Size / pixel), 1, Font.MaxSize);
        for (int i = 0; i < layout.Lines.Length; i++)
        {
            var pieces = PiecesOf(i);
            var pen = PenOf(i);
            foreach (ref readonly var piece in pieces) Print(piece, font, style, size, pen);
            if (i == layout.Lines.Length - 1)
                foreach (ref readonly var dot in layout.Dots) Print(dot, font, style, size, pen);
            Underline(pieces, font, style, size, pen);
        }
    }

    public void Print(BitmapFont font)
    {
        if (font.atlas == null || font.atlas.texture is not { } texture) return;
        float scale = layout.Size / Math.Max(1, font.DrawnSize) * font.atlas.pixelSize;
        for (int i = 0; i < layout.Lines.Length; i++)
        {
            var pen = PenOf(i);
            foreach (ref readonly var piece in PiecesOf(i)) Print(piece, font, texture, scale, pen);
            if (i == layout.Lines.Length - 1)
                foreach (ref readonly var dot in layout.Dots) Print(dot, font, texture, scale, pen);
        }
    }

    /// <summary>
    /// Adds copies of all glyphs from a vertex on, as the widget's effect requires. Returns the index at which the text itself then
    /// begins.
    /// </summary>
    public int AddEffect(int first)
    {
        ReadOnlySpan<Vector2> ways = widget.effectStyle switch
        {
            LabelEffect.Shadow => [new(1, -1)],
            LabelEffect.Outline => [new(1, -1), new(-1, 1), new(1, 1), new(-1, -1)],
            LabelEffect.FullOutline => [new(1, -1), new(-1, 1), new(1, 1), new(-1, -1), new(-1, 0), new(1, 0), new(0, 1), new(0, -1)],
            _ => [],
        };
        int count = vertices.Count - first;
        if (ways.IsEmpty || count == 0) return first;
        for (int pass = 0; pass < ways.Length; pass++)
        {
            for (int i = 0; i < count; i++)
            {
                vertices.Add(vertices[first + i]);
                uvs.Add(uvs[first + i]);
                colors.Add(colors[first + i]);
            }
        }
        // The last copy shows the text, and all earlier ones the effect, so that the text lies on top.
        var color = widget.effectColor;
        float seen = color.A * widget.ShownAlpha;
        var distance = new Vector2(Whole(widget.effectDistance.X), Whole(widget.effectDistance.Y));
        for (int pass = 0; pass < ways.Length; pass++)
        {
            var way = new Vector3(ways[pass] * distance, 0);
            for (int i = first + pass * count; i < first + (pass + 1) * count; i++)
            {
                vertices[i] += way;
                // The effect of a half transparent character is half as strong.
                float own = widget.ShownAlpha > 0 ? Math.Min(1, colors[i].A / 255f / widget.ShownAlpha) : 0;
                colors[i] = color.WithAlpha(seen * own);
            }
        }
        return first + ways.Length * count;
    }

    private ReadOnlySpan<TextPiece> PiecesOf(int line) => layout.Pieces.Slice(layout.Lines[line].First, layout.Lines[line].Count);

    /// <summary>The start of a line on its baseline.</summary>
    private Vector2 PenOf(int line)
    {
        var place = widget.PlaceOf(line);
        return new(place.X, Snap(place.Y - layout.Size * Baseline));
    }

    /// <summary>Rounds a distance to whole pixels, and to at least one pixel if it is not 0.</summary>
    private float Whole(float distance) => distance == 0 ? 0 : MathF.CopySign(MathF.Max(pixel, MathF.Abs(Snap(distance))), distance);

    private float Snap(float place) => MathF.Round(place / pixel) * pixel;

    private void Print(in TextPiece piece, Font font, FontStyle style, int size, Vector2 pen)
    {
        if (piece.Code <= ' ') return;
        var glyph = font.GetGlyph(piece.Code, size, style);
        if (glyph.Place.Width <= 0) return;
        float x = Snap(pen.X + piece.X) + glyph.Place.X * pixel, y = pen.Y + glyph.Place.Y * pixel;
        Add(new(x, y, x + glyph.Place.Width * pixel, y + glyph.Place.Height * pixel),
            new(glyph.Uv.XMin, glyph.Uv.YMin, glyph.Uv.XMax, glyph.Uv.YMax), layout.StyleOf(piece).Color, pen.Y);
    }

    private void Print(in TextPiece piece, BitmapFont font, Texture texture, float scale, Vector2 pen)
    {
        var sprite = piece.Symbol != null ? piece.Symbol.sprite : font.GetGlyph(piece.Code);
        if (sprite == null) return;
        if (piece.Symbol != null) scale = layout.Size * BitmapSymbol.Height / sprite.height;
        // Pictures are centered on the line.
        float x = pen.X + piece.X, y = pen.Y + layout.Size * (Baseline - 0.5f) - sprite.height * scale / 2;
        bool plain = piece.Symbol != null && widget.symbolStyle == SymbolStyle.Normal;
        Add(new(x, y, x + sprite.width * scale, y + sprite.height * scale), sprite.UvIn(texture), plain ? null : layout.StyleOf(piece).Color, pen.Y);
    }

    private void Underline(ReadOnlySpan<TextPiece> pieces, Font font, FontStyle style, int size, Vector2 pen)
    {
        for (int i = 0; i < pieces.Length; i++)
        {
            if (!layout.StyleOf(pieces[i]).IsUnderlined) continue;
            int from = i;
            while (i + 1 < pieces.Length && pieces[i + 1].Style == pieces[from].Style) i++;
            var uv = font.GetGlyph(font.Has(Block) ? Block : '_', size, style).Uv.Center;
            float low = pen.Y - Snap(layout.Size * 0.12f), thickness = MathF.Max(pixel, Snap(layout.Size * 0.06f));
            float left = Snap(pen.X + pieces[from].X), right = Snap(pen.X + pieces[i].X + pieces[i].Advance * layout.Size);
            Add(new(left, low, right, low + thickness), new(uv.X, uv.Y, uv.X, uv.Y), layout.StyleOf(pieces[from]).Color, pen.Y);
        }
    }

    /// <param name="tint">The color of the glyph; null shows a picture in its own colors.</param>
    private void Add(Vector4 place, Vector4 uv, Color? tint, float baseline)
    {
        WidgetGeometry.AddCorners(vertices, uvs, place, uv);
        var color = tint is { } own ? own * _color : Color.White.WithAlpha(_color.A);
        if (!widget.applyGradient || tint == null)
        {
            Color32 plain = color;
            WidgetGeometry.AddFour(colors, plain, plain, plain, plain);
            return;
        }
        Color32 low = color * At(place.Y, baseline), high = color * At(place.W, baseline);
        WidgetGeometry.AddFour(colors, low, high, high, low);
    }

    /// <summary>The color of the gradient, which spans the height of a line, at a height.</summary>
    private Color At(float y, float baseline) =>
        Color.Lerp(widget.gradientBottom, widget.gradientTop, (y - baseline) / (layout.Size * Baseline) + (1 - Baseline));
}
