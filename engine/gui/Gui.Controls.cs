using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The mark in front of a toggle's caption.</summary>
public enum GuiMark { Tick, Radio, Fold }

// The controls that are operated with the pointer.
public static partial class Gui
{
    internal const float MarkWidth = 26, BarWidth = 10;
    private const float MarkSize = 20, WheelStep = 60, LeastThumb = 30;

    public static void Label(Rect place, GuiContent content, GuiStyle? style = null)
    {
        if (!IsPainting) return;
        style ??= Skin.Label;
        Box(place, style);
        GuiText.Draw(place, content, style, style.TextColor);
        Record(GuiControlKind.Label, place, content);
    }

    /// <summary>A surface that keeps touches from the controls and objects behind it, unless its style has no face.</summary>
    public static void Box(Rect place, GuiStyle? style = null)
    {
        if (!IsPainting) return;
        style ??= Skin.Box;
        GuiPainter.AddFramedBox(place, style.Face, style.Edge, style.Cut);
        if (style.Face.A > 0) Cover(place);
    }

    /// <summary>Returns true in the frame in which the button was pressed and released.</summary>
    public static bool Button(Rect place, GuiContent content, GuiStyle? style = null, bool isOn = false)
    {
        if (IsPainting)
        {
            style ??= Skin.Button;
            var face = (isOn ? style.OnFace : IsHovered(place) ? style.HoverFace : null) ?? style.Face;
            GuiPainter.AddFramedBox(place, face, (isOn ? style.OnEdge : null) ?? style.Edge, style.Cut);
            GuiText.Draw(place, content, style, (isOn ? style.OnTextColor : null) ?? style.TextColor);
            Record(GuiControlKind.Button, place, content, isOn);
        }
        return IsClicked(place);
    }

    public static bool Toggle(Rect place, bool value, GuiContent content, GuiMark mark = GuiMark.Tick, GuiStyle? style = null)
    {
        if (IsPainting)
        {
            style ??= Skin.Toggle;
            var box = new Rect(place.X + style.Padding.X, place.Center.Y - MarkSize / 2, MarkSize, MarkSize);
            PaintMark(box, value, mark, style, IsHovered(place));
            GuiText.Draw(place with { XMin = place.X + MarkWidth }, content, style, style.TextColor);
            Record(GuiControlKind.Toggle, place, content, value);
        }
        return value != IsClicked(place);
    }

    /// <summary>
    /// Buttons of one size, row by row, of which one is chosen; none when <paramref name="selected"/> is no index of them.
    /// </summary>
    public static int SelectionGrid(Rect place, int selected, IReadOnlyList<GuiContent> contents, int columns, GuiStyle? style = null)
    {
        if (IsMeasuring) return selected;
        style ??= Skin.Button;
        int rows = (contents.Count + columns - 1) / columns, picked = selected;
        var step = (place.Size + new Vector2(style.Gap)) / new Vector2(columns, rows);
        for (int i = 0; i < contents.Count; i++)
        {
            var cell = new Rect(place.X + i % columns * step.X, place.Y + i / columns * step.Y, step.X - style.Gap, step.Y - style.Gap);
            if (Button(cell, contents[i], style, i == selected)) picked = i;
        }
        return picked;
    }

    public static float HorizontalSlider(Rect place, float value, float least, float most)
    {
        if (IsHeld(place)) value = float.Lerp(least, most, Math.Clamp((Pointer.X - place.X) / place.Width, 0, 1));
        if (!IsPainting) return value;
        var track = new Rect(place.X, place.Center.Y - BarWidth / 2, place.Width, BarWidth);
        float part = most > least ? Math.Clamp((value - least) / (most - least), 0, 1) : 0;
        PaintBar(track, track with { Width = track.Width * part });
        Record(GuiControlKind.Slider, place, "");
        return value;
    }

    /// <summary>The bar at the right side of a scroll view. Returns the scroll position after input from the bar and the wheel.</summary>
    internal static float ScrollBar(Rect view, float contentHeight, float scrolled)
    {
        // After a click, the measured content may have changed, and limiting the position to it would lose the position.
        if (_pass == Pass.Input && _isInputUsed) return scrolled;
        float most = contentHeight - view.Height;
        if (most <= 0) return 0;
        var track = view with { XMin = view.XMax - BarWidth };
        float thumb = Math.Max(LeastThumb, view.Height * view.Height / contentHeight), way = Math.Max(1, view.Height - thumb);
        if (IsHeld(track)) scrolled = (Pointer.Y - view.Y - thumb / 2) / way * most;
        else if (TakesInput && IsHovered(view)) scrolled -= Input.Wheel * WheelStep;
        scrolled = Math.Clamp(scrolled, 0, most);
        if (IsPainting) PaintBar(track, track with { Y = track.Y + scrolled / most * way, Height = thumb });
        return scrolled;
    }

    private static void PaintBar(Rect track, Rect thumb)
    {
        var style = Skin.Bar;
        GuiPainter.AddBox(track, style.Face, style.Cut);
        GuiPainter.AddBox(thumb, style.OnFace ?? style.TextColor, style.Cut);
        Cover(track);
    }

    private static void PaintMark(Rect box, bool isOn, GuiMark mark, GuiStyle style, bool isHovered)
    {
        Vector2 At(float x, float y) => box.Position + new Vector2(x, y);
        var on = style.OnFace ?? style.TextColor;
        var edge = isHovered ? style.TextColor : style.Edge;
        switch (mark)
        {
            case GuiMark.Fold when isOn: GuiPainter.AddShape(At(10, 16), At(2, 5), At(18, 5), At(10, 16), edge); break;
            case GuiMark.Fold: GuiPainter.AddShape(At(5, 18), At(5, 2), At(16, 10), At(16, 10), edge); break;
            case GuiMark.Radio:
                GuiPainter.AddFramedBox(box, style.Face, isOn ? on : edge, cut: 6);
                if (isOn) GuiPainter.AddBox(new Rect(box.X + 5, box.Y + 5, 10, 10), on, cut: 3);
                break;
            case GuiMark.Tick when isOn:
                GuiPainter.AddBox(box, on, style.Cut);
                GuiPainter.AddShape(At(3, 11), At(5.5f, 8.5f), At(11, 13.5f), At(8.5f, 16), style.Face);
                GuiPainter.AddShape(At(6, 13.5f), At(15, 4.5f), At(17.5f, 7), At(8.5f, 16), style.Face);
                break;
            default: GuiPainter.AddFramedBox(box, style.Face, edge, style.Cut); break;
        }
    }
}
