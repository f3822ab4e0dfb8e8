namespace Cinderhold;

/// <summary>Places of the world map.</summary>
public static partial class MapPlaceConfig
{
    /// <summary>The size of a block of the world, in grids.</summary>
    public static int mapBlockGridHeight = 1200, mapBlockGridWidth = 1200;

    /// <summary>Half the size of the black land in the middle; the settings may change it.</summary>
    public static int HALF_BLACK_AREA_SIZE = 13;

    /// <summary>Half the size of its part where nobody may settle.</summary>
    public static int HALF_BLACK_FORBIDDEN_AREA_SIZE = 3;
}
