using System.Numerics;

namespace Cinderhold;

/// <summary>The sizes of the city's grid. It has 68 x 68 tiles and is drawn as a diamond in the center of a grid of the world.</summary>
public static partial class CityConst
{
    public const int CityLogicWidth = 68, CityMax = 66, CityTileLogicWidth = 1;
    public const float INTERACT_MODE_MAX_DIS = 4, FRAME_LOAD_START_DISTANCE = 10, CITY_DISPLAY_MAX_DIS = 20;
    public const float CITY_WALL_DISAPPEAR_DIS = 19.9f, BUILDING_MAX_SCALE = 5.77f;
    public const int FIXED_COLLECT_INTERVAL = 300000;
    public const float CITY_INFO_SHOW_SCALE_MIN = 5, SHOW_CITY_INFO_DISTANCE = 40;
    public const int CITY_INFO_SHOW_LOD_MAX = 2, SELF_CITY_INFO_SHOW_MAX = 2, WALL_GRID_Y = -2;

    // The scripts may change these values. ResetStatic contains the initial values.
    public static int CityBorderWidth, CityWidth, UNLOCK_AREA_SIZE, UNLOCK_AREA_X_COUNT, UNLOCK_AREA_Y_COUNT;
    public static int CityObjectFrameLoadCount, CityNpcName, collectInterval, WALL_GRID_X;
    public static float CityRealWidth, BUILDING_IN_VIEW_OFFSET, CITY_FOG_TILING, CITY_AREA_BORDER_LEN, fogAlpha, BUILDING_SCALE_BOUND;
    public static Vector3 CityFogOffset, cityContainerLocalPos, buildingSelectOffest;
    public static bool InEdittingMode;

    private static float _cityTileRealWidth;
    private static BuidlingConfig? m_buidlingConfig;

    static CityConst() => ResetStatic();

    /// <summary>The width of a tile in world units.</summary>
    public static float CityTileRealWidth
    {
        get => _cityTileRealWidth < 0 ? _cityTileRealWidth = CityRealWidth / CityLogicWidth : _cityTileRealWidth;
        set => _cityTileRealWidth = value;
    }

    public static float halfSqrtTwo => 0.70710677f;

    /// <summary>The direction of the grid's x axis in the world.</summary>
    public static Vector3 rightVector => new(-halfSqrtTwo, halfSqrtTwo, 0);

    /// <summary>The direction of the grid's y axis in the world.</summary>
    public static Vector3 upVector => new(halfSqrtTwo, halfSqrtTwo, 0);

    public static BuidlingConfig? buildingConfig => m_buidlingConfig ??=
        (ResourceFacade.instance.LoadObject("Serialized/WorldMap/BuildingConfig", ResourceType.Other, "", false) as BuildingConfigAsset)
        ?.config;

    /// <summary>Returns the offset to the next tile in a <see cref="CityDirection"/>; zero for an unknown direction.</summary>
    public static void GetCityDir(int dir, out int x, out int y)
    {
        CityDirMap.TryGetValue(dir, out var step);
        (x, y) = (step.X, step.Y);
    }

    public static void ResetStatic()
    {
        CityBorderWidth = 2;
        CityWidth = 1;
        CityRealWidth = 0.68f;
        UNLOCK_AREA_SIZE = UNLOCK_AREA_X_COUNT = UNLOCK_AREA_Y_COUNT = 8;
        BUILDING_IN_VIEW_OFFSET = 0.2f;
        CityObjectFrameLoadCount = 3;
        InEdittingMode = false;
        CITY_FOG_TILING = 0.2f;
        CITY_AREA_BORDER_LEN = 0.08f;
        CityFogOffset = new Vector3(0.005f, 0, 0);
        fogAlpha = 0;
        cityContainerLocalPos = new Vector3(0, CityRealWidth * -0.5f * 1.4142135f, 0);
        buildingSelectOffest = new Vector3(0, 0, 0.0001f);
        CityNpcName = 0;
        collectInterval = FIXED_COLLECT_INTERVAL;
        WALL_GRID_X = 34;
        m_buidlingConfig = null;
        BUILDING_SCALE_BOUND = CityRealWidth / CityLogicWidth * 51.93f;
        _cityTileRealWidth = -1;
    }

    public static class BuildingGroup
    {
        public const string City = "10001", Farm = "10042", Sawmill = "10041", Road = "10091", ResearchCenter = "10002", House = "10005";
        public const string InfantryTrainCamp = "10009", ArcherTrainCamp = "10010", CarTrainCamp = "10011", Shelter = "10012";
        public const string Hospital = "10013", FoodTruck = "10040", ExploreCamp = "10043";
    }
}
