using System;
using System.Collections.Generic;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>The edited board, with the properties of its cells, the pieces placed above it, and its ropes.</summary>
public partial class ZEditorEraseMap : ZEraseMapBase
{
    public const int PrePlacedRows = 18;

    public sealed class ZEditorCellExtraInfo
    {
        /// <summary>The index of the spawner that creates pieces in this cell; -1 for none.</summary>
        public int dropIndex = -1;

        /// <summary>The <see cref="CreatorType"/> of that spawner.</summary>
        public int type;
        public bool collectionDrop;
        public bool collectPoint;

        public void Clean()
        {
            dropIndex = -1;
            type = 0;
            collectionDrop = false;
            collectPoint = false;
        }
    }

    private ZEditorCellExtraInfo[,] _extraInfos = new ZEditorCellExtraInfo[0, 0];
    private ZMapUtil<ZEraseElement?> _prePlacedItems = new(0, 0, null);
    private List<ZEraseMapData.RopeData> _ropeList = [];
    private int _realWidth, _realHeight;

    public List<ZEraseMapData.RopeData> ropeList => _ropeList;

    /// <summary>The size of the level; the grid of cells may have another while the board is being resized.</summary>
    public int realWidth => _realWidth;
    public int realHeight => _realHeight;

    public override void InitMap(int w, int h)
    {
        base.InitMap(w, h);
        SetRealSize(w, h);
        ReSetMap(w, h);
        _prePlacedItems = new(w, PrePlacedRows, null);
        _ropeList = [];
    }

    /// <summary>Removes the spawners and collect points of all cells.</summary>
    public void ReSetMap(int w, int h)
    {
        _extraInfos = new ZEditorCellExtraInfo[w, h];
        foreach (var co in Box(w, h)) _extraInfos[co.x, co.y] = new ZEditorCellExtraInfo();
    }

    public void SetRealSize(int w, int h) => (_realWidth, _realHeight) = (w, h);

    /// <summary>Returns all coordinates of a board, column by column, each from the bottom up.</summary>
    public static IEnumerable<ZCoordinate> Box(int w, int h)
    {
        for (int x = 0; x < w; x++)
            for (int y = 0; y < h; y++)
                yield return new ZCoordinate(x, y);
    }

    /// <summary>Places an element at a coordinate. False if the element covers a cell outside the level.</summary>
    public bool TryLayOut(ZEraseElement element, ZCoordinate co) => TryLayOut(element, co, _realWidth, _realHeight);

    public static bool TryLayOut(ZEraseElement element, ZCoordinate co, int w, int h)
    {
        // The size is checked first: it may come from a parameter, and an array of that size is created next.
        if (element.Width < 1 || element.Height < 1 || element.Width > w || element.Height > h) return false;
        element.SetCoordinate(co);
        return Array.TrueForAll(element.GetCoordinates(), covered => covered.IsInBox(w, h));
    }

    public void SetDrop(ZCoordinate co, int index, CreatorType type) =>
        (_extraInfos[co.x, co.y].dropIndex, _extraInfos[co.x, co.y].type) = (index, (int)type);

    public void SetCollectionDrop(ZCoordinate co, bool value) => _extraInfos[co.x, co.y].collectionDrop = value;

    public void SetCollectPoint(ZCoordinate co, bool value) => _extraInfos[co.x, co.y].collectPoint = value;

    public ZEditorCellExtraInfo? GetExtraInfo(ZCoordinate co) => IsInsideAndNotNull(co) ? _extraInfos[co.x, co.y] : null;

    /// <summary>Places an element above the board. Null if the coordinate is not above it.</summary>
    public ZEraseElement? SetPrePlacedElememt(ZCoordinate co, ZElementName name)
    {
        if (!_prePlacedItems.IsInMap(co.x, co.y - _realHeight)) return null;
        var element = ZEraseElementFactory.Create(name, null, ZCellShape.CENTER);
        element.SetCoordinate(co);
        _prePlacedItems.Set(co.x, co.y - _realHeight, element);
        return element;
    }

    /// <summary>
    /// Returns the element above the board at a coordinate. Despite the name it is not removed; it stays until another replaces it.
    /// </summary>
    public ZEraseElement? RemovePrePlacedElement(ZCoordinate co) => _prePlacedItems.Get(co.x, co.y - _realHeight);

    public List<ZEraseElement> GetAllPrePlacedElements()
    {
        var elements = new List<ZEraseElement>();
        foreach (var slot in Box(_realWidth, PrePlacedRows))
            if (_prePlacedItems.Get(slot.x, slot.y) is { } element)
                elements.Add(element);
        return elements;
    }

    public void SetRope(ZCoordinate co, int ropeIndex, int color, bool isHead)
    {
        if (GetCell(co)?.Object is not { } element) return;
        if (!_ropeList.Exists(rope => rope.ropeIndex == ropeIndex)) _ropeList.Add(new ZEraseMapData.RopeData { ropeIndex = ropeIndex });
        foreach (var rope in _ropeList.FindAll(rope => rope.ropeIndex == ropeIndex))
        {
            if (!rope.ropeCells.Contains(co)) rope.ropeCells.Add(co);
            if (isHead) rope.color = color;
        }
        (element as ZEraseRopeElement)?.Init(color, _ropeList, this);
    }

    public void RemoveRope(ZCoordinate co)
    {
        foreach (var rope in _ropeList) rope.ropeCells.Remove(co);
    }
}
