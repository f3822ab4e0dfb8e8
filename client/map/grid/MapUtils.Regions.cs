using System;
using System.Collections.Generic;
using System.Numerics;
using static Cinderhold.MapPlaceConfig;

namespace Cinderhold;

// The regions of a block: the black land, the rings, the parcels and the blocked grids.
public static partial class MapUtils
{
    /// <summary>The number of grids along one side of a parcel.</summary>
    public const int RES_PARCE_LEVEL_WIDTH = 100;

    private const int ParcelsInRow = 12;
    private const byte BlockedGrid = (byte)'3';

    public static Vector2 BlackEarthLeftBottom = new(570, 570), BlackEarthRightBottom = new(629, 570);
    public static Vector2 BlackEarthLeftTop = new(570, 629), BlackEarthRightTop = new(629, 629);

    public static bool IsBlackEarth(int x, int y) => x is >= 570 and <= 629 && y is >= 570 and <= 629;

    /// <summary>Whether a position is in the black land. Unlike a grid, it may be anywhere in the last grid of the area.</summary>
    public static bool IsBlackEarth(Vector2 pos) => pos is { X: >= 570 and <= 630, Y: >= 570 and <= 630 };

    public static bool IsBlackKingEarth(int x, int y) => x is >= 595 and <= 604 && y is >= 595 and <= 604;

    /// <summary>Returns the ring around the center of the block that contains a grid, beginning with 1.</summary>
    public static int GetLandCircle(int bx, int by)
    {
        int fromCenter = Math.Max(Math.Abs(by - halfMapBlockGridHeight), Math.Abs(bx - halfMapBlockGridWidth));
        return (int)MathF.Ceiling(fromCenter * 0.01f + 0.5f);
    }

    public static int GetParcellevelId(int bx, int by) => bx / RES_PARCE_LEVEL_WIDTH + by / RES_PARCE_LEVEL_WIDTH * ParcelsInRow;

    public static int GetFieldId(int fx, int fy) => fx << 16 | fy & 0xFFFF;

    public static bool IsGridInBroadcastArea(int x, int y, int cx, int cy, int halfWidth, int halfHeight) =>
        x >= cx - halfWidth && x <= cx + halfWidth && y >= cy - halfHeight && y <= cy + halfHeight;

    /// <summary>
    /// Collects the global indices of the rings around a grid. The grid itself counts as the first ring but is not included.
    /// </summary>
    public static void QueryGridsIndexAroundTarget(int block, int bx, int by, int circle, ref HashSet<int>? set)
    {
        (set ??= []).Clear();
        for (int ring = 1; ring < circle; ring++)
        {
            Corner(-ring, out int x0, out int y0);
            Corner(ring, out int x1, out int y1);
            GetPoints(x0, y1, x1, y1, set);
            GetPoints(x1, y1, x1, y0, set);
            GetPoints(x1, y0, x0, y0, set);
            GetPoints(x0, y0, x0, y1, set);
        }

        // At the edge of the block, clamping may add the grid itself.
        set.Remove(BlockGridPosToGlobalIndex(bx, by, block));

        void Corner(int offset, out int gx, out int gy) => BlockGridPosToGlobalGridPos(
            block, Math.Clamp(bx + offset, 0, mapBlockGridWidth), Math.Clamp(by + offset, 0, mapBlockGridHeight), out gx, out gy);
    }

    /// <summary>Adds the global indices of the grids on the way from one grid to another, first diagonally and then straight.</summary>
    public static void GetPoints(int x0, int y0, int x1, int y1, HashSet<int> set)
    {
        set.Add(GlobalGridPosToGlobalIndex(x0, y0));
        while (x0 != x1 || y0 != y1)
        {
            x0 += x1.CompareTo(x0);
            y0 += y1.CompareTo(y0);
            set.Add(GlobalGridPosToGlobalIndex(x0, y0));
        }
    }

    /// <summary>
    /// Returns whether each grid of a block is blocked, by its index in the block; null if the file has the wrong size.
    /// </summary>
    public static bool[]? ReadMapBytes(byte[]? bytes)
    {
        if (bytes?.Length == mapBlockGridHeight * mapBlockGridWidth) return Array.ConvertAll(bytes, grid => grid == BlockedGrid);
        D.error("Map block file is wrong!");
        return null;
    }
}
