/*
 * Draws the panel in which the weights and limits of the spawners and the contents of gift boxes
 * are edited. InitDrops has to run first, as it fills the lists that the panel indexes. DropInfo
 * then shows one of two tables according to the toolbar; their number fields write straight into
 * the stored rows. A change to a spawner row also goes through UpdateDrop to the cells that use
 * that spawner, while the gift box rows have no such step.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace ZMatch3Editor;

// The panel of the twenty spawners, and of the contents of gift boxes.
public sealed partial class ZEditorEraseUI
{
    public enum DropMenu
    {
        GenPos = 0,
        MagicBox = 1,
    }

    private const int PointsOfAType = ZEraseDefine.Default_Drop_COUNT;
    private const float DropFieldWidth = 42;

    private GuiList<DropMenu> _dropMenu = [];
    private GuiList<CreatorType> _creatorMenu = [];

    /// <summary>
    /// Ten default spawners, followed by ten special ones. Cells and level files refer to a spawner by its index in this list.
    /// </summary>
    private List<CreatorPoint> _dropConfigs = [];
    private DropCfgItem[] _magicBoxDropConfig = [];
    /// <summary>
    /// An index into the whole of _dropConfigs, not into the block of one type: the third special
    /// spawner is 12.
    /// </summary>
    private int _selectedDropIndex;
    private bool isEditingDrop;
    /// <summary>
    /// Shared by the spawner table and the gift box table, so the scroll position carries over when
    /// the toolbar switches between them.
    /// </summary>
    private Vector2 scrollPosition;

    private void InitDropMenu() => _dropMenu = [new("生成点", DropMenu.GenPos), new("神秘礼盒", DropMenu.MagicBox)];

    private void InitCreatorMenu() => _creatorMenu = [new("默认", CreatorType.Default, true), new("特殊", CreatorType.Special)];

    private void InitDrops()
    {
        (isEditingDrop, _selectedDropIndex) = (false, 0);
        _magicBoxDropConfig = [.. ZEditorUIBuilder.BuildMagicBoxDropCfg()];
        InitDropConfigs();
    }

    private void InitDropConfigs() => _dropConfigs = InitialSpawners();

    /// <summary>The spawners of a new level, which a loaded one has wherever its file has none.</summary>
    internal static List<CreatorPoint> InitialSpawners() =>
    [
        .. from type in (CreatorType[])[CreatorType.Default, CreatorType.Special]
           from number in Enumerable.Range(0, PointsOfAType)
           select GetCreatorPoint(type, weight0: number > 0),
    ];

    /// <summary>
    /// InitialSpawners passes weight0 for all but the first spawner of each type. So indices 0 and
    /// 10 keep the weights of the builder, and the other eighteen start with every weight at "0".
    /// </summary>
    private static CreatorPoint GetCreatorPoint(CreatorType type, bool weight0)
    {
        var rows = type == CreatorType.Special ? ZEditorUIBuilder.BuildSpecialDropCfg() : ZEditorUIBuilder.BuildDropCfg();
        return new CreatorPoint([.. rows.Select(row => weight0 ? row with { weight = "0" } : row)], type);
    }

    private void DropInfo()
    {
        using var panel = Panel("掉落");
        _dropMenu.currentIndex =
            GuiLayout.Toolbar(_dropMenu.currentIndex, _captions.Of(_dropMenu.names), EditorLook.TallChoice, GuiSize.Stretched);
        if (_dropMenu.GetId() == DropMenu.GenPos) GenPosDropInfo();
        else MagicBoxDropInfo();
    }

    private void GenPosDropInfo()
    {
        _creatorMenu.currentIndex =
            GuiLayout.Toolbar(_creatorMenu.currentIndex, _captions.Of(_creatorMenu.names), EditorLook.Choice, GuiSize.Stretched);

        // The index decides, since a loaded level may have a spawner of either type at any index.
        int first = (int)_creatorMenu.GetId() * PointsOfAType;
        // Subtracting the remainder gives the start of the block: 17 - 7 = 10. If the menu has
        // moved to the other block, the selection jumps to the first spawner there; within the
        // same block it stays.
        if (_selectedDropIndex - _selectedDropIndex % PointsOfAType != first) _selectedDropIndex = first;
        using (GuiLayout.Row(EditorLook.Box, GuiSize.Stretched))
        {
            GuiLayout.Label(_captions.Of("生成点列表"), EditorLook.RowName, GuiSize.Stretched);
            if (PopupButton(DropPointCaption(_selectedDropIndex), ref isEditingDrop, 194)) DropPointList(first);
        }
        // The open list takes the place of the table, so no row can be edited while another
        // spawner is being chosen.
        if (isEditingDrop) return;

        DropRowsHead("Weight", "Most", "At once");
        using var scroll = GuiLayout.ScrollView(ref scrollPosition);
        // Rows are taken by reference, so the fields write into the array of the spawner itself
        // and nothing has to be stored back.
        foreach (ref var row in _dropConfigs[_selectedDropIndex].cfg.AsSpan())
        {
            // The old values are kept because the fields overwrite the row at once. The comparison
            // covers the weight too, which DropRow edits, and limits the walk over the board to
            // real changes.
            var before = (row.weight, row.MaxNum, row.LimitNum);
            using (DropRow(ref row))
            {
                row.MaxNum = NumberField(row.MaxNum, _captions.Name(row.type) + " most", DropFieldWidth);
                row.LimitNum = NumberField(row.LimitNum, _captions.Name(row.type) + " at once", DropFieldWidth);
            }
            if (before != (row.weight, row.MaxNum, row.LimitNum)) UpdateDrop();
        }
    }

    private void MagicBoxDropInfo()
    {
        DropRowsHead("Weight");
        using var scroll = GuiLayout.ScrollView(ref scrollPosition);
        // Gift boxes have a weight only, so the row that DropRow leaves open is closed at once.
        for (int i = 0; i < _magicBoxDropConfig.Length; i++) DropRow(ref _magicBoxDropConfig[i]).Dispose();
    }

    /// <summary>
    /// The captions are as wide as the number fields and are pushed to the right by the flexible
    /// space, so they have to be given in the order in which the fields are drawn.
    /// </summary>
    private static void DropRowsHead(params string[] columns)
    {
        using var head = GuiLayout.Row(size: GuiSize.Stretched);
        GuiLayout.FlexibleSpace();
        var style = EditorLook.Quiet with { FontSize = 11, Alignment = TextAnchor.MiddleCenter };
        foreach (string column in columns) GuiLayout.Label(column, style, new GuiSize(DropFieldWidth));
        GuiLayout.Space(12);
    }

    /// <summary>Starts a row with its name and its weight.</summary>
    private GuiScope DropRow(ref DropCfgItem row)
    {
        var scope = GuiLayout.Row(EditorLook.Stripe, new GuiSize(Height: 30, ExpandWidth: true));
        GuiLayout.Label(_captions.Of(row.name, row.type), EditorLook.RowName, GuiSize.Stretched);
        row.weight = NumberField(row.weight, _captions.Name(row.type) + " weight", DropFieldWidth);
        // The row is still open here: the caller may add more fields and has to dispose the scope
        // to end it.
        return scope;
    }

    /// <summary>
    /// Numbers restart in each block: index 13 is shown with a 3, so it takes the type of the block
    /// to tell it from index 3.
    /// </summary>
    private string DropPointCaption(int index) => _dropConfigs[index].name + TypedNumber.Of(index % PointsOfAType);

    /// <summary>
    /// The list counts from 0 within the block, so first is subtracted from the selection on the
    /// way in and added to the result: 13 goes in as 3 and comes back as 13.
    /// </summary>
    private void DropPointList(int first) =>
        _selectedDropIndex =
            first + PopupList(Numbered(first, PointsOfAType, DropPointCaption), ref isEditingDrop, _selectedDropIndex - first);

    /// <summary>Shows the rows of the selected spawner on all its cells.</summary>
    private void UpdateDrop()
    {
        var map = _mapController.eraseMap;
        // A cell without extra information yields null, which equals no index, so it is passed
        // over.
        foreach (var cell in ZEditorEraseMap.Box(map.width, map.height))
            if (map.GetExtraInfo(cell)?.dropIndex == _selectedDropIndex)
                SetDrop(cell);
    }

    /// <summary>
    /// Takes the rows from the selected spawner, so it suits only cells that are to use that one.
    /// Weights are text, and rows whose weight is exactly "0" are left out of the types passed on.
    /// </summary>
    private void SetDrop(ZCoordinate cell)
    {
        var point = _dropConfigs[_selectedDropIndex];
        _mapController.SetDrop(cell, _selectedDropIndex, point.type, point.cfg.Where(row => row.weight != "0").Select(row => row.type));
    }
}
