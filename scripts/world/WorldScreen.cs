using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>What lies over the world map: the coordinates of the middle of the screen, and the button that leads home.</summary>
public sealed class WorldScreen : GameScreen
{
    private const float SecondsBetweenRefreshes = 1;

    private readonly Label _place;
    private int _x = -1, _y = -1;
    private double _refreshAt;

    public WorldScreen(Action goHome) : base("UI/World/WorldScreen", UIManager.instance!.uiLayer)
    {
        _place = Part<Label>("place");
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
        if (x == _x && y == _y) return;
        _x = x;
        _y = y;
        _place.text = MapUtils.GetMapBlockCoordinateString(x, y);
    }
}
