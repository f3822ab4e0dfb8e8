/*
 * Collects the coordinates that jam reaches when a blast runs along lines, over a square or over
 * three rows and columns; the map is only read. Line and three-line spreads walk outward from the
 * centre and pass each cell to SpreadOnto, whose return value is the carry for the next cell. The
 * bomb variants test only the centre and return null if it has no jam, while the others return an
 * empty list when nothing spreads.
 */
using System.Collections.Generic;

namespace Cinderhold;

// Finds the cells to which a blast spreads jam.
public static partial class ZMapPickUtil
{
    private static bool HasJam(ZEraseMap map, ZCoordinate co) => map.GetCell(co) is { canGenJam: true, hasJam: true };

    public static bool SameLineHHasJam(ZEraseMap map, ZCoordinate c)
    {
        for (int x = 0; x < map.width; x++)
            if (HasJam(map, new(x, c.y)))
                return true;
        return false;
    }

    public static bool SameLineVHasJam(ZEraseMap map, ZCoordinate c)
    {
        for (int y = 0; y < map.height; y++)
            if (HasJam(map, new(c.x, y)))
                return true;
        return false;
    }

    public static List<ZCoordinate> JamH(ZEraseMap map, ZCoordinate co)
    {
        var cells = new List<ZCoordinate>();
        SpreadAlong(map, co, ZDirection.RIGHT, cells);
        SpreadAlong(map, co, ZDirection.LEFT, cells);
        return cells;
    }

    public static List<ZCoordinate> JamV(ZEraseMap map, ZCoordinate co)
    {
        var cells = new List<ZCoordinate>();
        SpreadAlong(map, co, ZDirection.TOP, cells);
        SpreadAlong(map, co, ZDirection.BOTTOM, cells);
        return cells;
    }

    /// <summary>
    /// The centre is in neither list, so the row and the column add no cell twice.
    /// </summary>
    public static List<ZCoordinate> JamLineCross(ZEraseMap map, ZCoordinate co)
    {
        var cells = JamH(map, co);
        cells.AddRange(JamV(map, co));
        return cells;
    }

    public static List<ZCoordinate>? JamBomb(ZEraseMap map, ZCoordinate co) =>
        HasJam(map, co) ? Bomb(map, co, true) : null;

    /// <summary>
    /// Returns the caller's own list, not a copy.
    /// </summary>
    public static List<ZCoordinate>? JamSuperBomb(List<ZCoordinate> cos, ZEraseMap map, ZCoordinate co) =>
        HasJam(map, co) ? cos : null;

    public static List<ZCoordinate> JamThreeLine(ZEraseMap map, ZCoordinate co)
    {
        var cells = new List<ZCoordinate>();
        var block = JamThreeLineBase(map, co);
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++)
            {
                var at = new ZCoordinate(co.x - 1 + i, co.y - 1 + j);
                // Cells of the block that already have jam are left out, and so are holes.
                if (block[i, j] && map.GetCell(at) is { hasJam: false }) cells.Add(at);
            }

        // Each arm starts from the block edge that faces it, and its lanes are updated in place,
        // so the loop must move away from the centre. With co.x = 4 the block covers 3 to 5 and
        // this arm starts at 2.
        var lanes = new[] { block[0, 0], block[0, 1], block[0, 2] };
        for (int x = co.x - 2; x >= 0; x--) JamThreeLineH(map, x, co.y, lanes, cells);
        lanes = [block[2, 0], block[2, 1], block[2, 2]];
        for (int x = co.x + 2; x < map.width; x++) JamThreeLineH(map, x, co.y, lanes, cells);
        lanes = [block[0, 0], block[1, 0], block[2, 0]];
        for (int y = co.y - 2; y >= 0; y--) JamThreeLineV(map, co.x, y, lanes, cells);
        lanes = [block[0, 2], block[1, 2], block[2, 2]];
        for (int y = co.y + 2; y < map.height; y++) JamThreeLineV(map, co.x, y, lanes, cells);
        return cells;
    }

    // Returns which cells of the 3 x 3 block have jam after it has spread along the middle row and column.
    private static bool[,] JamThreeLineBase(ZEraseMap map, ZCoordinate co)
    {
        var jam = new bool[3, 3];
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++)
                jam[i, j] = map.GetCell(co.x - 1 + i, co.y - 1 + j) is { hasJam: true };
        // With jam only in the centre, this pass fills the middle row and the next one fills all
        // three columns from it. Jam only in a corner spreads nowhere.
        for (int j = 0; j < 3; j++)
            if (jam[1, j])
                jam[0, j] = jam[2, j] = true;
        for (int i = 0; i < 3; i++)
            if (jam[i, 1])
                jam[i, 0] = jam[i, 2] = true;
        // Comes last, so a cell that cannot take jam still passes it on inside the block before it
        // is cleared.
        for (int i = 0; i < 3; i++)
            for (int j = 0; j < 3; j++)
                if (map.GetCell(co.x - 1 + i, co.y - 1 + j) is { canGenJam: false })
                    jam[i, j] = false;
        return jam;
    }

    private static void JamThreeLineH(ZEraseMap map, int x, int centerY, bool[] lanes, List<ZCoordinate> cells)
    {
        for (int i = 0; i < 3; i++) lanes[i] = SpreadOnto(map, new(x, centerY - 1 + i), lanes[i], cells);
    }

    private static void JamThreeLineV(ZEraseMap map, int centerX, int y, bool[] lanes, List<ZCoordinate> cells)
    {
        for (int i = 0; i < 3; i++) lanes[i] = SpreadOnto(map, new(centerX - 1 + i, y), lanes[i], cells);
    }

    private static void SpreadAlong(ZEraseMap map, ZCoordinate co, ZDirection dir, List<ZCoordinate> cells)
    {
        bool carrying = HasJam(map, co);
        for (var at = co + dir; at.IsInBox(map.width, map.height); at += dir) carrying = SpreadOnto(map, at, carrying, cells);
    }

    // Spreads jam to the next cell of a line. A cell that cannot take jam stops it, and a later cell with jam continues it.
    private static bool SpreadOnto(ZEraseMap map, ZCoordinate at, bool carrying, List<ZCoordinate> cells)
    {
        // Going right from x = 2 with jam at 2 and 6 and a cell at 4 that cannot take it, 3 is
        // added, 4 stops the jam, 6 restarts it without being added, and 7 is added.
        var cell = map.GetCell(at);
        if (!carrying) return cell is { canGenJam: true, hasJam: true };
        if (cell is { canGenJam: false }) return false;
        // Holes also get here, so they pass the jam on and are listed.
        cells.Add(at);
        return true;
    }
}
