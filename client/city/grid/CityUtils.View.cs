using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The part of a city that the camera shows, and the size of buildings at greater distances.
public static partial class CityUtils
{
    /// <summary>
    /// Returns the area of the map between the lower left and the upper right corner of the screen. The view is mirrored, so the
    /// width is negative.
    /// </summary>
    public static Rect CalculateCamRectOnMap()
    {
        var ui = UIManager.instance!;
        var first = CameraUtil.GetWorldPos(ui.mainCamera!, Vector2.Zero, true);
        var last = CameraUtil.GetWorldPos(ui.mainCamera!, new Vector2(ui.screenWidth, ui.screenHeight), true);
        return Rect.FromSides(first.X, first.Y, last.X, last.Y);
    }

    public static bool IsRectIntersect(float xMin, float yMin, float xMax, float yMax, Rect target) =>
        IsRectIntersect(xMin, yMin, xMax, yMax, target.XMin, target.YMin, target.XMax, target.YMax);

    /// <summary>Whether two rectangles overlap. The x limits of both are in reverse order.</summary>
    public static bool IsRectIntersect(
        float xMin, float yMin, float xMax, float yMax, float targetxMin, float targetyMin, float targetxMax, float targetyMax) =>
        targetxMax <= xMin && targetxMin >= xMax && targetyMax >= yMin && targetyMin <= yMax;

    public static bool CityInViewPort(int X, int Y, float width)
    {
        var center = MapUtils.GlobalGridPosToWorldPos(X, Y);
        float half = width * 0.5f;
        return IsRectIntersect(center.X + half, center.Y - half, center.X - half, center.Y + half, CalculateCamRectOnMap());
    }

    /// <summary>Returns a scale that increases from 0.5 to 1 while the camera moves through a level; -1 beyond level 2.</summary>
    public static float GetMapOtherBuildingScaleWhenLODChange(float scaleZ, int lod)
    {
        if (lod > 2) return -1;
        float from = CameraRunTime.GetCameraScale(lod), to = CameraRunTime.GetCameraScale(lod + 1);
        return float.Lerp(0.5f, 1, Math.Clamp((scaleZ - from) / (to - from), 0, 1));
    }

    /// <summary>Returns the scale of a city hall at a camera level. It is constant within a level.</summary>
    public static float GetCurBuildingScale(int lod, float scaleZ) => CameraRunTime.config.cityHallScaleConfig[lod].maxCamDistance;
}
