using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Cinderhold;

/// <summary>A grid of cells and what stands in them.</summary>
public class ZEraseMapBase
{
    protected int _width;
    protected int _height;

    /// <summary>No cell where the board has a hole.</summary>
    protected ZEraseCell?[,] _cells = new ZEraseCell?[0, 0];

    /// <summary>The cells of a column as they lie in memory, from the bottom up. Drop steps go over the whole board, and
    /// finding each cell by two numbers would take more time than what is done with it.</summary>
    internal ReadOnlySpan<ZEraseCell?> Column(int x) => MemoryMarshal.CreateReadOnlySpan(ref _cells[x, 0], _height);

    /// <summary>Holes through which pieces fall.</summary>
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

    /// <summary>The uppermost active element of all layers.</summary>
    public ZEraseElement? GetTopElement(ZCoordinate co) => GetCell(co.x, co.y)?.GetTopElement(ZElementLayer.SAND);

    public ZEraseElement? GetBottomElement(ZElementLayer topLayer, ZCoordinate co) =>
        GetCell(co.x, co.y)?.GetBottomLayerElement(topLayer);

    public bool IsObjectCanLink(ZCoordinate co) => GetCell(co.x, co.y) is { isFrozen: false, canSwap: true };

    public bool IsObjectCanDrop(ZCoordinate co) => GetCell(co.x, co.y) is { canDrop: true };

    /// <summary>Puts an element into one cell, into the layer its kind belongs to.</summary>
    public void SetElement(ZCoordinate co, ZEraseElement element, bool setCoordinate)
    {
        var cell = GetCell(co.x, co.y);
        if (cell == null) return;
        if (setCoordinate) element.SetCoordinate(co);
        cell.Set(element.layer, element);
    }

    /// <summary>Takes an element out of every cell it covers.</summary>
    public ZEraseElement? RemoveElement(ZCoordinate co, ZElementLayer layer, ZCellShape shape)
    {
        var element = GetElement(co, layer, shape);
        if (element != null)
            foreach (var covered in element.GetCoordinates())
                GetCell(covered)?.Remove(layer, shape);
        return element;
    }

    /// <summary>Shortens an element by its last cell. One of two cells goes altogether.</summary>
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

    /// <summary>Makes room for a larger board. The size that the board goes by stays.</summary>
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

    /// <summary>The cells and holes, column by column, each from the bottom up.</summary>
    public ReadOnly2DArray<ZEraseCell?> GetAllCell() => new(_cells);
}
