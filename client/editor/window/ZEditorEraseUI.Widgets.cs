using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The controls of the panels. They have no state: the caller stores the returned values in every pass.
public sealed partial class ZEditorEraseUI
{
    private const float ToggleWidth = 100, NumberWidth = 50;

    public void ToolBarMenu<T>(GuiList<T> list, bool isSetWidth = false) =>
        list.currentIndex = GuiLayout.Toolbar(list.currentIndex, _captions.Of(list.names), EditorLook.Choice);

    /// <summary>Shows toggles of which at most one is on.</summary>
    public void SingleToggleMenu<T>(GuiList<T> list, bool isHorizontal) => Toggles(list, isHorizontal, isSingle: true);

    public void ToggleMenu<T>(GuiList<T> list, bool isHorizontal) => Toggles(list, isHorizontal, isSingle: false);

    /// <summary>Shows toggles with a count each. A toggle is switched off if the sum of the counts would exceed the limit.</summary>
    public void ToggleMenuCommon<T>(GuiList<T> list, int maxNumberLimit, float layoutSize)
    {
        using var row = GuiLayout.Row(size: new GuiSize(layoutSize));
        int total = 0;
        foreach (var item in list)
        {
            item.value = NumberField(item.value, $"{_captions.English(item.name)} count", 36);
            if (TypedNumber.TryRead(item.value, out int count))
                item.selected = NumberLimitTargetToggle(item.selected, item.name, count, maxNumberLimit, ref total);
            GuiLayout.FlexibleSpace();
        }
    }

    public bool NumberLimitTargetToggle(bool value, string caption, int count, int max, ref int total)
    {
        if (!Toggle(value, caption) || (long)total + count > max) return false;
        total += count;
        return true;
    }

    /// <summary>A toolbar that goes on in the next row after <paramref name="limit"/> buttons.</summary>
    public static int ToolbarWithFixItem(GuiContent[] names, int limit, int index, bool expandWidth, GuiStyle? style = null)
    {
        int picked = index;
        for (int first = 0; first < names.Length; first += limit)
        {
            // A shorter last row has the same column widths as the rows above it.
            var row = new ArraySegment<GuiContent>(names, first, Math.Min(limit, names.Length - first));
            var size = new GuiSize(MaxWidth: row.Count == limit ? Gui.Size.X : 0, ExpandWidth: expandWidth);
            int pick = GuiLayout.SelectionGrid(index - first, row, expandWidth ? limit : row.Count, style, size);
            if (pick != index - first) picked = first + pick;
        }
        return picked;
    }

    public string TextFieldWithLabel(float space, string caption, string value, float width)
    {
        using var row = GuiLayout.Row();
        GuiLayout.Space(space);
        GuiLayout.Label(_captions.Of(caption), EditorLook.TwoLines, new GuiSize(width));
        return NumberField(value, _captions.English(caption));
    }

    private void Toggles<T>(GuiList<T> list, bool isHorizontal, bool isSingle)
    {
        using var group = isHorizontal ? GuiLayout.Row() : GuiLayout.Column();
        foreach (var item in list)
        {
            var caption = _captions.Of(item.name);
            float width = Math.Max(ToggleWidth, GuiLayout.Measure(caption, EditorLook.Toggle).X + 36);
            bool isOn = GuiLayout.Toggle(item.selected, caption, isSingle ? GuiMark.Radio : GuiMark.Tick, size: new GuiSize(width));
            if (isSingle && isOn && !item.selected) list.items.ForEach(other => other.selected = false);
            item.selected = isOn;
        }
    }

    private GuiScope Panel(string title)
    {
        var panel = GuiLayout.Column(EditorLook.Panel, GuiSize.Filling);
        GuiLayout.Label(_captions.Of(title), EditorLook.PanelHead, GuiSize.Stretched);
        return panel;
    }

    private static GuiScope Boxed() => GuiLayout.Column(EditorLook.Box, GuiSize.Stretched);

    private static GuiScope Indented() => GuiLayout.Column(EditorLook.Indented, GuiSize.Stretched);

    private void Label(string caption, GuiStyle? style = null, float width = 0) =>
        GuiLayout.Label(_captions.Of(caption), style, new GuiSize(width));

    private bool Toggle(bool value, string caption, GuiStyle? style = null) => GuiLayout.Toggle(value, _captions.Of(caption), style: style);

    private bool Fold(bool value, string caption) => GuiLayout.Toggle(value, _captions.Of(caption), GuiMark.Fold);

    /// <summary>Shows a radio button and returns whether it is on. A click on a selected one changes nothing.</summary>
    private bool Radio(bool value, string caption, GuiStyle? style = null, GuiSize size = default) =>
        GuiLayout.Toggle(value, _captions.Of(caption), GuiMark.Radio, style, size) | value;

    /// <summary>Shows a text field, with a red border if it does not contain a whole number.</summary>
    private static string NumberField(string text, string? name, float width = NumberWidth) =>
        GuiLayout.TextField(text, name, text == "" || TypedNumber.TryRead(text, out _) ? null : EditorLook.WrongField, new GuiSize(width));

    private string LabeledField(string caption, string text, float width = NumberWidth)
    {
        using var row = GuiLayout.Row();
        Label(caption);
        return NumberField(text, _captions.English(caption), width);
    }

    /// <summary>Shows a button that opens and closes a pop-up list. Returns whether the list is open.</summary>
    private bool PopupButton(string caption, ref bool isOpen, float width = 190)
    {
        if (GuiLayout.Button(_captions.Of(caption), size: new GuiSize(width), isOn: isOpen)) isOpen = !isOpen;
        return isOpen && Gui.Enabled;
    }

    /// <summary>
    /// Shows a list of buttons below the last control, or beside it if there is no room. Returns the index of the clicked button,
    /// or -1.
    /// </summary>
    private int PopupList(IEnumerable<string> captions, ref bool isOpen)
    {
        var entries = _captions.Of(captions);
        var button = GuiLayout.LastPlace;
        var place = new Rect(button.X, button.YMax, button.Width, button.Height * entries.Length);
        if (place.YMax > Gui.Size.Y) place.Position = new(button.XMax, Gui.Size.Y - place.Height);
        using var overlay = Gui.Overlay(place);
        Gui.Box(place, EditorLook.Ground);
        int picked = Gui.SelectionGrid(place, -1, entries, 1, EditorLook.Button with { Gap = 1 });
        if (picked >= 0) isOpen = false;
        return picked;
    }

    private int PopupList(IEnumerable<string> captions, ref bool isOpen, int otherwise) =>
        PopupList(captions, ref isOpen) is >= 0 and var picked ? picked : otherwise;

    private static IEnumerable<string> Numbered(int first, int count, Func<int, string> caption) =>
        Enumerable.Range(first, count).Select(caption);
}
