using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;

namespace Game.MapCore.PathFinder;

/// <summary>
/// Converts the buildings, walls and gates of the town to blocked cells. The coordinates are tiles, except for
/// <see cref="GetNomalCell"/> and the methods with "InnerPos" in their names, which take those of cells. The direction of a wall or
/// gate is the side of the tile: 0 is +x, 1 is +y, 2 is -x, 3 is -y.
/// </summary>
public partial class PathFinderManager
{
    internal const int GridSize = CityConst.CityLogicWidth * 2;

    private static PathFinderManager? _instance;

    private IPathFinder? _pathFinder;

    public static PathFinderManager instance => _instance ??= new PathFinderManager();

    private IPathFinder Finder => _pathFinder ?? throw new InvalidOperationException("the path finder is used before Initialize(true)");

    public static void ResetStatic() => _instance = null;

    /// <summary>Creates an empty grid.</summary>
    public void Initialize(bool useDefault)
    {
        var finder = useDefault ? new AStarFinder() : Finder;
        finder.Initialize(GridSize, GridSize);
        _pathFinder = finder;
    }

    public IPathFinder? GetFinder() => _pathFinder;

    public List<MapCell> FindPath(MapCell src, MapCell dest) => Finder.FindPath(src, dest);
    public List<MapCell> FindPathCrossWall(MapCell src, MapCell dest) => Finder.FindPathCrossWall(src, dest);

    /// <summary>Blocks the area of a building. The cells on its outline stay free, so that figures can walk between buildings.</summary>
    public void AddBuildingBlock(int x, int y, int size)
    {
        if (IsTile(x, y)) Finder.AddBlock(2 * x, 2 * y, 2 * size - 2);
    }

    public void RemoveBuildingBlock(int x, int y, int size)
    {
        if (IsTile(x, y)) Finder.RemoveBlock(2 * x, 2 * y, 2 * size - 2);
    }

    /// <summary>Adds a wall on one side of a row of tiles.</summary>
    public void AddWallBlock(int x, int y, int width, int direction) => SetWallBlock(x, y, width, direction, true);
    public void RemoveWallBlock(int x, int y, int width, int direction) => SetWallBlock(x, y, width, direction, false);

    public void AddOneWall(int x, int y)
    {
        if (IsTile(x, y)) Finder.AddWall(2 * x, 2 * y);
    }

    public void RemoveOneWall(int x, int y)
    {
        if (IsTile(x, y)) Finder.RemoveWall(2 * x, 2 * y);
    }

    public bool IsWallByInnerPos(int x, int y) => Finder.IsWall(x, y);

    /// <summary>Opens a single cell of a wall, regardless of the width.</summary>
    public void AddGate(int x, int y, int width, int direction)
    {
        if (GateCell(x, y, direction) is (int cellX, int cellY)) Finder.RemoveBlock(cellX, cellY);
    }

    public void RemoveGate(int x, int y, int width, int direction)
    {
        if (GateCell(x, y, direction) is (int cellX, int cellY)) Finder.AddBlock(cellX, cellY);
    }

    public MapCell? GetCell(int x, int y) => Finder.GetCellAt(2 * x, 2 * y);
    public MapCell? GetNomalCell(int x, int y) => Finder.GetCellAt(x, y);
    public MapCell? GetCellByInnerPos(int x, int y) => Finder.GetCellAt(x, y);

    /// <summary>Returns the cell at a <see cref="MapCell.position"/>.</summary>
    public MapCell? GetCellByLocalPos(Vector3 pos)
    {
        float half = CityConst.CityTileRealWidth / 2;
        if (!float.IsFinite(pos.X + pos.Y)) return null;
        return GetCellByInnerPos((int)MathF.Round((pos.Y - half) / half), (int)MathF.Round((pos.X - half) / half));
    }

    private static bool IsTile(int x, int y) => x is >= 0 and <= CityConst.CityLogicWidth && y is >= 0 and <= CityConst.CityLogicWidth;

    private static (int X, int Y)? GateCell(int x, int y, int direction) => direction switch
    {
        0 or 1 => (2 * x + 1, 2 * y + 1),
        2 => (2 * x - 1, 2 * y + 1),
        3 => (2 * x + 1, 2 * y - 1),
        _ => null,
    };

    private void SetWallBlock(int x, int y, int width, int direction, bool isWall)
    {
        var (firstX, firstY, count) = direction switch
        {
            0 => (2 * x + 1, 2 * y - 1, 2 * width + 1),
            1 => (2 * x, 2 * y + 1, 2 * width),
            2 => (2 * x - 1, 2 * y, 2 * width),
            3 => (2 * x, 2 * y - 1, 2 * width),
            _ => default,
        };
        lock (AStarFinder.GridLock)
            for (int i = 0; i < count; i++)
            {
                var (cellX, cellY) = direction % 2 == 0 ? (firstX, firstY + i) : (firstX + i, firstY);
                if (isWall) Finder.AddBlock(cellX, cellY);
                else Finder.RemoveBlock(cellX, cellY);
            }
    }
}
