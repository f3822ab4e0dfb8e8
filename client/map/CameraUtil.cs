using System;
using System.Numerics;
using Cinderhold.Engine;
using Plane = Cinderhold.Engine.Plane;

namespace Cinderhold;

/// <summary>Converts positions between the screen, the map and the interface.</summary>
public static class CameraUtil
{
    private const float ViewportPadding = 10;

    public static readonly Plane GROUND_PLANE = new(Vector3.UnitY, Vector3.Zero);

    /// <summary>The plane of the map.</summary>
    public static readonly Plane XYGROUND_PLANE = new(Vector3.UnitZ, Vector3.Zero);

    /// <summary>
    /// Returns the position on a ground plane under a pixel. For a pixel outside the screen, the nearest pixel on the screen is
    /// used.
    /// </summary>
    public static Vector3 GetWorldPos(Camera camera, Vector2 screenPos, bool useXYPlane) => Meet(RayAt(camera, screenPos), useXYPlane);

    public static Vector3 GetWorldPos(Camera camera, Vector2 screenPos, float distance) => RayAt(camera, screenPos).At(distance);

    /// <summary>Returns the position on a ground plane that is behind a point, as seen from the camera.</summary>
    public static Vector3 GetGroundWorldPos(Camera camera, Vector3 targePos, bool useXYPlane) =>
        Meet(new Ray(camera.Transform.Position, targePos - camera.Transform.Position), useXYPlane);

    /// <summary>
    /// Converts a position in the game's world to the position in the interface's world that is drawn at the same place.
    /// </summary>
    public static Vector3 GetScreenPos(Camera worldCamera, Camera uiCamera, Vector3 position) =>
        GetScreenPosEx(worldCamera, uiCamera, position, out _);

    /// <param name="isReverse">Set to true if the position is behind the world camera.</param>
    public static Vector3 GetScreenPosEx(Camera worldCamera, Camera uiCamera, Vector3 worldPos, out bool isReverse)
    {
        var viewport = worldCamera.WorldToViewport(worldPos);
        isReverse = viewport.Z <= 0;
        return uiCamera.ViewportToWorld(viewport with { Z = 0 });
    }

    /// <summary>Shakes a camera and then returns it to its original position.</summary>
    public static void ShakeScreen(Camera? camera, float time, float amountX, float amountY, float amountZ, float delay)
    {
        if (camera != null) camera.Transform.TweenShakePosition(time, new Vector3(amountX, amountY, amountZ)).WithDelay(delay);
    }

    /// <summary>Extends the bounds by the visible part of the map and a margin.</summary>
    public static void GetViewPortWorldPos(
        Camera camera, int screenWidth, int screenHeight, ref float xMin, ref float yMin, ref float xMax, ref float yMax)
    {
        // The upper edge of the screen is farther away, so its corners cover the whole width.
        float bottom = GetWorldPos(camera, Vector2.Zero, true).Y;
        var left = GetWorldPos(camera, new Vector2(0, screenHeight), true);
        var right = GetWorldPos(camera, new Vector2(screenWidth, screenHeight), true);
        xMin = MathF.Min(xMin, MathF.Min(left.X, right.X)) - ViewportPadding;
        xMax = MathF.Max(xMax, MathF.Max(left.X, right.X)) + ViewportPadding;
        yMin = MathF.Min(MathF.Min(yMin, bottom), MathF.Min(left.Y, right.Y)) - ViewportPadding;
        yMax = MathF.Max(MathF.Max(yMax, bottom), MathF.Max(left.Y, right.Y)) + ViewportPadding;
    }

    private static Ray RayAt(Camera camera, Vector2 screenPos) =>
        camera.ScreenRay(Vector2.Clamp(screenPos, Vector2.Zero, new Vector2(Screen.Width - 1, Screen.Height - 1)));

    private static Vector3 Meet(Ray ray, bool useXYPlane)
    {
        (useXYPlane ? XYGROUND_PLANE : GROUND_PLANE).Raycast(ray, out float distance);
        return ray.At(distance);
    }
}
