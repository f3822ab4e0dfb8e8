/*
 * Keeps the special weights and intro marks of the cells, and moves the whole board to and from a
 * ZEraseMapData. The setters write a value to a map, which Save reads, and to the board, which
 * shows it. Load starts with InitMap, which replaces model, board and marker maps; it then fills
 * the model from the record, shows the cells and sends the stored markers through the same
 * setters. Save writes the model first and then lists the marked cells.
 */
using System;
using Cinderhold;
using ZGame;

namespace ZMatch3Editor;

// The cells with special weights, and the conversion of the board to a part of the level's record.
public sealed partial class ZEditorEraseMapController
{
    // For each cell: 0 for the normal weight, 1 and 2 for the special ones.
    private ZMapUtil<int> _itemBoosters = null!, _cellWeights = null!, _collectionWeights = null!, _giftBoxWeights = null!;
    private ZMapUtil<bool> _introCells = null!;

    public void SetItemBoosterType(ZCoordinate co, int type)
    {
        // Map and board must change together: the map is what gets saved, the board is what the
        // designer sees.
        _itemBoosters.Set(co.x, co.y, type);
        _eraseMapBoard.SetItemBoosterType(co, type);
    }

    public void SetCellWeightType(ZCoordinate co, int type)
    {
        _cellWeights.Set(co.x, co.y, type);
        _eraseMapBoard.SetCellWeightType(co, type);
    }

    public void SetCollectionWeightType(ZCoordinate co, int type)
    {
        _collectionWeights.Set(co.x, co.y, type);
        _eraseMapBoard.SetCollectionWeightType(co, type);
    }

    public void SetGiftBoxWeightType(ZCoordinate co, int type)
    {
        _giftBoxWeights.Set(co.x, co.y, type);
        _eraseMapBoard.SetGiftBoxWeightType(co, type);
    }

    public void SetIntroCell(ZCoordinate co, bool value)
    {
        _introCells.Set(co.x, co.y, value);
        _eraseMapBoard.SetIntroCell(co, value);
    }

    /// <summary>
    /// Changes visibility alone; hidden markers keep their values and are still saved.
    /// </summary>
    public void SetItemBoosterDisplay(bool value) => _eraseMapBoard.SetItemBoosterDisplay(value);
    public void SetCellWeightDisplay(bool value) => _eraseMapBoard.SetCellWeightDisplay(value);
    public void SetCollectionWeightDisplay(bool value) => _eraseMapBoard.SetCollectionWeightDisplay(value);
    public void SetGiftBoxWeightDisplay(bool value) => _eraseMapBoard.SetGiftBoxWeightDisplay(value);
    public void SetIntroCellDisplay(bool value) => _eraseMapBoard.SetIntroWeightDisplay(value);

    /// <summary>
    /// Appends to the marker lists of the record, so pass one whose lists are empty, or cells would
    /// be listed twice.
    /// </summary>
    public void Save(ZEraseMapData record)
    {
        _eraseMap.Save(record);
        SaveMarkers(_cellWeights, record.cellWeightConfig);
        SaveMarkers(_itemBoosters, record.itemBoosterConfig);
        SaveMarkers(_collectionWeights, record.collectionWeightConfig);
        SaveMarkers(_giftBoxWeights, record.giftBoxWeightConfig);
        // Follows the current edit size: after SetMapSizeNew from 9 to 7 columns, marks at x 7 and
        // 8 are left out.
        foreach (var co in EditBox)
            if (_introCells.Get(co.x, co.y))
                record.introCells.Add(co);
    }

    public void Load(ZEraseMapData record)
    {
        InitMap(record.width, record.height);
        _eraseMap.Load(record);
        _eraseMapBoard.SyncMapSize(_eraseMap);
        foreach (var co in EditBox) ShowCell(co, record);
        foreach (var element in _eraseMap.GetAllPrePlacedElements()) _eraseMapBoard.ShowElement(element);

        LoadMarkers(record.cellWeightConfig, SetCellWeightType);
        LoadMarkers(record.itemBoosterConfig, SetItemBoosterType);
        LoadMarkers(record.collectionWeightConfig, SetCollectionWeightType);
        LoadMarkers(record.giftBoxWeightConfig, SetGiftBoxWeightType);
        foreach (var co in record.introCells) SetIntroCell(co, true);
        // Comes last, because it initializes the rope views again and skips elements that have no
        // view yet.
        UpdateRope();
    }

    private void ShowCell(ZCoordinate co, ZEraseMapData record)
    {
        // A cell without info is a gap in the board; RemoveCell clears it and updates its ground.
        if (_eraseMap.GetExtraInfo(co) is not { } info)
        {
            RemoveCell(co);
            return;
        }
        foreach (var layer in ZElementLayerSort.AllLayerList)
            if (_eraseMap.GetElement(co, layer, ZCellShape.CENTER) is { } element)
                _eraseMapBoard.ShowElement(element);
        // A negative index means no spawner and must not be used to look into creators.
        var rows = info.dropIndex >= 0 ? record.creators[info.dropIndex].elements : [];
        // Gives the model the index and type it already holds; the call is needed for the label
        // and the icons.
        SetDrop(co, info.dropIndex, (CreatorType)info.type, rows.ConvertAll(row => GameUtils.ParseEnum<ZElementName>(row.k)));
        // The board is new and has no flag labels, so a flag that is false needs no call.
        if (info.collectPoint) SetCollectPoint(co);
        if (info.collectionDrop) SetCollectionDrop(co);
    }

    private void InitMarkers()
    {
        // One map for each kind, sized by _editWidth and _editHeight, which InitMap sets
        // beforehand.
        ZMapUtil<int> Plain() => new(_editWidth, _editHeight, 0);
        _itemBoosters = Plain();
        _cellWeights = Plain();
        _collectionWeights = Plain();
        _giftBoxWeights = Plain();
        _introCells = new ZMapUtil<bool>(_editWidth, _editHeight, false);
    }

    private void SaveMarkers(ZMapUtil<int> markers, ZEraseMapData.ItemBoosterConfig config)
    {
        // Cells of value 0 are not listed; they come back as 0, because Load starts from fresh
        // maps.
        foreach (var co in EditBox)
            if (markers.Get(co.x, co.y) == 1) config.special1Cells.Add(co);
            else if (markers.Get(co.x, co.y) == 2) config.special2Cells.Add(co);
    }

    private static void LoadMarkers(ZEraseMapData.ItemBoosterConfig config, Action<ZCoordinate, int> set)
    {
        // The setter passed in fills both map and view. A cell in both lists ends as 2, since the
        // second loop overwrites the first.
        foreach (var co in config.special1Cells) set(co, 1);
        foreach (var co in config.special2Cells) set(co, 2);
    }
}
