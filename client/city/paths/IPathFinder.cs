using System.Collections.Generic;

namespace Game.MapCore.PathFinder;

/// <summary>A grid of cells and a search for paths on it. All coordinates are those of cells, not of tiles.</summary>
public interface IPathFinder
{
    void Initialize(int row, int col);

    /// <summary>
    /// Returns the cells from the destination to the start, excluding the start. If there is no path, only the destination is
    /// returned.
    /// </summary>
    List<MapCell> FindPath(MapCell src, MapCell dest);

    /// <summary>Like <see cref="FindPath"/>, but the path may cross walls at an additional cost.</summary>
    List<MapCell> FindPathCrossWall(MapCell src, MapCell dest);

    /// <summary>Blocks the square from (x, y) to (x + expend, y + expend), both included.</summary>
    void AddBlock(int x, int y, int expend);

    /// <summary>Makes a cell a blocked wall.</summary>
    void AddBlock(int x, int y);
    void RemoveBlock(int x, int y, int expend);
    void RemoveBlock(int x, int y);

    /// <summary>Makes a cell a wall and connects it to walls at a distance of two cells.</summary>
    void AddWall(int x, int y);
    void RemoveWall(int x, int y);
    MapCell? GetCellAt(int x, int y);
    bool IsWall(int x, int y);
}
