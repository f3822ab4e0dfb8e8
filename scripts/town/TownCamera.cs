using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Moves the map's camera into the town and keeps it there.</summary>
public sealed class TownCamera : IDisposable
{
    private const float HomeScale = 2.23f, FlightStep = 0.12f, Beyond = 4, NearTiles = 18, Middle = CityConst.CityLogicWidth / 2f;

    // Distances in half tiles, across and along the screen: how far from the middle of the screen an area is still clearly visible,
    // and how far the view may move away from the town's middle.
    private const float SeenAcross = 6.7f, SeenAlong = 12.7f, MostLean = 7.5f;

    private Vector3 _allowedAt;

    // The range of tiles that may be in the middle of the screen: the won land, the next area and a margin.
    private Rect _allowed;

    public TownCamera()
    {
        RunTimer.Instance!.OnLateUpdate += KeepInside;
        TownModel.Changed += MeasureTown;
        MeasureTown();
    }

    /// <summary>Whether the camera is still flying from the world into the town.</summary>
    public bool IsArriving { get; private set; }

    // The default position: the town's middle, moved towards the next area if that area is close enough to be shown as well.
    private static Vector3 Home
    {
        get
        {
            var toNext = TownModel.Rules.NextArea is { } next ? AreaSet.Middle(next.Id) - new Vector2(Middle) : Vector2.Zero;
            if (toNext.Length() > NearTiles) toNext = Vector2.Zero;
            float right = Lean(toNext.X - toNext.Y, SeenAcross), up = Lean(toNext.X + toNext.Y, SeenAlong);
            return TownGrid.ToWorld(Middle + (up + right) / 2, Middle + (up - right) / 2);
        }
    }

    public void JumpHome()
    {
        CameraManager.instance.ChangeCameraScale(HomeScale);
        CameraManager.instance.MoveCameraQuickToPosition(Home);
    }

    public void FlyHome()
    {
        IsArriving = true;
        CameraManager.instance.MoveCameraToPositionWithScale(Home, HomeScale, FlightStep, (_, _) => IsArriving = false);
    }

    /// <summary>Moves the camera to a point of the town. The callback is also called if another movement interrupts this one.</summary>
    public void FlyTo(Vector3 place, Action? arrived = null)
    {
        if (!IsArriving) CameraManager.instance.MoveCameraToPosition(Inside(place), FlightStep, (_, _) => arrived?.Invoke());
        else arrived?.Invoke();
    }

    /// <summary>Moves the camera so that an area is visible, together with as much of the town as possible.</summary>
    public void FlyBeside(Vector3 area, Action arrived)
    {
        const float tilesOffMiddle = 5;
        float way = Vector3.Distance(area, Home) / CityConst.CityTileRealWidth;
        FlyTo(way <= tilesOffMiddle ? Home : Vector3.Lerp(area, Home, tilesOffMiddle / way), arrived);
    }

    /// <summary>Moves the camera a little if a menu around this point would be cut off, or covered by the counters or the foot.</summary>
    /// <param name="radius">The radius of the menu's ring in pixels of the interface; 0 without a ring.</param>
    public void MakeRoomAround(Vector3 place, float radius = 0)
    {
        // A ring stands higher than its building's middle. It has a name above it, and below it the cost, which may be wider.
        float side = Math.Clamp(radius / UiUtils.screenWidth + 0.02f, 0.34f, 0.5f);
        float top = Math.Clamp(0.94f - 2.05f * radius / UiUtils.screenHeight, 0.46f, 0.7f);
        var seen = MapView.Camera.WorldToViewport(place).XY();
        var wanted = Vector2.Clamp(seen, new Vector2(side, 0.46f), new Vector2(1 - side, top));
        if (wanted != seen) FlyTo(MapView.CameraFor(place, wanted));
    }

    public void Dispose()
    {
        RunTimer.Instance!.OnLateUpdate -= KeepInside;
        TownModel.Changed -= MeasureTown;
    }

    private static float Lean(float away, float seen) => Math.Clamp(away - Math.Clamp(away, -seen, seen), -MostLean, MostLean);

    private void MeasureTown()
    {
        Vector2 first = new(float.MaxValue), last = Vector2.Zero;
        var areas = TownModel.Rules.Tables.Areas;
        for (int i = 0; i <= TownModel.Town.AreasWon && i < areas.Count; i++)
        {
            CityUtils.UnlockIdToCoordinate(areas[i].Id, out int x, out int y);
            first = Vector2.Min(first, new Vector2(x, y));
            last = Vector2.Max(last, new Vector2(x, y) + new Vector2(CityConst.UNLOCK_AREA_SIZE));
        }
        _allowed = Rect.FromSides(first.X - Beyond, first.Y - Beyond, last.X + Beyond, last.Y + Beyond);
    }

    // Runs late in the frame, because a drag sets the camera's position in every frame.
    private void KeepInside()
    {
        var place = CameraManager.instance.GetCameraPosition();
        if (IsArriving || place == _allowedAt) return;
        _allowedAt = Inside(place);
        if (_allowedAt != place) CameraManager.instance.MoveCameraQuickToPosition(_allowedAt);
    }

    private Vector3 Inside(Vector3 place)
    {
        var tile = TownGrid.FromWorld(place);
        if (_allowed.Contains(tile)) return place;
        if (float.IsNaN(tile.X + tile.Y)) return Home;
        return TownGrid.ToWorld(Math.Clamp(tile.X, _allowed.XMin, _allowed.XMax), Math.Clamp(tile.Y, _allowed.YMin, _allowed.YMax));
    }
}
