using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Measures and draws the content of controls.</summary>
internal static class GuiText
{
    private const float Gap = 6, NoteOverlap = 5, Unbounded = float.MaxValue;

    private static readonly TextLayout _layout = new();

    public static float LineHeight(int fontSize) => fontSize * TextLayout.LinePitch;

    public static Rect Inside(Rect place, GuiStyle style) =>
        Rect.FromSides(place.X + style.Padding.X, place.Y + style.Padding.Y, place.XMax - style.Padding.X, place.YMax - style.Padding.Y);

    /// <summary>The width and height of a text; an empty text has the height of one line.</summary>
    public static Vector2 Measure(string text, int fontSize, GuiStyle style, float width = Unbounded)
    {
        _layout.Read(text, new TextSettings { Font = Font.Default, Style = style.FontStyle });
        _layout.Break(fontSize, width);
        return new Vector2(_layout.Printed.X, Math.Max(1, _layout.Lines.Length) * LineHeight(fontSize));
    }

    /// <summary>The size of a control with this content.</summary>
    /// <param name="width">The width at which a wrapping style breaks its lines; 0 for no limit.</param>
    public static Vector2 Measure(GuiContent content, GuiStyle style, float width = 0)
    {
        float picture = PictureWidth(content, style);
        float room = style.Wraps && width > 0 ? width - 2 * style.Padding.X - picture : Unbounded;
        var size = Join(Measure(content.Text, style.FontSize, style, room), MeasureNote(content, style, room), style);
        size = new Vector2(size.X + picture, picture > 0 ? Math.Max(size.Y, style.PictureSize) : size.Y) + 2 * style.Padding;
        return new Vector2(MathF.Ceiling(size.X), MathF.Ceiling(Math.Max(size.Y, style.MinHeight)));
    }

    public static void Draw(Rect place, GuiContent content, GuiStyle style, Color color)
    {
        if (!GuiPainter.Clip.Overlaps(Gui.ToPixels(place))) return;
        var inner = Inside(place, style);
        float picture = PictureWidth(content, style), room = style.Wraps ? inner.Width - picture + 1 : Unbounded;
        float across = (int)style.Alignment % 3 * 0.5f, down = (int)style.Alignment / 3 * 0.5f;
        Vector2 text = Measure(content.Text, style.FontSize, style, room), note = MeasureNote(content, style, room);
        var both = Join(text, note, style);
        float left = inner.X + Math.Max(0, inner.Width - picture - both.X) * across, top = inner.Y + (inner.Height - both.Y) * down;

        GuiPainter.BeginClip(place);
        if (picture > 0)
            GuiPainter.AddPicture(new Rect(left, inner.Center.Y - style.PictureSize / 2, style.PictureSize, style.PictureSize),
                content.Picture!);
        left += picture;
        float indent = style.IsNoteBelow ? across : 0;
        DrawLines(new Vector2(left + (both.X - text.X) * indent, top), content.Text, style.FontSize, style, color, room, across);
        if (note != Vector2.Zero)
        {
            var at = style.IsNoteBelow
                ? new Vector2(left + (both.X - note.X) * indent, top + text.Y - NoteOverlap)
                : new Vector2(left + text.X + Gap, top + Baseline(style.FontSize) - Baseline(style.NoteSize));
            DrawLines(at, content.Note!, style.NoteSize, style, style.NoteColor, room, across);
        }
        GuiPainter.EndClip();
    }

    public static void DrawLines(Vector2 origin, string text, GuiStyle style, Color color) =>
        DrawLines(origin, text, style.FontSize, style, color, Unbounded, 0);

    /// <summary>The position of the character at an index, from the upper left corner of the text.</summary>
    public static Vector2 PlaceOf(string text, int index, GuiStyle style)
    {
        var place = Vector2.Zero;
        foreach (var rune in text.AsSpan(0, index).EnumerateRunes())
            if (rune.Value == '\n') place = new Vector2(0, place.Y + LineHeight(style.FontSize));
            else place.X += Font.Default.Advance(rune.Value, style.FontSize, style.FontStyle);
        return place;
    }

    /// <summary>The index of the gap between two characters that is nearest to a point.</summary>
    public static int IndexAt(string text, Vector2 point, GuiStyle style)
    {
        int index = 0;
        for (int line = (int)(point.Y / LineHeight(style.FontSize)); line > 0 && text.IndexOf('\n', index) is >= 0 and var end; line--)
            index = end + 1;
        float x = 0;
        foreach (var rune in text.AsSpan(index).EnumerateRunes())
        {
            float advance = Font.Default.Advance(rune.Value, style.FontSize, style.FontStyle);
            if (rune.Value == '\n' || x + advance / 2 > point.X) break;
            (x, index) = (x + advance, index + rune.Utf16SequenceLength);
        }
        return index;
    }

    private static float Baseline(int fontSize) => fontSize * 1.07f;

    private static float PictureWidth(GuiContent content, GuiStyle style) => content.Picture != null ? style.PictureSize + Gap : 0;

    private static Vector2 MeasureNote(GuiContent content, GuiStyle style, float room) =>
        string.IsNullOrEmpty(content.Note) ? Vector2.Zero : Measure(content.Note, style.NoteSize, style, room);

    private static Vector2 Join(Vector2 text, Vector2 note, GuiStyle style) =>
        note == Vector2.Zero ? text
        : style.IsNoteBelow ? new Vector2(Math.Max(text.X, note.X), text.Y + note.Y - NoteOverlap)
        : new Vector2(text.X + Gap + note.X, text.Y);

    private static void DrawLines(Vector2 origin, string text, int fontSize, GuiStyle style, Color color, float width, float across)
    {
        float widest = Measure(text, fontSize, style, width).X, scale = Gui.Scale;
        int pixelSize = Math.Max(1, (int)MathF.Round(fontSize * scale));
        var font = Font.Default;
        for (int i = 0; i < _layout.Lines.Length; i++)
        {
            var line = _layout.Lines[i];
            float left = origin.X + (widest - line.Width) * across;
            float baseline = MathF.Round((origin.Y + i * _layout.Pitch + Baseline(fontSize)) * scale);
            foreach (ref readonly var piece in _layout.Pieces.Slice(line.First, line.Count))
            {
                if (piece.Code <= ' ') continue;
                var glyph = font.GetGlyph(piece.Code, pixelSize, style.FontStyle);
                var at = glyph.Place with { X = MathF.Round((left + piece.X) * scale) + glyph.Place.X, Y = baseline - glyph.Place.YMax };
                GuiPainter.AddGlyph(at, font.Texture, glyph.Uv, color);
            }
        }
    }
}
