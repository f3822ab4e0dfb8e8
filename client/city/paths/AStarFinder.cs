/*
 * Searches a grid of cells whose blocks and walls can change between searches. FindPath and
 * FindPathCrossWall both run Search, which takes the cheapest open cell, closes it and lets
 * OpenNeighbors update the cells around it until the destination is reached. The costs and parents
 * are stored in the cells themselves, so searches cannot overlap, and GridLock keeps them and
 * changes to the grid apart. Initialize must run before the first search.
 */
using System;
using System.Collections.Generic;
using System.Threading;
using Cinderhold;

namespace Game.MapCore.PathFinder;

/// <summary>Finds paths with the A* algorithm in eight directions.</summary>
public class AStarFinder : IPathFinder
{
    /// <summary>
    /// Climbing onto a wall costs 11 straight or about 11.41 diagonally, so a detour is preferred
    /// if it adds less than 10 per wall cell.
    /// </summary>
    private const float Diagonal = 1.4142135f, WallCost = 10;

    /// <summary>
    /// The lock for the grid. A search holds it on the worker thread and a change on the main thread, so that a search never uses a
    /// partly changed grid.
    /// </summary>
    internal static readonly Lock GridLock = new();

    // The order of the directions determines which of several paths with the same length is found.
    private static readonly (int X, int Y, float Cost)[] _neighbors =
    [
        (-1, -1, Diagonal), (0, -1, 1), (1, -1, Diagonal), (1, 0, 1), (1, 1, Diagonal), (0, 1, 1), (-1, 1, Diagonal), (-1, 0, 1),
    ];

    private static readonly (int X, int Y)[] _straight = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    private readonly IndexedQueue<MapCell> _openList = new(PathFinderManager.GridSize * PathFinderManager.GridSize);
    private MapCell[][] grid = [];
    private int _row, _col;

    // The number of the current search. Cells with this number are in the closed set, which therefore need not be cleared.
    private int _search;

    /// <summary>
    /// The first parameter is the number of x positions, the second that of y positions. The
    /// parities select the kind of cell: (0, 0) is normal, (1, 0) an edge and (1, 1) a corner.
    /// Cells fetched earlier do not belong to the new grid and must be fetched again.
    /// </summary>
    public void Initialize(int row, int col)
    {
        var cells = new MapCell[row][];
        for (int x = 0; x < row; x++)
        {
            cells[x] = new MapCell[col];
            for (int y = 0; y < col; y++)
            {
                var cell = cells[x][y] = (x % 2 + y % 2) switch { 0 => new NormalCell(), 1 => new EdgeCell(), _ => new CornerCell() };
                cell.x = x;
                cell.y = y;
                cell.index = x + y * row;
            }
        }
        // The cells are built outside the lock, so a running search delays only this exchange.
        lock (GridLock)
        {
            grid = cells;
            _row = row;
            _col = col;
        }
    }

    /// <summary>
    /// The cast turns a negative number into a huge one, so a single comparison checks both limits.
    /// </summary>
    public bool IsValid(int x, int y) => (uint)x < (uint)_row && (uint)y < (uint)_col;
    public MapCell? GetCellAt(int x, int y) => IsValid(x, y) ? grid[x][y] : null;
    /// <summary>
    /// Requires a valid position; unlike GetCellAt, it throws outside the grid.
    /// </summary>
    public bool IsWall(int x, int y) => grid[x][y].isWall;

    public List<MapCell> FindPath(MapCell src, MapCell dest) => Search(src, dest, crossWall: false);
    public List<MapCell> FindPathCrossWall(MapCell src, MapCell dest) => Search(src, dest, crossWall: true);

    /// <summary>
    /// Covers expend + 1 cells per side from (x, y) upwards, cut off at the edges: x = -1 with
    /// expend = 2 blocks columns 0 and 1. It leaves isWall alone, whereas the overload without
    /// expend sets it too and thereby makes the cell climbable.
    /// </summary>
    public void AddBlock(int x, int y, int expend) => SetSquare(x, y, expend, true);
    public void RemoveBlock(int x, int y, int expend) => SetSquare(x, y, expend, false);
    public void AddBlock(int x, int y) => SetWallCell(x, y, true);
    public void RemoveBlock(int x, int y) => SetWallCell(x, y, false);
    public void AddWall(int x, int y) => SetJoinedWall(x, y, true);
    public void RemoveWall(int x, int y) => SetJoinedWall(x, y, false);

    private static float Distance(MapCell a, MapCell b) => MathF.Sqrt((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y));

    /// <summary>
    /// The path runs backwards, from the destination to the cell after the start: from (0, 0) to
    /// (2, 0) it is (2, 0), (1, 0). It is empty if both are the same cell.
    /// </summary>
    private static List<MapCell> TraceBack(MapCell src, MapCell dest)
    {
        int steps = 0;
        // The start may still have a parent from an earlier search, so the loop must also stop at
        // src.
        for (var cell = dest; cell.parent != null && cell != src; cell = cell.parent) steps++;
        var path = new List<MapCell>(Math.Max(10, steps));
        for (var cell = dest; path.Count < steps; cell = cell.parent!) path.Add(cell);
        return path;
    }

    private List<MapCell> Search(MapCell src, MapCell dest, bool crossWall)
    {
        lock (GridLock)
        {
            _search++;
            // A search that reached its destination may have left cells in the queue.
            _openList.Clear();
            src.gCost = 0;
            _openList.Enqueue(src, 0);
            while (_openList.Count > 0)
            {
                var target = _openList.Dequeue();
                target.ClosedIn = _search;
                if (target == dest) return TraceBack(src, dest);
                OpenNeighbors(target, dest, crossWall);
            }
            // Without a route, the list contains just the destination, as it does for a
            // destination next to the start.
            return [dest];
        }
    }

    // Called for up to 18,496 cells in a search, so it must not allocate memory.
    private void OpenNeighbors(MapCell target, MapCell dest, bool crossWall)
    {
        var (cells, search, fromX, fromY, fromCost) = (grid, _search, target.x, target.y, target.gCost);
        foreach (var (stepX, stepY, distance) in _neighbors)
        {
            int x = fromX + stepX, y = fromY + stepY;
            if (!IsValid(x, y)) continue;
            var cell = cells[x][y];
            bool climbs = crossWall && cell.isWall;
            // The destination may be blocked, so that a path can lead to an occupied cell.
            if (cell.ClosedIn == search || cell.isBlock && !climbs && cell != dest) continue;

            float cost = fromCost + (climbs ? distance + WallCost : distance);
            bool isOpen = cell.QueueIndex > 0;
            // The stored cost counts only while the cell is open; otherwise it may stem from an
            // earlier search.
            if (isOpen && cost >= cell.gCost) continue;
            cell.gCost = cost;
            // The straight line is never longer than the steps along a route, so the estimate does
            // not hide a shorter path.
            cell.hCost = Distance(cell, dest);
            cell.parent = target;
            // A queued cell must move to its new priority, or it would be taken out too late.
            if (isOpen) _openList.UpdatePriority(cell, cell.fCost);
            else _openList.Enqueue(cell, cell.fCost);
        }
    }

    private void SetSquare(int x, int y, int expend, bool blocked)
    {
        lock (GridLock)
            for (int column = Math.Max(x, 0); column < _row && column - x <= expend; column++)
                for (int row = Math.Max(y, 0); row < _col && row - y <= expend; row++) grid[column][row].isBlock = blocked;
    }

    private void SetWallCell(int x, int y, bool isWall)
    {
        lock (GridLock)
            if (GetCellAt(x, y) is { } cell) cell.isBlock = cell.isWall = isWall;
    }

    /// <summary>
    /// Walls stand two cells apart, and the cell between them is set along with them: adding (4, 4)
    /// next to a wall at (6, 4) also makes (5, 4) a wall, and removing it opens both. SetWallCell
    /// takes the lock again, which the same thread may do.
    /// </summary>
    private void SetJoinedWall(int x, int y, bool isWall)
    {
        lock (GridLock)
        {
            foreach (var (stepX, stepY) in _straight)
                if (GetCellAt(x + 2 * stepX, y + 2 * stepY) is { isWall: true }) SetWallCell(x + stepX, y + stepY, isWall);
            SetWallCell(x, y, isWall);
        }
    }
}
