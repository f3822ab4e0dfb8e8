using System.Numerics;
using Cinderhold.Engine;
using static Cinderhold.MapPlaceConfig;

namespace Cinderhold;

/// <summary>
/// Converts between the coordinate systems of the world. A global grid is used by the server. A block grid is relative to one of
/// the 3 x 3 blocks. A world position is where an object is drawn; the player's city is at its origin, and its x axis is opposite
/// to that of the grid. A position is a world position without this mirroring, and is used by the quadtree.
/// </summary>
public static partial class MapUtils
{
    public const float GRID_SIZE = 1, HALF_GRID_SIZE = 0.5f;

    /// <summary>The global grid at the origin of the world.</summary>
    public static int userMapCityX, userMapCityY;

    public static int selfCityX, selfCityY;
    public static string? idString;

    public static void ResetStatic()
    {
        userMapCityX = userMapCityY = selfCityX = selfCityY = 0;
        idString = null;
        _mapUIScaleSlope = float.MinValue;
    }

    /// <summary>Returns the center of a grid.</summary>
    public static Vector3 GlobalGridPosToWorldPos(int gx, int gy) =>
        new(userMapCityX - gx - HALF_GRID_SIZE, gy - userMapCityY + HALF_GRID_SIZE, 0);

    public static void GlobalGridPosToWorldPos(int gx, int gy, out float x, out float y)
    {
        var center = GlobalGridPosToWorldPos(gx, gy);
        (x, y) = (center.X, center.Y);
    }

    /// <summary>
    /// Returns the center of an object that covers several grids, beginning with this one. If the height is even, the position is half
    /// a grid above the center.
    /// </summary>
    public static Vector3 GlobalGridPosToWorldPos(int gx, int gy, Vector2Int size) =>
        new(userMapCityX - gx - (size.X / 2 + (size.X % 2 == 0 ? 0 : HALF_GRID_SIZE)), gy - userMapCityY + HALF_GRID_SIZE + size.Y / 2, 0);

    public static void WorldPosToGlobalGridPos(float x, float y, out int gx, out int gy) =>
        (gx, gy) = ((int)(userMapCityX - x), (int)(userMapCityY + y));

    public static Vector3 GlobalPosToWorldPos(Vector3 p) => new(userMapCityX - p.X, p.Y - userMapCityY, p.Z);

    public static void BlockGridPosToWorldPos(int block, int bx, int by, out float x, out float y)
    {
        BlockGridPosToGlobalGridPos(block, bx, by, out int gx, out int gy);
        GlobalGridPosToWorldPos(gx, gy, out x, out y);
    }

    public static Vector3 BlockPosToWorldPos(int block, Vector3 p)
    {
        GetGlobalGridPosByBlockIndex(block, out int gx, out int gy);
        return GlobalPosToWorldPos(p + new Vector3(gx, gy, 0));
    }

    public static void BlockGridPosToGlobalGridPos(int block, int bx, int by, out int gx, out int gy) =>
        (gx, gy) = (bx + mapBlockGridWidth * (block % MAP_BLOCK_WIDTH), by + mapBlockGridHeight * (block / MAP_BLOCK_WIDTH));

    public static void GlobalGridPosToBlockGridPos(int gx, int gy, out int block, out int bx, out int by)
    {
        block = GetGlobalGridPosBlockIndex(gx, gy);
        bx = gx % mapBlockGridWidth;
        by = gy % mapBlockGridHeight;
    }

    public static int GetGlobalGridPosBlockIndex(int gx, int gy) => gx / mapBlockGridWidth + gy / mapBlockGridHeight * MAP_BLOCK_WIDTH;

    /// <summary>Returns the first grid of a block.</summary>
    public static void GetGlobalGridPosByBlockIndex(int block, out int gx, out int gy) =>
        BlockGridPosToGlobalGridPos(block, 0, 0, out gx, out gy);

    /// <summary>Returns the unique index of a grid; -1 outside the map.</summary>
    public static int GlobalGridPosToGlobalIndex(int gx, int gy) =>
        IsGlobalGridPosInServerRange(gx, gy) ? GlobalGridPosToGlobalIndex2(gx, gy) : -1;

    /// <summary>Returns the unique index of a grid without checking whether the grid is on the map.</summary>
    public static int GlobalGridPosToGlobalIndex2(int gx, int gy) => gx + gy * mapGlobalGridWidth;

    public static void GlobalIndexToGlobalGridPos(int index, out int gx, out int gy) =>
        (gx, gy) = index < 0 ? (-1, -1) : (index % mapGlobalGridWidth, index / mapGlobalGridWidth);

    /// <summary>Returns the index of a grid in its block; -1 outside the block.</summary>
    public static int BlockGridPosToBlockIndex(int bx, int by) =>
        bx < 0 || by < 0 || bx >= mapBlockGridWidth || by >= mapBlockGridHeight ? -1 : bx + by * mapBlockGridWidth;

    public static int BlockGridPosToGlobalIndex(int bx, int by, int block)
    {
        BlockGridPosToGlobalGridPos(block, bx, by, out int gx, out int gy);
        return GlobalGridPosToGlobalIndex(gx, gy);
    }

    public static int ServerPosToBlockIndex(int serverPos) => serverPos;
    public static sbyte BlockIndexToServerPos(int block) => (sbyte)block;

    public static bool IsGlobalGridPosInServerRange(int gx, int gy) =>
        gx >= 0 && gy >= 0 && gx < mapGlobalGridWidth && gy < mapGlobalGridHeight;

    /// <summary>Returns the lower corner of a grid.</summary>
    public static Vector3 GlobalGridToPosition(int gx, int gy) => new(gx - userMapCityX, gy - userMapCityY, 0);

    /// <summary>Returns the center of a grid.</summary>
    public static void GlobalGridToPosition(int gx, int gy, out float x, out float y) =>
        (x, y) = (gx - userMapCityX + HALF_GRID_SIZE, gy - userMapCityY + HALF_GRID_SIZE);

    public static Vector3 GlobalToPosition(float gx, float gy) =>
        new(gx - userMapCityX + HALF_GRID_SIZE, gy - userMapCityY + HALF_GRID_SIZE, 0);

    public static Vector3 GlobalGridToMinimum(int gx, int gy) => GlobalGridToPosition(gx, gy);
    public static Vector3 GlobalGridToMaximum(int gx, int gy) => GlobalGridToPosition(gx + 1, gy + 1);
}
