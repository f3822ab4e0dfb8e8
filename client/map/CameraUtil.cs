using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Between what the cameras of the world and of the interface see.</summary>
public static class CameraUtil
{
    /// <summary>The point of the interface's world that lies over a point of the game's world.</summary>
    public static Vector3 GetScreenPos(Camera worldCamera, Camera uiCamera, Vector3 position) =>
        uiCamera.ViewportToWorld(new Vector3(worldCamera.WorldToViewport(position).XY(), 0));
}
