using System.Numerics;
using ZAD.Framework.Map;

namespace Cinderhold.Scenes;

/// <summary>Moves the game of a <see cref="GameStage"/> between the town and the world map. Must not be called within a frame.</summary>
public static class WorldStage
{
    public const float NearScale = 50, MiddleScale = 95, FarScale = 200;

    /// <summary>The object WorldNeighbors of the scripts, for calling its methods.</summary>
    public static object? Neighbors => GameStage.Call("WorldMap", "get_Neighbors");

    /// <summary>Whether all objects in the viewport have been loaded and are shown.</summary>
    public static bool IsSettled =>
        MapManager.instance.IsSettled && GameStage.Call(Neighbors, "get_IsWaiting") is false
        && GameStage.Call(GameStage.Call("WorldMap", "get_Scenery"), "get_IsRead") is true;

    public static bool HasArrived => GameStage.Call(GameStage.Call("States", "get_Current"), "get_IsBusy") is false;

    public static void FlyOut()
    {
        GameStage.Call("WorldState", "GoOut");
        GameStage.Until(static () => HasArrived && IsSettled, "the world");
    }

    public static void FlyHome()
    {
        GameStage.Call("States", "GoHome");
        GameStage.Until(static () => HasArrived && IsSettled, "the town");
    }

    /// <summary>Moves the camera to a grid without an animation.</summary>
    public static void Jump(int x, int y, float scale)
    {
        CameraManager.instance.ChangeCameraScale(scale);
        CameraManager.instance.MoveCameraQuickToPosition(MapUtils.GlobalGridPosToWorldPos(x, y));
    }

    /// <summary>Returns the position of a grid on the screen.</summary>
    public static Vector2 OnScreen(int x, int y)
    {
        var point = UIManager.instance!.mainCamera!.WorldToScreen(MapUtils.GlobalGridPosToWorldPos(x, y));
        return new Vector2(point.X, point.Y);
    }
}
