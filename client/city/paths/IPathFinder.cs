using System.Collections.Generic;

namespace Game.MapCore.PathFinder;

/// <summary>A grid of cells and a search on it. All coordinates are those of cells, not of tiles.</summary>
public interface IPathFinder
{
    void Initialize(int row, int col);

    /// <summary>
    /// The cells from the destination back to the start, without the start. When there is no way, the destination alone.
    /// </summary>
    List<MapCell> FindPath(MapCell src, MapCell dest);

    /// <summary>As <see cref="FindPath"/>, but walls may be crossed at a price.</summary>
    List<MapCell> FindPathCrossWall(MapCell src, MapCell dest);

    /// <summary>Blocks the square from (x, y) to (x + expend, y + expend), both included.</summary>
    void AddBlock(int x, int y, int expend);

    /// <summary>Makes one cell a blocked wall.</summary>
    void AddBlock(int x, int y);
    void RemoveBlock(int x, int y, int expend);
    void RemoveBlock(int x, int y);

    /// <summary>Makes a cell a wall, and joins it to the walls two cells away.</summary>
    void AddWall(int x, int y);
    void RemoveWall(int x, int y);
    MapCell? GetCellAt(int x, int y);
    bool IsWall(int x, int y);
}
