using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The interface over the world map: the coordinates of the middle of the screen, and a button that leads back to the player's
/// town.
/// </summary>
public sealed class WorldScreen : GameScreen
{
    private const float SecondsBetweenRefreshes = 1, FarScale = WorldState.HomeScale * 1.2f;

    private readonly Label _place;
    private readonly SceneObject _home;
    private int _x = -1, _y = -1;
    private double _refreshAt;

    public WorldScreen(Action goHome) : base("UI/World/WorldScreen", UIManager.instance!.uiLayer)
    {
        _place = Part<Label>("place");
        _home = Part("home");
        _home.SetActive(false);
        OnClick("home", goHome);
        EveryFrame(Follow);
    }

    // While the player sees his town, the button that leads there has no use and could cover a name.
    private static bool IsTownInSight
    {
        get
        {
            var seen = MapView.Camera.WorldToViewport(WorldMap.PlaceOf(MapUtils.selfCityX, MapUtils.selfCityY));
            float height = UiUtils.screenHeight, y = seen.Y * height;
            return seen.X > 0 && seen.X < 1 && y > MapFoot.Height && y < height - TownCounters.Height;
        }
    }

    private void Follow()
    {
        if (Time.UnscaledNow >= _refreshAt)
        {
            _refreshAt = Time.UnscaledNow + SecondsBetweenRefreshes;
            WorldMap.Neighbors.Refresh();
        }
        _home.SetActive(!IsTownInSight || MapView.Scale > FarScale);
        var middle = CameraManager.instance.GetCameraPosition();
        MapUtils.WorldPosToGlobalGridPos(middle.X, middle.Y, out int x, out int y);
        if (x == _x && y == _y) return;
        _x = x;
        _y = y;
        _place.text = MapUtils.GetMapBlockCoordinateString(x, y);
    }
}
