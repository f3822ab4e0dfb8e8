using System.Numerics;
using ZAD.Framework.Map;

namespace Cinderhold.Scenes;

/// <summary>Takes the game of a <see cref="GameStage"/> out to the world and around in it. Not to be called within a frame.</summary>
public static class WorldStage
{
    public const float NearScale = 50, MiddleScale = 95, FarScale = 200;

    /// <summary>The scripts' WorldNeighbors, to be called.</summary>
    public static object? Neighbors => GameStage.Call("WorldMap", "get_Neighbors");

    /// <summary>All that is in view has come and is shown.</summary>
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

    /// <summary>Puts the camera over a grid at once.</summary>
    public static void Jump(int x, int y, float scale)
    {
        CameraManager.instance.ChangeCameraScale(scale);
        CameraManager.instance.MoveCameraQuickToPosition(MapUtils.GlobalGridPosToWorldPos(x, y));
    }

    /// <summary>Where on the screen a grid is.</summary>
    public static Vector2 OnScreen(int x, int y)
    {
        var point = UIManager.instance!.mainCamera!.WorldToScreen(MapUtils.GlobalGridPosToWorldPos(x, y));
        return new Vector2(point.X, point.Y);
    }
}
