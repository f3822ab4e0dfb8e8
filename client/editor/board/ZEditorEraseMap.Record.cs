/*
 * Writes the edited board into a level record and rebuilds a board from one. Both directions
 * handle spawners and collect points, element layers, pieces above the board and ropes in turn.
 * Cell arrays are stored row by row, at x + y * width, although Box walks column by column.
 * Loading first renames old layers and elements, and it relies on InitMap having created the cells
 * and their extra info.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;
using ZGame;
using static Cinderhold.ZEraseMapData;

namespace ZMatch3Editor;

// Converts between the board and the level's record.
public partial class ZEditorEraseMap
{
    private const string Empty = nameof(ZElementName.EMPTY);

    /// <summary>
    /// Pass a record whose lists are empty: only the pre-placed list is cleared here, the others
    /// are appended to. Width, height and creators are not written, yet Load reads them.
    /// </summary>
    public void Save(ZEraseMapData record)
    {
        SaveGen(record);
        SaveLayers(record);
        SavePrePlacedElements(record);
        SaveRope(record);
    }

    /// <summary>Fills a new board of the record's size. Layers of the record that have old names are changed in place.</summary>
    public void Load(ZEraseMapData record)
    {
        // The size comes first because the steps below take their bounds from it. Ropes come last
        // because LoadRope looks for rope elements that LoadLayers has placed.
        SetRealSize(record.width, record.height);
        LoadGen(record);
        LoadLayers(record);
        LoadPrePlacedElements(record);
        LoadRope(record);
    }

    /// <summary>A level file may have three further layers.</summary>
    public static void MergeOldLayers(List<LayerData> layers)
    {
        // Order matters for the last two: where a cell has both ICE and CURTAIN, the curtain is
        // merged later and wins.
        ChangeLayer(layers, "WOOD", "OBJECT");
        ChangeLayer(layers, "ICE", "Top");
        ChangeLayer(layers, "CURTAIN", "Top");
    }

    /// <summary>Returns the current name of an element; level files may use the old names of two elements.</summary>
    public static string PresentName(string name) => name switch
    {
        "BULB_1" => nameof(ZElementName.BULBONCE),
        "BULB_2" => nameof(ZElementName.JAR),
        _ => name,
    };

    /// <summary>Merges a layer into another one and replaces what is already there.</summary>
    public static void ChangeLayer(List<LayerData> layerList, string oldLayer, string targetLayer)
    {
        if (layerList.FindLast(layer => layer.layer == oldLayer) is not { } old) return;
        var target = layerList.FindLast(layer => layer.layer == targetLayer);
        if (target == null)
        {
            target = new LayerData { layer = targetLayer, elements = Array.ConvertAll(old.elements, _ => Empty) };
            layerList.Add(target);
        }
        layerList.Remove(old);

        // Empty cells of the old layer leave the target's element alone.
        for (int i = 0; i < Math.Min(old.elements.Length, target.elements.Length); i++)
            if (old.elements[i] is not (null or "" or Empty))
                target.elements[i] = old.elements[i];
        // Parameters are merged separately from the names: the old layer's wins unless it is
        // empty. Old ["", "2"] and own ["1", "5", "7"] give ["1", "2", "7"].
        string[] own = target.eleParams;
        target.eleParams = new string[Math.Max(old.eleParams.Length, own.Length)];
        for (int i = 0; i < target.eleParams.Length; i++)
            target.eleParams[i] = old.eleParams.ElementAtOrDefault(i) is { Length: > 0 } param ? param : own.ElementAtOrDefault(i) ?? "";
    }

    private void SaveGen(ZEraseMapData record)
    {
        foreach (var co in Box(_realWidth, _realHeight))
        {
            // Removed cells have no info and are skipped.
            if (GetExtraInfo(co) is not { } info) continue;
            if (info.dropIndex != -1) record.genPositions.Add(new GenPos(co.x, co.y, info.dropIndex));
            if (info.collectionDrop) record.collectionTarget.genPos.Add(co);
            if (info.collectPoint) record.collectionTarget.collectPos.Add(co);
        }
    }

    private void SaveLayers(ZEraseMapData record)
    {
        foreach (var layer in ZElementLayerSort.AllLayerList)
        {
            string[] names = new string[_realWidth * _realHeight], parameters = new string[names.Length];
            bool hasElement = false, hasParameter = false;
            foreach (var co in Box(_realWidth, _realHeight))
            {
                var cell = GetCell(co);
                var element = cell?.Get(layer, ZCellShape.CENTER);
                // With a width of 9, cell (2, 1) is stored at 2 + 1 * 9 = 11.
                int at = co.x + co.y * _realWidth;
                names[at] = cell == null ? nameof(ZElementName.NULL) : element?.name.ToString() ?? Empty;
                // Only center elements are named, but one on the west or south side also causes
                // the layer to be written. Missing cells alone do not.
                hasElement |= (element ?? cell?.Get(layer, ZCellShape.WEST) ?? cell?.Get(layer, ZCellShape.SOUTH)) != null;
                if (element?.param is { Length: > 0 } param) (parameters[at], hasParameter) = (param, true);
            }
            if (hasElement)
                record.layers.Add(new LayerData { layer = layer.ToString(), elements = names, eleParams = hasParameter ? parameters : [] });
        }
    }

    private void SavePrePlacedElements(ZEraseMapData record)
    {
        record.prePlacedElement.Clear();
        for (int x = 0; x < _realWidth; x++)
        {
            var names = new List<string>();
            while (_prePlacedItems.Get(x, names.Count) is { } element) names.Add(element.name.ToString());
            // A column without pieces still adds an empty list, since the position in the record
            // is the column number.
            record.prePlacedElement.Add(new PrePlaceList([.. names]));
        }
    }

    /// <summary>
    /// RemoveRope can leave a rope without cells, which is omitted here. The cell lists are copied,
    /// so later edits of the board do not reach the record.
    /// </summary>
    private void SaveRope(ZEraseMapData record) => record.ropeList.AddRange(
        from rope in _ropeList
        where rope.ropeCells.Count > 0
        select new RopeData { ropeIndex = rope.ropeIndex, color = rope.color, ropeCells = [.. rope.ropeCells] });

    private void LoadGen(ZEraseMapData record)
    {
        // A position stores only the spawner's index, so its type is looked up in the record's
        // creators, which must contain that index.
        foreach (var pos in record.genPositions)
            SetDrop(new ZCoordinate(pos.x, pos.y), pos.creator, (CreatorType)record.creators[pos.creator].creatorType);
        foreach (var co in record.collectionTarget.genPos) SetCollectionDrop(co, true);
        foreach (var co in record.collectionTarget.collectPos) SetCollectPoint(co, true);
    }

    private void LoadLayers(ZEraseMapData record)
    {
        MergeOldLayers(record.layers);
        bool hasBulb = false;
        foreach (var data in record.layers)
        {
            var layer = GameUtils.ParseEnum<ZElementLayer>(data.layer);
            foreach (var co in Box(_realWidth, _realHeight))
            {
                int at = co.x + co.y * _realWidth;
                var name = GameUtils.ParseEnum<ZElementName>(PresentName(data.elements[at]));
                hasBulb |= name is ZElementName.BULBONCE or ZElementName.JAR;
                // An empty parameter array means that no cell of the layer has one.
                LoadElement(layer, co, name, data.eleParams.Length > 0 ? data.eleParams[at] : null);
            }
        }
        if (hasBulb) DebugLogger.LogError("存在灯泡元素!", nameof(ZEditorEraseMap));
    }

    private void LoadElement(ZElementLayer layer, ZCoordinate co, ZElementName name, string? param)
    {
        bool isObject = layer == ZElementLayer.OBJECT;
        if (isObject && name == ZElementName.NULL) RemoveCell(co);
        // In the OBJECT layer, NULL marks a hole in the board and every other name goes on. Other
        // layers accept only fixed elements.
        if (isObject ? name == ZElementName.NULL : !ZEraseDefine.IsFixedElement(name)) return;

        // A large element is created at its first cell. The level file repeats its name in the other cells, or contains "Occupy"
        // there.
        if (GetElement(co, name == ZElementName.CURTAIN && !isObject ? ZElementLayer.Top : layer, ZCellShape.CENTER) != null) return;
        var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
        // An element that would reach outside the level is dropped before any cell refers to it.
        if (!TryLayOut(element, co)) return;
        // TryLayOut has already set the element's coordinate to its first cell, and all covered
        // cells share this one instance.
        foreach (var covered in element.GetCoordinates()) SetElement(covered, element, setCoordinate: false);
    }

    private void LoadPrePlacedElements(ZEraseMapData record)
    {
        // Slots count up from the first row above the board: at height 9, slot 2 becomes y = 11.
        // Columns missing from the record stay empty.
        for (int x = 0; x < Math.Min(_realWidth, record.prePlacedElement.Count); x++)
            foreach (var (slot, name) in record.prePlacedElement[x].GetElements().Index())
                SetPrePlacedElememt(new ZCoordinate(x, _realHeight + slot), name);
    }

    private void LoadRope(ZEraseMapData record)
    {
        if (record.ropeList == null) return;
        foreach (var rope in record.ropeList)
        {
            foreach (var co in rope.ropeCells)
            {
                if (GetCell(co)?.Object is not ZEraseRopeElement part)
                {
                    Log.Error("配置中有该段绳子，却找不到该段绳子的元素！");
                    // Loading of ropes ends here: this rope and those after it are not added,
                    // while earlier ones stay.
                    return;
                }
                part.Init(rope.color, record.ropeList, this);
            }
            // The board keeps the record's own rope object, so later rope edits change the record
            // too.
            _ropeList.Add(rope);
        }
    }
}
