using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// The controls of <see cref="Gui"/> with automatic positions: in the rows and columns of an <see cref="Area"/> or, outside of any
/// area, below each other from the upper left corner of the screen.
/// </summary>
public static partial class GuiLayout
{
    private const float FieldWidth = 50, SliderHeight = 16;

    /// <summary>The rectangle of the last control.</summary>
    public static Rect LastPlace { get; private set; }

    public static void Label(GuiContent content, GuiStyle? style = null, GuiSize size = default) =>
        Gui.Label(Next(content, style ?? Gui.Skin.Label, size), content, style);

    public static bool Button(GuiContent content, GuiStyle? style = null, GuiSize size = default, bool isOn = false) =>
        Gui.Button(Next(content, style ?? Gui.Skin.Button, size), content, style, isOn);

    public static bool Toggle(bool value, GuiContent content, GuiMark mark = GuiMark.Tick, GuiStyle? style = null,
        GuiSize size = default) =>
        Gui.Toggle(Next(content, style ?? Gui.Skin.Toggle, size, Gui.MarkWidth), value, content, mark, style);

    // The field's size does not depend on its text, since its neighbors would move while the player types.
    public static string TextField(string text, string? name = null, GuiStyle? style = null, GuiSize size = default) =>
        Gui.TextField(Next("", style ?? Gui.Skin.TextField, size, FieldWidth), text, name, style);

    public static string TextArea(string text, string? name = null, GuiStyle? style = null, GuiSize size = default) =>
        Gui.TextArea(Next(text, style ?? Gui.Skin.TextField, size), text, name, style);

    public static int Toolbar(int selected, IReadOnlyList<GuiContent> contents, GuiStyle? style = null, GuiSize size = default) =>
        SelectionGrid(selected, contents, Math.Max(1, contents.Count), style, size);

    public static int SelectionGrid(int selected, IReadOnlyList<GuiContent> contents, int columns, GuiStyle? style = null,
        GuiSize size = default)
    {
        style ??= Gui.Skin.Button;
        var cell = Vector2.Zero;
        if (NeedsSize)
            for (int i = 0; i < contents.Count; i++)
                cell = Vector2.Max(cell, GuiText.Measure(contents[i], style));
        var gap = new Vector2(style.Gap);
        var whole = (cell + gap) * new Vector2(columns, (contents.Count + columns - 1) / columns) - gap;
        return Gui.SelectionGrid(Next(whole, size), selected, contents, columns, style);
    }

    public static float HorizontalSlider(float value, float least, float most) =>
        Gui.HorizontalSlider(Next(new Vector2(FieldWidth, SliderHeight), GuiSize.Stretched), value, least, most);

    /// <summary>Leaves a gap in the direction of the group.</summary>
    public static void Space(float length) => Next(IsInRow ? new Vector2(length, 0) : new Vector2(0, length), default);

    /// <summary>Takes the remaining room in the direction of the group.</summary>
    public static void FlexibleSpace() => Next(Vector2.Zero, new GuiSize(ExpandWidth: IsInRow, ExpandHeight: !IsInRow));

    /// <summary>The size of a label or button with this content; with a width, the text is wrapped.</summary>
    public static Vector2 Measure(GuiContent content, GuiStyle style, float width = 0) => GuiText.Measure(content, style, width);

    private static Rect Next(GuiContent content, GuiStyle style, GuiSize size, float moreWidth = 0) =>
        Next(NeedsSize ? GuiText.Measure(content, style, size.Width) + new Vector2(moreWidth, 0) : Vector2.Zero, size);
}
