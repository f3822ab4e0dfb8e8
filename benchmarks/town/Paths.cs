/*
 * Lays out a town of staggered buildings and a wall, then lets PathFinderManager and a plain A*
 * search for the same path. The plain search works on a copy of the blocked cells and must number
 * them as the grid does, as x + y * Side, because Run hands it the index of the grid's own cells.
 * Length, time and garbage of the two are then compared.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Game.MapCore.PathFinder;

namespace Cinderhold.Benchmarks;

/// <summary>Compares the search for a long path between buildings and around a wall with a simple A* on arrays.</summary>
public sealed class Paths : Bench
{
    private const int Side = 136, Searches = 20;

    public override string About => "a path of 150 steps through a town, against a plain A* on arrays";

    public override void Run()
    {
        var grid = new PathFinderManager();
        grid.Initialize(true);
        // The first building of a column starts at y = 3 + x % 3, so the columns at x = 4, 9 and
        // 14 start at 4, 3 and 5. This offset breaks up the straight lanes between rows.
        for (int x = 4; x < 62; x += 5)
            for (int y = 3 + x % 3; y < 62; y += 5) grid.AddBuildingBlock(x, y, 3);
        grid.AddWallBlock(32, 8, 44, 0);
        var (from, to) = (grid.GetCell(2, 2)!, grid.GetCell(62, 58)!);
        // The constructor asks for each cell once and keeps the answers, so all blocks must be
        // placed before this line. Cell 137 is asked for as (1, 1).
        var plain = new PlainSearch(cell => grid.GetCellByInnerPos(cell % Side, cell / Side)!.isBlock);

        var path = grid.FindPath(from, to);
        AtLeast("steps of the path", path.Count, 150);
        // The first cell's gCost is taken as the length of the whole path, so the list has to
        // begin at the goal. The small margin leaves room for float rounding.
        AtMost("its length, against the plain search's", path[0].gCost / plain.Find(from.index, to.index).Length, 1.0001);
        AtMost("time, against the plain search",
            Ratio(() => Repeat(() => grid.FindPath(from, to)), () => Repeat(() => plain.Find(from.index, to.index)), 41), 1.2);
        // Copying the path into a new list costs what the result itself must cost; only bytes
        // beyond that count.
        AtMost("garbage beside the result", Bytes(() => grid.FindPath(from, to)) - Bytes(() => _ = new List<MapCell>(path)), 0, " bytes");
    }

    private static void Repeat(Action search)
    {
        for (int i = 0; i < Searches; i++) search();
    }

    /// <summary>The standard A* algorithm with the class library's priority queue.</summary>
    private sealed class PlainSearch(Func<int, bool> isBlocked)
    {
        private readonly bool[] _blocked = [.. Enumerable.Range(0, Side * Side).Select(isBlocked)], _closed = new bool[Side * Side];
        private readonly float[] _cost = new float[Side * Side];
        /// <summary>
        /// This array is not cleared between searches. The way back from a goal that was reached
        /// meets only entries written by the same search.
        /// </summary>
        private readonly int[] _parent = new int[Side * Side];
        private readonly PriorityQueue<int, float> _open = new();

        public (List<int> Cells, float Length) Find(int from, int to)
        {
            Array.Fill(_cost, float.MaxValue);
            Array.Clear(_closed);
            _open.Clear();
            _cost[from] = 0;
            _open.Enqueue(from, 0);
            // A cell is queued again when a cheaper way to it turns up, and its outdated entries
            // are skipped here once it is closed. The search ends when the goal leaves the queue,
            // not when it is first seen, since only then is its cost final.
            while (_open.TryDequeue(out int cell, out _) && cell != to)
                if (!_closed[cell]) Expand(cell, to % Side, to / Side);
            var cells = new List<int>();
            // Walks from the goal back to the start, so the goal comes first and the start is left
            // out. The goal must be reachable, or the parents do not lead back.
            for (int cell = to; cell != from; cell = _parent[cell]) cells.Add(cell);
            return (cells, _cost[to]);
        }

        private void Expand(int cell, int toX, int toY)
        {
            _closed[cell] = true;
            int fromX = cell % Side, fromY = cell / Side;
            // The limits keep the neighbours inside the grid at its edges. The cell itself is
            // among them but is already closed, so it is passed over.
            for (int y = Math.Max(0, fromY - 1); y <= Math.Min(Side - 1, fromY + 1); y++)
                for (int x = Math.Max(0, fromX - 1); x <= Math.Min(Side - 1, fromX + 1); x++)
                {
                    int next = x + y * Side;
                    float cost = _cost[cell] + (x != fromX && y != fromY ? 1.4142135f : 1);
                    if (_blocked[next] || _closed[next] || cost >= _cost[next]) continue;
                    (_cost[next], _parent[next]) = (cost, cell);
                    _open.Enqueue(next, cost + MathF.Sqrt((x - toX) * (x - toX) + (y - toY) * (y - toY)));
                }
        }
    }
}
