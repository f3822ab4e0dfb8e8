/*
 * Draws the palette and leaves its result in _selectElementGroup and _selectElementName, which the
 * painting code reads. InitLayerMenu builds the pages; ElementEditMenu then draws page, group and
 * element from top to bottom, each row taking its list from the choice above it. The choices live
 * in the currentIndex of the lists, and both fields are worked out again at each drawing.
 */
using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The palette: a page, a group on that page, and the element of that group that a click on the board places.
public sealed partial class ZEditorEraseUI
{
    private const int ButtonsInARow = 8;

    private GuiList<GuiList<ZElementGroup>> _layerMenu = [];
    private ZElementGroup _selectElementGroup;
    private ZElementName _selectElementName;
    private Vector2 _paletteScroll;

    private void InitLayerMenu()
    {
        _layerMenu = [.. ZEditorUIBuilder.LayerMenuGuiList, new("更多", ZEditorUIBuilder.BuildMoreGroups())];
        // FindIndex gives -1 when the page has no NORMAL group; Max turns that into the first
        // group.
        _layerMenu.GetId().currentIndex = Math.Max(0, _layerMenu.GetId().items.FindIndex(group => group.id == ZElementGroup.NORMAL));
        InitElementMenus();
    }

    private void ElementEditMenu()
    {
        using var panel = GuiLayout.Column(EditorLook.Panel, GuiSize.Filling);
        using (Boxed())
            _layerMenu.currentIndex =
                ToolbarWithFixItem(_captions.Of(_layerMenu.names), ButtonsInARow, _layerMenu.currentIndex, true, EditorLook.Choice);
        using (GuiLayout.Column(EditorLook.Panel with { Padding = new Vector2(4) }, GuiSize.Stretched))
            _selectElementGroup = PickTile(_layerMenu.GetId());

        using var scroll = GuiLayout.ScrollView(ref _paletteScroll);
        var elements = ZEditorUIBuilder.BuildElementName(_selectElementGroup);
        // A null or empty list sets NULL, so that the element of the group chosen before does not
        // stay selected.
        if (elements is not { count: > 0 }) _selectElementName = ZElementName.NULL;
        // Ropes have a list of their own with their colors.
        else if (elements.count == 1 || _selectElementGroup == ZElementGroup.ROPE_HEAD) _selectElementName = elements.GetId(0);
        else
            using (Boxed())
                _selectElementName = PickTile(elements);
        SelectElementNameEditMenu();
    }

    private T PickTile<T>(GuiList<T> list) where T : Enum
    {
        // The click is stored in the list itself, so GetId must come after this assignment to
        // return the new choice.
        list.currentIndex = ToolbarWithFixItem(_captions.OfThings(list), ButtonsInARow, list.currentIndex, true, EditorLook.Tile);
        return list.GetId();
    }
}
