using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using PointerEvent = Cinderhold.Touches.PointerEvent;

/// <summary>Handles the player's taps in the town: selects a building, clears an obstacle, or places a building.</summary>
public sealed class TownHand : IDisposable
{
    private const float ShakeSeconds = 0.3f;

    private readonly TownCamera _camera;
    private readonly Action _leaveEscape;
    private Selection? _selection;
    private Placing? _placing;

    public TownHand(TownCamera camera)
    {
        _camera = camera;
        PopupMenuFacade.SetImpl(new PlotMenus(new PlotMenu(this)));
        TouchManager.instance.onClick += OnTap;
        MapView.ScaleChanged += Deselect;
        _leaveEscape = EscapeKey.Add(LetGo);
    }

    /// <summary>Raised with true when the placing of a building begins, and with false when it ends.</summary>
    public static event Action<bool>? PlacingToggled;

    public bool HasMenu => _selection != null;

    /// <summary>The group of the building that is being placed; null if there is none.</summary>
    public string? Placed => _placing?.Group;

    /// <summary>Whether a building is being placed that may not stand where it is.</summary>
    public bool IsOnBadGround => _placing is { MayStand: false };

    /// <summary>Does what a tap on a plot does.</summary>
    public void Use(TownPlot plot)
    {
        if (_placing != null) return;
        if (plot is CoverPlot { IsRuin: false } scrap) Clear(scrap);
        else Select(plot);
    }

    /// <summary>Opens the menu of a building or a ruin.</summary>
    public void Select(TownPlot plot)
    {
        LetGo();
        if (plot.Entity == null) return;
        _selection = new Selection(plot, Deselect);
        _camera.MakeRoomAround(plot.Middle, _selection.Radius);
    }

    /// <summary>Starts to place a new building, at a free place.</summary>
    public void Place(string group)
    {
        LetGo();
        var middle = TownGrid.FromWorld(CameraManager.instance.GetCameraPosition());
        Begin(Placing.OfNew(group, Placing.FindRoom(group, middle)));
    }

    public void Move(BuildingPlot building)
    {
        LetGo();
        if (building.Entity != null) Begin(Placing.OfMoved(building));
    }

    /// <summary>Closes the menu and cancels placing. Returns false if neither was active.</summary>
    public bool LetGo()
    {
        bool wasHolding = _selection != null || _placing != null;
        Deselect();
        if (_placing != null)
        {
            _placing.Dispose();
            _placing = null;
            PlacingToggled?.Invoke(false);
        }
        return wasHolding;
    }

    public void Dispose()
    {
        LetGo();
        TouchManager.instance.onClick -= OnTap;
        MapView.ScaleChanged -= Deselect;
        _leaveEscape();
    }

    private void Deselect()
    {
        var selection = _selection;
        _selection = null;
        selection?.Dispose();
    }

    private void Begin(Placing placing)
    {
        _placing = placing;
        PlacingToggled?.Invoke(true);
        _camera.MakeRoomAround(placing.Middle);
        placing.LeftAway = () => _camera.MakeRoomAround(placing.Middle);
        placing.Ended = next =>
        {
            LetGo();
            if (next != null) Begin(next);
        };
    }

    private void OnTap(PointerEvent pointer)
    {
        if (_camera.IsArriving || !MapView.Camera.PixelRect.Contains(pointer.position)) return;
        if (_placing != null)
        {
            _placing.OnTap(pointer.position);
            return;
        }

        if (TownState.Current!.Guide.TakeTap()) return;
        var plot = TownPlots.Pick(TownGrid.Under(pointer.position));
        bool isOurs = plot != null && TownModel.Rules.IsWon(plot.Land.x, plot.Land.y);
        if (_selection == null && TownLand.Current!.IsNextAreaUnder(pointer.position, isOurs)) AreaWindow.Show();
        else if (plot == null || plot == _selection?.Plot) Deselect();
        else Use(plot);
    }

    private void Clear(CoverPlot scrap)
    {
        Deselect();
        if (scrap.IsBeingCleared) return;
        if (TownModel.Rules.WhyNotClear(scrap.Cover) is { } reason)
        {
            Toast.Say(reason);
            return;
        }

        scrap.IsBeingCleared = true;
        var place = scrap.Middle;
        AudioFacade.PlayOnce("town_work");
        scrap.Entity?.MainComponent?.PlayShake(ShakeSeconds, new Vector3(0.0015f, 0.0015f, 0));
        Timers.Start(() => TownModel.Clear(scrap.Cover.Id, isDone =>
        {
            scrap.IsBeingCleared = false;
            if (isDone) GoodsFlight.Start(scrap.Cover.Reward, place);
        }), ShakeSeconds);
    }
}
