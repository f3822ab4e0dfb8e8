using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Cinderhold;

/// <summary>A grid of cells with their elements.</summary>
public class ZEraseMapBase
{
    protected int _width;
    protected int _height;

    /// <summary>Null where the board has a hole.</summary>
    protected ZEraseCell?[,] _cells = new ZEraseCell?[0, 0];

    /// <summary>
    /// Returns the cells of a column from the bottom up, directly from the array's memory. Drop steps visit the whole board, and an
    /// access with two indices would take longer than the work on the cell.
    /// </summary>
    internal ReadOnlySpan<ZEraseCell?> Column(int x) => MemoryMarshal.CreateReadOnlySpan(ref _cells[x, 0], _height);

    /// <summary>The holes that pieces can fall through.</summary>
    protected List<ZCoordinate> _airCells = [];

    public virtual void InitMap(int w, int h)
    {
        _width = w;
        _height = h;
        _airCells = [];
        _cells = new ZEraseCell?[w, h];
        for (int x = 0; x < w; x++)
            for (int y = 0; y < h; y++)
                _cells[x, y] = new ZEraseCell(x, y);
    }

    public int width => _width;
    public int height => _height;
    public List<ZCoordinate> airCells => _airCells;

    public bool IsInsideAndNotNull(ZCoordinate co, [NotNullWhen(true)] out ZEraseCell? cell)
    {
        cell = GetCell(co.x, co.y);
        return cell != null;
    }

    public bool IsInsideAndNotNull(ZCoordinate co) => GetCell(co.x, co.y) != null;

    public bool IsInsideWithNullFlag(ZCoordinate co, out bool isCellNull)
    {
        bool inside = co.IsInBox(_width, _height);
        isCellNull = inside && _cells[co.x, co.y] == null;
        return inside;
    }

    public ZEraseCell? GetCell(ZCoordinate co) => GetCell(co.x, co.y);

    public ZEraseCell? GetCell(int x, int y) => (uint)x < (uint)_width && (uint)y < (uint)_height ? _cells[x, y] : null;

    public ZEraseElement? GetElement(ZCoordinate co, ZElementLayer layer, ZCellShape shape) =>
        GetCell(co.x, co.y)?.Get(layer, shape);

    public ZEraseElement? GetElementOrEmpty(ZCoordinate co, ZElementLayer layer, ZCellShape shape) =>
        GetCell(co.x, co.y)?.GetOrEmpty(layer, shape);

    public ZEraseElement? GetElementCanBeLinked(ZCoordinate co, ZElementLayer layer, ZCellShape shape) =>
        GetCell(co.x, co.y) is { isFrozen: false } cell ? cell.Get(layer, shape) : null;

    /// <summary>Returns the uppermost active element of all layers.</summary>
    public ZEraseElement? GetTopElement(ZCoordinate co) => GetCell(co.x, co.y)?.GetTopElement(ZElementLayer.SAND);

    public ZEraseElement? GetBottomElement(ZElementLayer topLayer, ZCoordinate co) =>
        GetCell(co.x, co.y)?.GetBottomLayerElement(topLayer);

    public bool IsObjectCanLink(ZCoordinate co) => GetCell(co.x, co.y) is { isFrozen: false, canSwap: true };

    public bool IsObjectCanDrop(ZCoordinate co) => GetCell(co.x, co.y) is { canDrop: true };

    /// <summary>Puts an element into the layer of its kind in one cell.</summary>
    public void SetElement(ZCoordinate co, ZEraseElement element, bool setCoordinate)
    {
        var cell = GetCell(co.x, co.y);
        if (cell == null) return;
        if (setCoordinate) element.SetCoordinate(co);
        cell.Set(element.layer, element);
    }

    /// <summary>Removes an element from every cell that it covers.</summary>
    public ZEraseElement? RemoveElement(ZCoordinate co, ZElementLayer layer, ZCellShape shape)
    {
        var element = GetElement(co, layer, shape);
        if (element != null)
            foreach (var covered in element.GetCoordinates())
                GetCell(covered)?.Remove(layer, shape);
        return element;
    }

    /// <summary>Removes the last cell of an element. An element of two cells is removed completely.</summary>
    public ZEraseElement? RemoveSingleElement(ZCoordinate co, ZElementLayer layer, ZCellShape shape)
    {
        var element = GetElement(co, layer, shape);
        if (element == null) return null;

        var covered = element.GetCoordinates();
        if (covered.Length == 2) GetCell(covered[0])?.Remove(layer, shape);
        GetCell(covered[^1])?.Remove(layer, shape);
        element.ResetCoordinate();
        return element;
    }

    public void RemoveCell(ZCoordinate co)
    {
        if (co.IsInBox(_width, _height)) _cells[co.x, co.y] = null;
    }

    public void AddCell(ZCoordinate co)
    {
        if (co.IsInBox(_width, _height)) _cells[co.x, co.y] ??= new ZEraseCell(co.x, co.y);
    }

    public bool IsAirCell(ZCoordinate co) => _airCells.Contains(co);

    /// <summary>Enlarges the array of cells. The width and height of the board don't change.</summary>
    public void ReSizeCell(int w, int h)
    {
        int oldW = _cells.GetLength(0), oldH = _cells.GetLength(1);
        if (oldW >= w && oldH >= h) return;

        var cells = new ZEraseCell?[w, h];
        for (int x = 0; x < Math.Min(w, oldW); x++)
            for (int y = 0; y < Math.Min(h, oldH); y++)
                cells[x, y] = _cells[x, y];
        _cells = cells;
    }

    public List<ZEraseElement> GetAllData(ZElementName elementName, ZElementLayer layer, ZCellShape shape)
    {
        var found = new List<ZEraseElement>();
        foreach (var cell in _cells)
            if (cell?.Get(layer, shape) is { } element && element.name == elementName)
                found.Add(element);
        return found;
    }

    /// <summary>Returns the cells column by column, each column from the bottom up. Holes are null.</summary>
    public ReadOnly2DArray<ZEraseCell?> GetAllCell() => new(_cells);
}
