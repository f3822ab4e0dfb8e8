using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The interface over the world map: the coordinates of the middle of the screen, and a button that leads back to the player's
/// town.
/// </summary>
public sealed class WorldScreen : GameScreen
{
    private const float SecondsBetweenRefreshes = 1, HomeGrids = 2, FarScale = WorldState.HomeScale * 1.2f;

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

    private void Follow()
    {
        if (Time.UnscaledNow >= _refreshAt)
        {
            _refreshAt = Time.UnscaledNow + SecondsBetweenRefreshes;
            WorldMap.Neighbors.Refresh();
        }
        var middle = CameraManager.instance.GetCameraPosition();
        MapUtils.WorldPosToGlobalGridPos(middle.X, middle.Y, out int x, out int y);
        // The button is hidden at the player's town, where it has no use and would cover a neighbor's name.
        _home.SetActive(Math.Abs(x - MapUtils.selfCityX) > HomeGrids || Math.Abs(y - MapUtils.selfCityY) > HomeGrids
            || MapView.Scale > FarScale);
        if (x == _x && y == _y) return;
        _x = x;
        _y = y;
        _place.text = MapUtils.GetMapBlockCoordinateString(x, y);
    }
}
