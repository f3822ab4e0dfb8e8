using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Traces the border of a territory along the grids on its edge, which are removed from the set on the way. The sets are shared, so
// only one border can be traced at a time.
public static partial class MapBoundComponent
{
    /// <summary>The offsets of the four direct neighbors of a grid.</summary>
    public static readonly Vector2Int[] dirGrids = [new(0, -1), new(-1, 0), new(0, 1), new(1, 0)];

    public static readonly Vector2Int[] aroundGrids =
        [new(0, -1), new(-1, -1), new(-1, 0), new(-1, 1), new(0, 1), new(1, 1), new(1, 0), new(1, -1)];

    // The grids inside a square and the grids on the edge of a square, by their global index.
    private static readonly HashSet<int> boundInnerGirdMap = [];
    private static readonly Dictionary<int, Vector2Int> boundEdgeGirdMap = [];
    private static readonly List<int> removeList = [];

    /// <summary>
    /// Returns the borders of combined squares, relative to an anchor. The outer border comes first, followed by the borders of the
    /// holes.
    /// </summary>
    public static List<List<BoundLine>> Calculate(List<BoundPoint> boundList, Vector2Int anchor)
    {
        ResetStatic();
        foreach (var point in boundList) Mark(point);
        KeepTrueBorder();

        // Each border starts at the remaining grid with the greatest y and, among those, the greatest x.
        Vector2Int[] starts = [.. boundEdgeGirdMap.Values.OrderByDescending(grid => grid.Y).ThenByDescending(grid => grid.X)];
        List<List<BoundLine>> lines = [];
        bool isFirst = true;
        foreach (var start in starts)
        {
            for (; IsEdge(start); isFirst = false)
            {
                var line = Trace(start, anchor, isFirst, starts.Length);

                // A later border of four lines with the length 1 is not a hole but a point where squares meet.
                if (line.Count > 4 || line.Count == 4 && (isFirst || line.Sum(LengthOf) > 4)) lines.Add(line);
            }
        }
        return lines;
    }

    private static void Mark(BoundPoint point)
    {
        for (int dy = -point.r; dy <= point.r; dy++)
            for (int dx = -point.r; dx <= point.r; dx++)
            {
                var grid = new Vector2Int(point.x + dx, point.y + dy);
                int key = KeyOf(grid);
                if (key == -1) continue;
                if (Math.Abs(dx) < point.r && Math.Abs(dy) < point.r) boundInnerGirdMap.Add(key);
                else boundEdgeGirdMap.TryAdd(key, grid);
            }
    }

    /// <summary>Removes the grids on the edge of a square that are inside another square.</summary>
    private static void KeepTrueBorder()
    {
        foreach (var (key, grid) in boundEdgeGirdMap)
            if (boundInnerGirdMap.Contains(key) || IsSurrounded(grid)) removeList.Add(key);
        foreach (int key in removeList) boundEdgeGirdMap.Remove(key);
    }

    private static bool IsSurrounded(Vector2Int grid)
    {
        foreach (var offset in aroundGrids)
            if (!IsEdge(grid + offset) && !boundInnerGirdMap.Contains(KeyOf(grid + offset))) return false;
        return true;
    }

    /// <summary>
    /// Follows the border with alternating horizontal and vertical lines until it returns to the start or cannot continue.
    /// </summary>
    /// <param name="mostSteps">The maximum number of lines. Grids where lines cross are not removed from the set, so the loop could
    /// be endless otherwise.</param>
    private static List<BoundLine> Trace(Vector2Int start, Vector2Int anchor, bool isFirst, int mostSteps)
    {
        List<BoundLine> line = [];
        var at = start;
        int direction = 0;
        for (bool vertical = !isFirst; line.Count < mostSteps; vertical = !vertical)
        {
            var (usual, other, after) = vertical ? (Bottom, Up, Right) : (Right, Left, Up);
            bool turnsOtherWay = direction == after && IsEdgeOnMap(at + StepOf(other)) && (!isFirst || IsEdgeOnMap(at + StepOf(usual)));
            var (first, second) = turnsOtherWay ? (other, usual) : (usual, other);
            if (FindEnd(at, out var end, first)) direction = first;
            else if (FindEnd(at, out end, second)) direction = second;
            else break;
            line.Add(new BoundLine(new Vector3(at - anchor, 0), new Vector3(end - anchor, 0)));
            at = end;
            if (at == start) break;
        }
        boundEdgeGirdMap.Remove(KeyOf(at));
        return line;
    }

    /// <summary>Finds the next corner in a direction. Returns false if the border does not continue there.</summary>
    private static bool FindEnd(Vector2Int start, out Vector2Int end, int direction)
    {
        var step = StepOf(direction);

        // The border turns outward as soon as possible.
        var outward = new Vector2Int(step.Y, -step.X);
        end = start;
        while (true)
        {
            var next = end + step;
            if (KeyOf(next) == -1) return false;
            if (!IsEdge(next)) return end != start;
            bool stop = IsEdge(next + outward);
            if (!IsNeededAgain(next, direction)) boundEdgeGirdMap.Remove(KeyOf(next));
            end = next;
            if (end == start + step && !HasEdgeBeside(start)) boundEdgeGirdMap.Remove(KeyOf(start));
            if (stop) return true;
        }
    }

    /// <summary>Whether another part of the border also uses the grid.</summary>
    private static bool IsNeededAgain(Vector2Int grid, int direction)
    {
        bool Has(int dx, int dy) => IsEdge(grid + new Vector2Int(dx, dy));
        return direction switch
        {
            Left => Has(0, 1) || Has(0, -1) && Has(1, 0) && !Has(1, 1),
            Right => Has(0, -1) || Has(0, 1) && Has(-1, 0),
            Up => Has(-1, 0) || Has(1, 0) && Has(0, 1),
            _ => Has(-1, 0) && Has(0, -1) && Has(0, 1) || Has(1, 0) && (!Has(1, -1) || Has(0, -1)),
        };
    }

    private static bool HasEdgeBeside(Vector2Int grid)
    {
        foreach (var offset in dirGrids)
            if (IsEdge(grid + offset)) return true;
        return false;
    }

    private static Vector2Int StepOf(int direction) =>
        direction switch { Right => new(-1, 0), Bottom => new(0, -1), Left => new(1, 0), _ => new(0, 1) };

    private static int KeyOf(Vector2Int grid) => MapUtils.GlobalGridPosToGlobalIndex2(grid.X, grid.Y);
    private static bool IsEdge(Vector2Int grid) => boundEdgeGirdMap.ContainsKey(KeyOf(grid));
    private static bool IsEdgeOnMap(Vector2Int grid) => MapUtils.IsGlobalGridPosInServerRange(grid.X, grid.Y) && IsEdge(grid);
}
