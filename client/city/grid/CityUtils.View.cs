using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// What the camera sees of a city, and how large buildings are from afar.
public static partial class CityUtils
{
    /// <summary>The map under the screen's lower left and upper right corners. The view is mirrored, so its width is negative.</summary>
    public static Rect CalculateCamRectOnMap()
    {
        var ui = UIManager.instance!;
        var first = CameraUtil.GetWorldPos(ui.mainCamera!, Vector2.Zero, true);
        var last = CameraUtil.GetWorldPos(ui.mainCamera!, new Vector2(ui.screenWidth, ui.screenHeight), true);
        return Rect.FromSides(first.X, first.Y, last.X, last.Y);
    }

    public static bool IsRectIntersect(float xMin, float yMin, float xMax, float yMax, Rect target) =>
        IsRectIntersect(xMin, yMin, xMax, yMax, target.XMin, target.YMin, target.XMax, target.YMax);

    /// <summary>Whether two boxes overlap that both have their x bounds in mirrored order.</summary>
    public static bool IsRectIntersect(
        float xMin, float yMin, float xMax, float yMax, float targetxMin, float targetyMin, float targetxMax, float targetyMax) =>
        targetxMax <= xMin && targetxMin >= xMax && targetyMax >= yMin && targetyMin <= yMax;

    public static bool CityInViewPort(int X, int Y, float width)
    {
        var center = MapUtils.GlobalGridPosToWorldPos(X, Y);
        float half = width * 0.5f;
        return IsRectIntersect(center.X + half, center.Y - half, center.X - half, center.Y + half, CalculateCamRectOnMap());
    }

    /// <summary>Grows from a half to one while the camera passes through a level; -1 beyond level 2.</summary>
    public static float GetMapOtherBuildingScaleWhenLODChange(float scaleZ, int lod)
    {
        if (lod > 2) return -1;
        float from = CameraRunTime.GetCameraScale(lod), to = CameraRunTime.GetCameraScale(lod + 1);
        return float.Lerp(0.5f, 1, Math.Clamp((scaleZ - from) / (to - from), 0, 1));
    }

    /// <summary>The scale of a city hall at a camera level; it stays the same all through the level.</summary>
    public static float GetCurBuildingScale(int lod, float scaleZ) => CameraRunTime.config.cityHallScaleConfig[lod].maxCamDistance;
}
