/*
 * Places mouse holes and mice on the board of the edited level. DrawMenu stores the chosen tool,
 * and OnTouch applies it to the touched cell. A mouse is not an element of its own: it is the
 * parameter "1" of a hole. The refresh count stays in a field between Load and Save.
 */
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

/// <summary>The panel and the tool for mouse holes, and the number of mice that are visible at the same time.</summary>
public sealed class ZEditorMouseMenu(EditorCaptions captions)
{
    /// <summary>
    /// These are the positions of the captions in MenuTxts, so both must keep the same order.
    /// </summary>
    private const int Hole = 0, Mouse = 1, Delete = 2;
    private const string WithMouse = "1", WithoutMouse = "0";

    private int _menuIndex;
    private readonly string[] MenuTxts = ["地鼠洞", "地鼠", "删除"];
    private int _mouseRefreshCount;

    public void DrawMenu(ZEditorEraseMapController mapController)
    {
        using var column = GuiLayout.Column();
        _menuIndex = GuiLayout.Toolbar(_menuIndex, captions.Of(MenuTxts), EditorLook.Choice);
        if (_menuIndex != Mouse) return;
        using var row = GuiLayout.Row();
        const string caption = "刷新数量:";
        GuiLayout.Label(captions.Of(caption));
        _mouseRefreshCount =
            TypedNumber.ReadOr(GuiLayout.TextField(TypedNumber.Of(_mouseRefreshCount), captions.English(caption), size: new GuiSize(200)));
        GuiLayout.FlexibleSpace();
    }

    public void OnTouch(ZEditorEraseMapController mapController, ZCoordinate cell)
    {
        switch (_menuIndex)
        {
            case Hole: mapController.SetElement(cell, ZElementName.MOUSE_HOLE, WithoutMouse); break;
            case Mouse: mapController.SetElement(cell, ZElementName.MOUSE_HOLE, WithMouse); break;
            // Deleting goes in steps: the first touch turns "1" into "0" and leaves an empty hole,
            // the second removes the hole. Cells without a hole stay as they are.
            case Delete when mapController.eraseMap.GetCell(cell)?.Object is { group: ZElementGroup.MOUSE_HOLE } hole:
                if (hole.param == WithMouse) mapController.SetElement(cell, ZElementName.MOUSE_HOLE, WithoutMouse);
                else mapController.RemoveElement(hole.layer, cell);
                break;
        }
    }

    public void Save(ZEraseMapData mapData) => mapData.mouseRefreshCount = _mouseRefreshCount;

    public void Load(ZEraseMapData mapData) => _mouseRefreshCount = mapData.mouseRefreshCount;
}
