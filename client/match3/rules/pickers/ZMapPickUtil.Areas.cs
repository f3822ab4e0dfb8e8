using System;
using System.Collections.Generic;

namespace Cinderhold;

// Finds the cells that a blast reaches.
public static partial class ZMapPickUtil
{
    /// <summary>The 5 x 5 square of a bomb, in the order in which its cells are hit.</summary>
    public static readonly ZCoordinate[] BOMB_OFFSETS =
    [
        new(0, 0), new(0, 1), new(0, -1), new(1, 0), new(-1, 0), new(1, 1), new(1, -1), new(-1, 1), new(-1, -1),
        new(0, 2), new(0, -2), new(2, 0), new(-2, 0), new(-2, 1), new(-2, 2), new(-1, 2), new(2, 1), new(2, 2),
        new(1, 2), new(-2, -2), new(-2, -1), new(-1, -2), new(2, -2), new(2, -1), new(1, -2),
    ];

    public static readonly ZCoordinate[] OilDrumBombOffsets = BOMB_OFFSETS[..9];

    /// <summary>
    /// Returns the cells of a line, with an invalid coordinate for each hole. The line ends at the first cell that blocks blasts,
    /// or with an invalid coordinate beyond the edge of the board.
    /// </summary>
    public static List<ZCoordinate> SameLineWithDirection(ZEraseMap map, ZCoordinate c, ZDirection dir, bool includeInitCo)
    {
        var line = new List<ZCoordinate>();
        for (var at = includeInitCo ? c : c + dir; at.IsInBox(map.width, map.height); at += dir)
        {
            var cell = map.GetCell(at);
            line.Add(cell == null ? ZCoordinate.Invalid : at);
            if (cell is { exploreBlock: true }) return line;
        }
        line.Add(ZCoordinate.Invalid);
        return line;
    }

    public static List<ZCoordinate> LineCross(ZEraseMap map, ZCoordinate c, ZCoordinate ignore)
    {
        var cross = new List<ZCoordinate>();
        foreach (var dir in new[] { ZDirection.TOP, ZDirection.BOTTOM, ZDirection.LEFT, ZDirection.RIGHT })
            for (var at = c + dir; at.IsInBox(map.width, map.height); at += dir)
            {
                if (at == ignore || map.GetCell(at) is not { } cell) continue;
                cross.Add(at);
                if (cell.exploreBlock) break;
            }
        return cross;
    }

    /// <summary>Whether there are only holes between a cell and the edge of the board.</summary>
    public static bool IsEdgeByDirection(ZEraseMap map, ZCoordinate co, ZDirection dir)
    {
        for (var at = co + dir; at.IsInBox(map.width, map.height); at += dir)
            if (map.GetCell(at) != null)
                return false;
        return true;
    }

    public static List<ZCoordinate> Bomb(ZEraseMap map, ZCoordinate co, bool ignoreCenter) =>
        Blast(map, co, BOMB_OFFSETS, ignoreCenter);

    public static List<ZCoordinate> OilDrumBomb(ZEraseMap map, ZCoordinate co, bool ignoreCenter) =>
        Blast(map, co, OilDrumBombOffsets, ignoreCenter);

    private static List<ZCoordinate> Blast(ZEraseMap map, ZCoordinate co, ZCoordinate[] offsets, bool ignoreCenter)
    {
        var area = new List<ZCoordinate>(offsets.Length);
        foreach (var offset in offsets)
        {
            var at = co + offset;
            if (map.IsInsideAndNotNull(at) && !ZPatternUtil.isExploreBlocked(co, at, map) && !(ignoreCenter && at == co))
                area.Add(at);
        }
        return area;
    }

    /// <summary>Returns a square of 9 x 9 cells, starting with the center.</summary>
    public static List<ZCoordinate> SuperBomb(ZEraseMap map, ZCoordinate co)
    {
        var area = new List<ZCoordinate> { co };
        for (int dy = -4; dy <= 4; dy++)
            for (int dx = -4; dx <= 4; dx++)
            {
                var at = co + new ZCoordinate(dx, dy);
                if (at != co && map.IsInsideAndNotNull(at) && !ZPatternUtil.isExploreBlocked(co, at, map)) area.Add(at);
            }
        return area;
    }

    /// <summary>Returns the cell and its four neighbors.</summary>
    public static List<ZCoordinate> SquareArea(ZEraseMap map, ZCoordinate co, bool checkJam)
    {
        var area = new List<ZCoordinate>(5);
        AddIfReached(co);
        foreach (var dir in ZEraseDefine.ALL_DIRS) AddIfReached(co + dir);
        return area;

        void AddIfReached(ZCoordinate at)
        {
            if (map.GetCell(at) is { } cell && (!checkJam || cell.canGenJam)) area.Add(at);
        }
    }

    public static List<ZCoordinate> SquareSquareArea(ZEraseMap map, ZCoordinate center)
    {
        var area = new List<ZCoordinate>(9);
        foreach (var dir in ZEraseDefine.ALL_DIRS_BOX)
            if (map.IsInsideAndNotNull(center + dir))
                area.Add(center + dir);
        return area;
    }

    /// <summary>Returns all coordinates of the board, including holes.</summary>
    public static List<ZCoordinate> FullScreen(ZEraseMap map)
    {
        var area = new List<ZCoordinate>(map.width * map.height);
        for (int x = 0; x < map.width; x++)
            for (int y = 0; y < map.height; y++)
                area.Add(new ZCoordinate(x, y));
        return area;
    }

    /// <summary>Returns the cells that an element covers according to the element table.</summary>
    public static List<ZCoordinate> GetElementCoList(ZEraseElement element)
    {
        var area = new List<ZCoordinate>();
        for (int i = 0; i < element.cfg.Width; i++)
            for (int j = 0; j < element.cfg.Height; j++)
                area.Add(element.coordinate + new ZCoordinate(i, j));
        return area;
    }

    /// <summary>Returns three rows and three columns around the center, each cell once.</summary>
    public static List<ZCoordinate> ThreeLine(ZEraseMap map, ZCoordinate center)
    {
        var area = new List<ZCoordinate>();
        for (int lane = -1; lane <= 1; lane++)
        {
            var row = new ZCoordinate(center.x, center.y + lane);
            WalkRow(row + ZDirection.LEFT, ZDirection.LEFT);
            WalkRow(row + ZDirection.RIGHT, ZDirection.RIGHT);
            var column = new ZCoordinate(center.x + lane, center.y);
            WalkColumn(column, ZDirection.TOP);
            WalkColumn(column + ZDirection.BOTTOM, ZDirection.BOTTOM);
        }
        return area;

        // Cells next to the center are skipped here, since the columns contain them.
        void WalkRow(ZCoordinate from, ZDirection dir)
        {
            for (var at = from; at.IsInBox(map.width, map.height); at += dir)
            {
                if (map.GetCell(at) is not { } cell) continue;
                if (Math.Abs(at.x - center.x) >= 2) area.Add(at);
                if (cell.exploreBlock) return;
            }
        }

        void WalkColumn(ZCoordinate from, ZDirection dir)
        {
            for (var at = from; at.IsInBox(map.width, map.height); at += dir)
            {
                if (map.GetCell(at) is not { } cell) continue;
                area.Add(at);
                if (cell.exploreBlock && at.y != center.y) return;
            }
        }
    }

    /// <summary>
    /// Returns the ends of the beams of a three-line blast: left, right, bottom and top, each for three lines. A beam that is not
    /// blocked ends outside the board.
    /// </summary>
    public static int[,] GetThreeLineEdges(ZEraseMap map, List<ZCoordinate> coodinates, ZCoordinate co)
    {
        const int left = 0, right = 1, bottom = 2, top = 3;
        var ends = new int[4, 3];
        for (int lane = 0; lane < 3; lane++)
        {
            ends[left, lane] = ends[right, lane] = co.x;
            ends[bottom, lane] = ends[top, lane] = co.y;
        }

        foreach (var at in coodinates)
        {
            int row = at.y - co.y + 1, column = at.x - co.x + 1;
            if (row is >= 0 and < 3)
            {
                ends[left, row] = Math.Min(ends[left, row], at.x);
                ends[right, row] = Math.Max(ends[right, row], at.x);
            }
            if (column is >= 0 and < 3)
            {
                ends[bottom, column] = Math.Min(ends[bottom, column], at.y);
                ends[top, column] = Math.Max(ends[top, column], at.y);
            }
        }

        int beyond = ZEraseConfig.segConfig.LINE_ERASE_EFFECT_OUT;
        for (int lane = 0; lane < 3; lane++)
        {
            int x = co.x - 1 + lane, y = co.y - 1 + lane;
            if (LeavesBoard(new(ends[left, lane], y), ZDirection.LEFT)) ends[left, lane] = -beyond;
            if (LeavesBoard(new(ends[right, lane], y), ZDirection.RIGHT)) ends[right, lane] = map.width + beyond - 1;
            if (LeavesBoard(new(x, ends[bottom, lane]), ZDirection.BOTTOM)) ends[bottom, lane] = -beyond;
            if (LeavesBoard(new(x, ends[top, lane]), ZDirection.TOP)) ends[top, lane] = map.height + beyond - 1;
        }
        return ends;

        bool LeavesBoard(ZCoordinate end, ZDirection dir) => IsEdgeByDirection(map, end, dir) && !IsBlocking(map, end);
    }

    /// <summary>
    /// Whether a matched match bomb clears its row (or column). It does if it is the middle cell of its line and the match has at
    /// least two lines.
    /// </summary>
    public static bool IsMatchBombCenter(ZEraseMsg msg, ZEraseElement element, bool horizontal)
    {
        var lines = new HashSet<int>();
        var places = new SortedSet<int>();
        var (ownLine, ownPlace) = Split(element.coordinate);
        foreach (var co in msg.MsgCos ?? [])
        {
            var (line, place) = Split(co);
            lines.Add(line);
            if (line == ownLine) places.Add(place);
        }
        if (lines.Count < 2 || places.Count == 0) return false;

        var sorted = new int[places.Count];
        places.CopyTo(sorted);
        return sorted[sorted.Length / 2] == ownPlace;

        (int Line, int Place) Split(ZCoordinate co) => horizontal ? (co.y, co.x) : (co.x, co.y);
    }
}
