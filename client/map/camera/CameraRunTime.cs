using System;

namespace Cinderhold;

/// <summary>The current settings of the camera, and the names of its levels of detail.</summary>
public static class CameraRunTime
{
    public const float DEFAULT_MAX_SCALE = 39.9f, CONST_MAP_NORMAL_SCALE = 30, CONST_MAP_MINIMAP_SCALE = 35, UNLOCK_LAND_SCALE = 2.2f;
    public const int MAP_CONTENT_MAX_LEVEL = 8;
    public const int DEFAULT_VISIBLE_HEIGHT = 24, DEFAULT_VISIBLE_WIDTH = 12, FIELD_HEIGHT = 24, FIELD_WIDTH = 15;
    public const int IN_CITY_LOD = 0;
    public const int OUT_CITY_LOD_0 = 1, OUT_CITY_LOD_1 = 2, OUT_CITY_LOD_2 = 3, OUT_CITY_LOD_3 = 4;
    public const int MAP_VIEW_LEVEL_0 = 5, MAP_VIEW_LEVEL_1 = 6, MAP_VIEW_LEVEL_2 = 7, MAP_VIEW_LEVEL_3 = 8;

    private const string ConfigPath = "Serialized/WorldMap/CameraConfig";
    private const float NearestScale = 1.5f;

    public static float DEFAULT_MIN_SCALE = NearestScale, DEFAULT_ENTER_CITY_SCALE = NearestScale;

    private static CameraConfig? _config;

    public static CameraConfig config => _config ??=
        (ResourceFacade.instance.LoadObject(ConfigPath, ResourceType.Other, "", false) as CameraConfigData)?.config
        ?? throw new InvalidOperationException($"{ConfigPath}: expected the camera's configuration, found none");

    public static int LodNum => config.mapCameraInfo.Length + 1;
    public static byte MaxLod => (byte)config.mapCameraInfo.Length;
    public static float MAP_NORMAL_SCALE { get => config.MAP_NORMAL_SCALE; set => config.MAP_NORMAL_SCALE = value; }

    /// <summary>Returns the scale at which a level of detail begins.</summary>
    public static float GetCameraScale(int lod) => config.mapCameraInfo[lod].z;

    public static void ResetStatic()
    {
        _config = null;
        DEFAULT_MIN_SCALE = NearestScale;
        DEFAULT_ENTER_CITY_SCALE = NearestScale;
    }
}
