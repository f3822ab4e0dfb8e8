namespace Cinderhold;

/// <summary>Measures of the city's grid, in tiles.</summary>
public static partial class CityConst
{
    public static int CityBorderWidth = 2;
    public static int UNLOCK_AREA_SIZE = 8;
    public static int UNLOCK_AREA_X_COUNT = 8;
    public static int UNLOCK_AREA_Y_COUNT = 8;
}
