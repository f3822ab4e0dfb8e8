using System.Numerics;
using static Cinderhold.CityConst;

namespace Cinderhold;

// The areas that are unlocked one after another, and the texture coordinates of the fog above them.
public static partial class CityUtils
{
    private const int LastAreaColumn = 7, LastArea = 63;

    private static float _fogTileRatio = float.NegativeInfinity;

    private static float FogTileRatio => _fogTileRatio < 0 ? _fogTileRatio = CITY_FOG_TILING / CITY_AREA_BORDER_LEN : _fogTileRatio;

    public static int GetUnlockIntIdByCoordinate(int x, int y) =>
        (x - CityBorderWidth) / UNLOCK_AREA_SIZE + (y - CityBorderWidth) / UNLOCK_AREA_SIZE * UNLOCK_AREA_Y_COUNT;

    public static string GetUnlockStringIdByCoordinate(int x, int y) =>
        CommonUtil.GetUnsignedShortIntString((ushort)GetUnlockIntIdByCoordinate(x, y));

    /// <summary>Returns the column and the row of an area.</summary>
    public static void UnlockIdToAreaCoord(int id, out int x, out int y)
    {
        x = id % UNLOCK_AREA_X_COUNT;
        y = id / UNLOCK_AREA_Y_COUNT;
    }

    /// <summary>Returns the first tile of an area.</summary>
    public static void UnlockIdToCoordinate(int id, out int x, out int y)
    {
        UnlockIdToAreaCoord(id, out int column, out int row);
        x = CityBorderWidth + UNLOCK_AREA_SIZE * column;
        y = CityBorderWidth + UNLOCK_AREA_SIZE * row;
    }

    /// <summary>Returns the neighboring area in a <see cref="CityDirection"/>; -1 if there is none.</summary>
    public static int GetCityUnlockAreaNeighbour(int direction, int curUnlockArea)
    {
        if (curUnlockArea < 0 || curUnlockArea >= UNLOCK_AREA_X_COUNT * UNLOCK_AREA_Y_COUNT) return -1;
        GetCityDir(direction, out int stepX, out int stepY);
        int column = curUnlockArea % UNLOCK_AREA_X_COUNT + stepX, neighbor = curUnlockArea + stepX + stepY * UNLOCK_AREA_X_COUNT;
        return neighbor == curUnlockArea || column is < 0 or > LastAreaColumn || neighbor is < 0 or > LastArea ? -1 : neighbor;
    }

    public static int GetUnlockIntIdBymetaID(string? metaId) => InnermapMeta.GetMeta(metaId)?.index ?? -1;

    public static string GetUnlockAreaAssetName(int x, int y) => (x, y) switch
    {
        (_, 39) => "Obstacle_FULL",
        (0, 0) => "Obstacle_BL",
        (39, 0) => "Obstacle_BR",
        (_, 0) => "Obstacle_B",
        (0, 13) => "Obstacle_L",
        (39, 13) => "Obstacle_R",
        (0, 26) => "Obstacle_TL",
        (13 or 26, 26) => "Obstacle_T",
        (39, 26) => "Obstacle_TR",
        _ => "",
    };

    /// <summary>
    /// Returns the scale and the offset of the fog texture for a rectangle, which is given by its first tile and its side lengths
    /// in world units.
    /// </summary>
    public static Vector4 CityGridPosToFogTilingOffset(int leftDownCornerX, int leftDownCornerY, float borderLenX, float borderLenY) =>
        FogTileRatio * new Vector4(borderLenX, borderLenY,
            CityTileRealWidth * (leftDownCornerX - CityBorderWidth), CityTileRealWidth * (leftDownCornerY - CityBorderWidth));

    /// <summary>Returns the scale and the offset of the fog texture for the area around a center. All values are in tiles.</summary>
    public static Vector4 CityGridPosToFogTilingOffset(float centerX, float centerY, float radiusX, float radiusY) =>
        FogTileRatio * CityTileRealWidth *
        new Vector4(2 * radiusX, 2 * radiusY, centerX - radiusX - CityBorderWidth, centerY - radiusY - CityBorderWidth);

    public static Vector4 CityGridPosToFogTilingOffset(int centerX, int centerY, int radius) =>
        CityGridPosToFogTilingOffset(centerX - radius, centerY - radius, CityTileRealWidth * 2 * radius, CityTileRealWidth * 2 * radius);
}
