using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// The map under the town and the world: sets up its camera, and updates its entities as the camera moves. It is created once and
/// paused while the player is elsewhere.
/// </summary>
public static class MapView
{
    // The viewport is extended by this margin, because pictures just outside the screen reach into it. The margin also saves a
    // viewport update for each small movement.
    private const float MarginOfHeight = 0.15f, LeastMargin = 0.12f;
    private const float DesignHeight = 1920, MostWidening = 1.9f;

    private static readonly Updator _tick = new(1, true, false, _ => Tick(), null);

    private static Vector3 _lookedAt;
    private static float _slackSquared;
    private static bool _isViewportStale;
    private static int _cullingMask, _fittedWidth, _fittedHeight;

    /// <summary>Raised after <see cref="Scale"/>, <see cref="Lod"/> and <see cref="UnitsPerPixel"/> have changed.</summary>
    public static event Action? ScaleChanged;

    public static bool IsOpen { get; private set; }
    public static Camera Camera { get; private set; } = null!;
    public static float Scale { get; private set; }
    public static int Lod { get; private set; }

    /// <summary>The size of one interface pixel on the map, in world units, measured at the middle of the screen.</summary>
    public static float UnitsPerPixel { get; private set; }

    /// <summary>Creates the map around the player's place in the world. Further calls do nothing.</summary>
    public static void Open(int cityX, int cityY)
    {
        if (IsOpen) return;
        IsOpen = true;
        MapUtils.userMapCityX = MapUtils.selfCityX = cityX;
        MapUtils.userMapCityY = MapUtils.selfCityY = cityY;
        ClientConfig.mapBlockIndex = 0;
        QuadtreeManager.instance.CreateRoot(new Vector2(-cityX, -cityY));

        Camera = UIManager.instance!.mainCamera!;
        _cullingMask = Camera.CullingMask;
        var cameras = CameraManager.instance;
        cameras.OnViewDistanceChanged += OnScaleChanged;
        cameras.Initialize(Camera, Vector3.Zero, CameraRunTime.config, 0, CameraRunTime.config.DEFAULT_MAX_SCALE);
        TouchManager.instance.Start();
        FitToWindow();
        UpdateFacade.Add(_tick);
        _ = new Listener(States.Changed, _ => SetAwake(States.Current is { IsOnMap: true }));
        SetAwake(true);
    }

    /// <summary>Returns the point of the map under a point of the screen.</summary>
    public static Vector3 Under(Vector2 screen) => CameraUtil.GetWorldPos(Camera, screen, true);

    /// <summary>Returns where the camera has to be, so that a place on the map is at a point of the viewport.</summary>
    public static Vector3 CameraFor(Vector3 place, Vector2 viewport) =>
        CameraManager.instance.GetCameraPosition() + place - Under(Camera.ViewportToScreen(new Vector3(viewport, 0)).XY());

    // In a wide window the map is shown only in the column that the interface uses, so that widgets which follow a point of the map
    // are drawn over it.
    private static void FitToWindow()
    {
        _fittedWidth = Screen.Width;
        _fittedHeight = Screen.Height;
        Camera.ViewportRect = UIManager.instance!.uiCamera.ViewportRect;
        // A tall window shows more of the map above and below, instead of less at the sides.
        CameraManager.instance.WidenLens(Math.Clamp(UiUtils.screenHeight / DesignHeight, 1, MostWidening));
        OnScaleChanged(CameraManager.instance.GetCurrentScale(), Lod, Lod);
    }

    private static void SetAwake(bool isAwake)
    {
        // The camera stays enabled while the map is hidden, because it also clears the screen behind the interface. It then clears
        // all of it, as the window may be resized meanwhile.
        Camera.CullingMask = isAwake ? _cullingMask : 0;
        Camera.ViewportRect = isAwake ? UIManager.instance!.uiCamera.ViewportRect : new Rect(0, 0, 1, 1);
        _tick.active = CameraManager.instance.IsRunning = isAwake;
        TouchManager.instance.SetTempDisabled(!isAwake);
        if (isAwake) CameraManager.instance.AddTouchGestures();
        else CameraManager.instance.RemoveTouchGestures();
    }

    private static void OnScaleChanged(float scale, int lastLod, int lod)
    {
        Scale = scale;
        Lod = lod;
        float distance = Camera.Transform.LocalPosition.Length();
        UnitsPerPixel = 2 * distance * MathF.Tan(Camera.FieldOfView * MathF.PI / 360) / UiUtils.screenHeight;
        bool wasInCity = SelfCityDataBrdige.isInCity;
        SelfCityDataBrdige.isInCity = lod == CameraRunTime.IN_CITY_LOD;
        if (SelfCityDataBrdige.isInCity != wasInCity && lastLod >= 0 && _tick.active) MapDissolve.Begin();
        if (lod != lastLod) MapManager.instance.UpdateLod(lastLod, lod);
        MapManager.instance.UpdateCameraDistance(scale, lod);
        foreach (var hall in CityHotfixUtils.scalingCities) hall.UpdateViewDistance(scale, lod);
        _isViewportStale = true;
        ScaleChanged?.Invoke();
    }

    private static void Tick()
    {
        // The size is polled because the window outlives the scripts: a listener on its event would remain after a restart.
        if (Screen.Width != _fittedWidth || Screen.Height != _fittedHeight) FitToWindow();
        var lookedAt = CameraManager.instance.GetCameraPosition();
        if (_isViewportStale || Vector3.DistanceSquared(lookedAt, _lookedAt) > _slackSquared)
        {
            _lookedAt = lookedAt;
            _isViewportStale = false;
            UpdateViewport();
        }
        MapManager.instance.Update();
    }

    // Because of the perspective, the upper edge of the screen shows the widest part of the map. The quadtree's x axis is the
    // negated x axis of the world.
    private static void UpdateViewport()
    {
        var pixels = Camera.PixelRect;
        var left = Under(new Vector2(pixels.XMin, pixels.YMax));
        var right = Under(new Vector2(pixels.XMax, pixels.YMax));
        float bottom = Under(pixels.Position).Y, margin = MathF.Max(LeastMargin, (left.Y - bottom) * MarginOfHeight);
        _slackSquared = margin * margin / 9;
        var bounds = Rect.FromSides(-left.X - margin, bottom - margin, -right.X + margin, left.Y + margin);
        int firstX = (int)MathF.Floor(bounds.XMin), firstY = (int)MathF.Floor(bounds.YMin);
        var grids = new RectInt(MapUtils.userMapCityX + firstX, MapUtils.userMapCityY + firstY,
            (int)MathF.Ceiling(bounds.XMax) - firstX, (int)MathF.Ceiling(bounds.YMax) - firstY);
        MapManager.instance.UpdateViewport(grids, bounds, Scale, Lod);
    }
}
