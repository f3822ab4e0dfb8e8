using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Between what the cameras of the world and of the interface see.</summary>
public static class CameraUtil
{
    /// <summary>The point of the interface's world that lies over a point of the game's world.</summary>
    public static Vector3 GetScreenPos(Camera worldCamera, Camera uiCamera, Vector3 position) =>
        uiCamera.ViewportToWorld(new Vector3(worldCamera.WorldToViewport(position).XY(), 0));

    /// <summary>Shakes a camera, which is back where it was at the end.</summary>
    public static void ShakeScreen(Camera? camera, float time, float amountX, float amountY, float amountZ, float delay)
    {
        if (camera != null) camera.Transform.TweenShakePosition(time, new Vector3(amountX, amountY, amountZ)).WithDelay(delay);
    }
}
