using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using PointerEvent = Cinderhold.Touches.PointerEvent;

/// <summary>The state in which the player sees the world around the town.</summary>
public sealed class WorldState(Vector2Int? goal = null) : GameState(StateKind.World, "music_town")
{
    /// <summary>
    /// The camera's scale after its arrival, and the size of a pixel on the map at that scale and at the one where the town's view
    /// ends.
    /// </summary>
    public const float HomeScale = 50, UnitsPerPixelAtHome = 0.0104f, UnitsPerPixelAtTakeOver = 0.0004f;

    private const float FlightStep = 0.14f, RiseStep = 0.07f, RiseOfLeg = 3;

    // The room below the middle of a grid, in pixels of the interface: for the ground, and for a town with its name or a horde.
    private const float RoomForGround = 70, RoomForNeighbor = 190;

    private PlaceCard _card = null!;
    private Raid? _raid;
    private bool _isArriving;

    public override bool IsBusy => _isArriving || _raid is { IsApproaching: true };

    private static Vector2Int Home => new(MapUtils.selfCityX, MapUtils.selfCityY);

    /// <summary>Opens the world, as a click on its tab does.</summary>
    public static void GoOut() => States.Go(new WorldState());

    /// <summary>Shows a grid of the world and its card, from any state.</summary>
    public static void Show(int x, int y)
    {
        int last = MapPlaceConfig.mapBlockGridWidth - 1;
        var grid = new Vector2Int(Math.Clamp(x, 0, last), Math.Clamp(y, 0, last));
        if (States.Current is not WorldState world) States.Go(new WorldState(grid));
        else if (!world.IsBusy) world.FlyTo(grid, () => world.ShowCard(grid));
    }

    public override void Enter(GameState? previous)
    {
        TownState.OpenMap();
        WorldMap.Neighbors.TakeOwnTown();
        Own(new TownCounters());
        Own(new WorldScreen(() => FlyTo(Home, null)));
        Own(new ProfileButton());
        _card = Own(new PlaceCard(Attack));
        TouchManager.instance.onClick += OnTap;
        TouchManager.instance.onDragStart += OnDragStart;
        if (previous is not { IsOnMap: true })
        {
            CameraManager.instance.ChangeCameraScale(HomeScale);
            CameraManager.instance.MoveCameraQuickToPosition(WorldMap.PlaceOf((goal ?? Home).X, (goal ?? Home).Y));
        }

        _isArriving = true;
        Rise();
    }

    public override void Leave(GameState? next)
    {
        TouchManager.instance.onClick -= OnTap;
        TouchManager.instance.onDragStart -= OnDragStart;
        _raid?.Dispose();

        // The camera is paused outside the map and would continue this flight in the town.
        CameraManager.instance.CancelMove();
    }

    // The camera's scale grows by equal steps, and the first would already skip the whole town. So the flight is divided into
    // parts, each of which triples the scale.
    private void Rise()
    {
        float next = MapView.Scale * RiseOfLeg;
        if (next < HomeScale / 2)
        {
            CameraManager.instance.MoveCameraScaleTo(next, RiseStep, (_, _) =>
            {
                if (States.Current == this) Rise();
            });
            return;
        }
        FlyTo(goal ?? Home, () =>
        {
            _isArriving = false;
            if (goal is { } grid) ShowCard(grid);
        });
    }

    private void FlyTo(Vector2Int grid, Action? arrived)
    {
        if (_isArriving && arrived == null) return;
        _card.Hide();
        float step = _isArriving && grid == Home ? RiseStep : FlightStep;
        var place = WorldMap.PlaceOf(grid.X, grid.Y);
        CameraManager.instance.MoveCameraToPositionWithScale(place, HomeScale, step, (_, _) => arrived?.Invoke());
    }

    // The callback is also called when the state is left during the flight; the card is closed then.
    private void ShowCard(Vector2Int grid)
    {
        if (!_card.IsClosed) _card.Show(grid);
    }

    private void OnTap(PointerEvent tap)
    {
        if (tap.isOverGui || IsBusy || WorldTaps.GridMeantBy(tap.position) is not { } grid) return;
        _card.Show(grid);
        MakeRoomAbove(grid);
    }

    // Moves the view up if the card covers the grid that it describes.
    private static void MakeRoomAbove(Vector2Int grid)
    {
        var place = WorldMap.PlaceOf(grid.X, grid.Y);
        var seen = MapView.Camera.WorldToViewport(place).XY();
        bool isGround = WorldMap.Neighbors.TownAt(grid.X, grid.Y) == null && WorldMap.Neighbors.HordeAt(grid.X, grid.Y) == null;
        float lowest = (PlaceCard.Top + (isGround ? RoomForGround : RoomForNeighbor)) / UiUtils.screenHeight;
        if (seen.Y >= lowest) return;
        CameraManager.instance.MoveCameraToPosition(MapView.CameraFor(place, new Vector2(seen.X, lowest)), FlightStep, null);
    }

    private void OnDragStart(PointerEvent drag)
    {
        if (!drag.isOverGui) _card.Hide();
    }

    private void Attack(WorldHorde horde)
    {
        _raid?.Dispose();
        _raid = new Raid(horde);
        // The soldiers could not be seen from far away, so the camera moves closer.
        float scale = MathF.Min(MapView.Scale, HomeScale);
        CameraManager.instance.MoveCameraToPositionWithScale(WorldMap.PlaceOf(horde.X, horde.Y), scale, FlightStep, null);
    }
}
