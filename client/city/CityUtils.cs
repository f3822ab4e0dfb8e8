namespace Cinderhold;

/// <summary>Turns places of the city's grid into one another.</summary>
public static partial class CityUtils
{
    // Tiles of the whole city from side to side.
    private const int CityTiles = 68;

    public static int CityGridPosToIndex(int x, int y) => x < 0 || y < 0 ? -1 : x + CityTiles * y;

    /// <summary>The column and row of an unlock area.</summary>
    public static void UnlockIdToAreaCoord(int id, out int x, out int y)
    {
        x = id % CityConst.UNLOCK_AREA_X_COUNT;
        y = id / CityConst.UNLOCK_AREA_Y_COUNT;
    }

    /// <summary>The first tile of an unlock area.</summary>
    public static void UnlockIdToCoordinate(int id, out int x, out int y)
    {
        UnlockIdToAreaCoord(id, out int column, out int row);
        x = CityConst.CityBorderWidth + CityConst.UNLOCK_AREA_SIZE * column;
        y = CityConst.CityBorderWidth + CityConst.UNLOCK_AREA_SIZE * row;
    }
}
