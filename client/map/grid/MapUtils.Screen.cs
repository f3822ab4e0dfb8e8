using System;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;

namespace Cinderhold;

// Conversions between the map and the camera, and texts for map positions.
public static partial class MapUtils
{
    private static float _mapUIScaleSlope = float.MinValue;

    public static bool IsMapPosInScreen(Vector3 worldPos, Camera camera)
    {
        var seen = camera.WorldToViewport(worldPos);
        return (camera.Orthographic || seen.Z > 0) && seen is { X: > 0 and < 1, Y: > 0 and < 1 };
    }

    public static bool IsGlobalGridInScreen(int gx, int gy, Camera camera) => IsMapPosInScreen(GlobalGridPosToWorldPos(gx, gy), camera);

    public static void CalculateGridByCameraPos(Vector3 cameraPos, float cameraZ, out int gx, out int gy) =>
        WorldPosToGlobalGridPos(cameraPos.X, cameraPos.Y + cameraZ, out gx, out gy);

    public static Vector3 GetCameraPosByLookPos(Vector3 look, float cameraZ) => new(look.X, look.Y - cameraZ, 0);
    public static Vector3 GetLookPosByCameraPos(Vector3 cameraPos, float cameraZ) => new(cameraPos.X, cameraPos.Y + cameraZ, 0);

    /// <summary>Returns the grid that the main camera shows at a screen position.</summary>
    public static Vector2Int GetGlobalGridPosFromScreenPos(Vector2 screenPos)
    {
        var ground = CameraUtil.GetWorldPos(UIContainer.mainCamera!, screenPos, true);
        WorldPosToGlobalGridPos(ground.X, ground.Y, out int gx, out int gy);
        return new Vector2Int(gx, gy);
    }

    public static string GetMapBlockCoordinateString(int gx, int gy)
    {
        GlobalGridPosToBlockGridPos(gx, gy, out _, out int bx, out int by);
        return $"X:{bx}   Y:{by}";
    }

    public static string GetSpaceCoordinateString(int block, int bx, int by) => $"# {ClientConfig.serverIdToView} X {bx}  Y {by}";

    public static float GetMapEntityScale(float distance, MapEntity? entity) => 1;

    /// <summary>
    /// Returns the scale of interface elements above the map. The slope is only calculated at the first call and then used for all
    /// later calls.
    /// </summary>
    public static float GetMapUIScale(float startDis, float endDis, float maxScale, float minScale, float curDis)
    {
        if (_mapUIScaleSlope < -1e5f) _mapUIScaleSlope = (maxScale - minScale) / (startDis - endDis);
        float scale = (curDis - startDis) * _mapUIScaleSlope + maxScale;
        return scale < minScale ? minScale : Math.Min(scale, maxScale);
    }
}
