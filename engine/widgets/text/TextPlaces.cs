using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Converts between characters and positions in a text layout.</summary>
internal readonly struct TextPlaces(TextWidget widget, TextLayout layout)
{
    /// <summary>The index of the piece at a point; -1 outside of the text.</summary>
    public int PieceAt(Vector2 local)
    {
        int number = LineAt(local.Y);
        if (number < 0) return -1;
        var (line, place) = (layout.Lines[number], widget.PlaceOf(number));
        float x = local.X - place.X, y = place.Y - local.Y;
        if (y < -layout.Size * 0.2f || y > MathF.Max(layout.Size, layout.Pitch)) return -1;
        for (int i = line.First; i < line.First + line.Count; i++)
            if (x >= layout.Pieces[i].X && x < EndOf(layout.Pieces[i])) return i;
        return -1;
    }

    public int IndexAt(Vector2 local, bool precise)
    {
        int number = LineAt(local.Y);
        if (number < 0) return 0;
        float x = local.X - widget.PlaceOf(number).X;
        var line = layout.Lines[number];
        for (int i = line.First; i < line.First + line.Count; i++)
        {
            ref readonly var piece = ref layout.Pieces[i];
            if (x < (precise ? EndOf(piece) : (piece.X + EndOf(piece)) / 2)) return piece.Index;
        }
        return line.End;
    }

    public int Moved(int index, Key key)
    {
        if (layout.Lines.Length == 0) return 0;
        int number = LineOf(index), last = layout.Lines.Length - 1;
        switch (key)
        {
            case Key.Home: return layout.Lines[number].Start;
            case Key.End: return layout.Lines[number].End;
            case Key.Up when number == 0: return 0;
            case Key.Down when number == last: return layout.Lines[last].End;
            case Key.Up or Key.Down:
                number += key == Key.Up ? -1 : 1;
                return IndexAt(new(CaretX(index), widget.PlaceOf(number).Y - layout.Size / 2), precise: false);
            default: return index;
        }
    }

    public void DrawCaret(int index, WidgetGeometry into, Color32 color, float pixel)
    {
        int number = LineOf(index);
        // An empty text has no lines, but the text cursor still needs a position.
        float x = CaretX(index), top = layout.Lines.Length == 0 || layout.Printed == Vector2.Zero
            ? MiddleOfEmpty() + widget.fontSize / 2f : widget.PlaceOf(number).Y;
        float high = layout.Printed == Vector2.Zero ? widget.fontSize : layout.Size, wide = MathF.Max(pixel, high / 16);
        into.AddQuad(new(x - wide / 2, top - high, x + wide / 2, top), new(0, 0, 1, 1), color);
    }

    public void Mark(int from, int to, WidgetGeometry into, Color32 color)
    {
        for (int i = 0; i < layout.Lines.Length; i++)
        {
            var line = layout.Lines[i];
            if (to <= line.Start || from > line.End || from == line.End && !line.EndsParagraph) continue;
            var place = widget.PlaceOf(i);
            float left = place.X + (from <= line.Start ? 0 : XIn(line, from)), right = place.X + (to > line.End ? line.Width : XIn(line, to));
            // A selected line break is shown as a narrow mark.
            if (to > line.End && line.EndsParagraph) right += layout.Size / 4;
            if (right > left) into.AddQuad(new(left, place.Y - layout.Size, right, place.Y), new(0, 0, 1, 1), color);
        }
    }

    private float MiddleOfEmpty()
    {
        var region = widget.drawingDimensions;
        float half = widget.fontSize / 2f;
        return region.Y + half + (region.W - region.Y - widget.fontSize) * widget.pivotOffset.Y;
    }

    private float EndOf(in TextPiece piece) => piece.X + piece.Advance * layout.Size;

    private int LineAt(float y) =>
        layout.Lines.Length == 0 ? -1 : Math.Clamp((int)MathF.Floor((widget.PlaceOf(0).Y - y) / MathF.Max(1, layout.Pitch)), 0, layout.Lines.Length - 1);

    private int LineOf(int index)
    {
        // Where a line is broken without a space, the position between the characters belongs to the next line.
        for (int i = 0; i + 1 < layout.Lines.Length; i++)
            if (index < layout.Lines[i + 1].Start) return i;
        return Math.Max(0, layout.Lines.Length - 1);
    }

    private float CaretX(int index)
    {
        int number = LineOf(index);
        return widget.PlaceOf(number).X + (number < layout.Lines.Length ? XIn(layout.Lines[number], index) : 0);
    }

    private float XIn(in TextLine line, int index)
    {
        for (int i = line.First; i < line.First + line.Count; i++)
            if (layout.Pieces[i].Index >= index) return layout.Pieces[i].X;
        return line.Count == 0 ? 0 : EndOf(layout.Pieces[line.First + line.Count - 1]);
    }
}
