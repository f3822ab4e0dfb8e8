using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A uniform grid on the x-z plane. Each cell contains the objects whose area overlaps it.</summary>
public class CullingTable(float size, int cols, int rows) : IDisposable
{
    private readonly List<object>?[,] table = new List<object>?[cols, rows];

    /// <summary>Clears all cells.</summary>
    public void Dispose()
    {
        foreach (var cell in table) cell?.Clear();
    }

    public bool InBoundary(int col, int row) => col >= 0 && col < cols && row >= 0 && row < rows;

    /// <summary>Returns the column and the row of a point; (-1, -1) outside the table.</summary>
    public Vector2 GetPosition(Vector3 point)
    {
        int col = (int)(point.X / size), row = (int)(point.Z / size);
        if (InBoundary(col, row)) return new Vector2(col, row);
        Log.Warning($"Point at {point} is out of culling table's boundary.");
        return new Vector2(-1, -1);
    }

    /// <summary>Returns the objects of a cell; null if nothing was ever added to the cell.</summary>
    public List<object>? GetDataList(Vector2 position) => IsCell(position) ? table[(int)position.X, (int)position.Y] : null;

    public void AddObject(object obj, float x, float z, float width, float length)
    {
        for (int col = Math.Max(0, CellOf(x - width / 2)); col <= Math.Min(cols - 1, CellOf(x + width / 2)); col++)
            for (int row = Math.Max(0, CellOf(z - length / 2)); row <= Math.Min(rows - 1, CellOf(z + length / 2)); row++)
                (table[col, row] ??= []).Add(obj);
    }

    /// <summary>Returns the cells within a distance of a cell, column by column.</summary>
    public List<Vector2>? GetPositionsAround(Vector2 position, int range)
    {
        if (!IsCell(position)) return null;
        List<Vector2> around = [];
        for (int col = Math.Max(0, (int)position.X - range); col <= Math.Min(cols - 1, (int)position.X + range); col++)
            for (int row = Math.Max(0, (int)position.Y - range); row <= Math.Min(rows - 1, (int)position.Y + range); row++)
                around.Add(new Vector2(col, row));
        return around;
    }

    // Coordinates are rounded up to whole units, so the table is only exact for cells that are much larger than a unit.
    private int CellOf(float coordinate) => (int)(MathF.Ceiling(coordinate) / size);

    private bool IsCell(Vector2 position)
    {
        if (InBoundary((int)position.X, (int)position.Y)) return true;
        Log.Warning($"Position at {position} is out of culling table's boundary.");
        return false;
    }
}
