using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Shows the land of the player's town and updates it with the model. It stays loaded, and is visible while the camera is close
/// enough. The figures on it are animated only while the player is in the town.
/// </summary>
public sealed class TownLand
{
    private readonly TownScenery _scenery = new();
    private TownLife? _life;
    private int _areasShown;
    private double _revealedAt = double.MinValue;
    private bool _isGateOpen;

    public TownLand()
    {
        Current = this;
        DayAndNight.Begin();
        ShowAreas();
        LeaveGateOpen();
        PlayerModel.Changed += LeaveGateOpen;
        TownModel.Changed += Refresh;
        MapView.ScaleChanged += Refresh;
        _ = new Listener(States.Changed, _ => Refresh());
    }

    public static TownLand? Current { get; private set; }

    /// <summary>Whether the fog of an area that was just won is burning away.</summary>
    public bool IsRevealing => Time.Now < _revealedAt + TownFog.BurnSeconds;

    /// <summary>The view of the next area; null if all areas are won.</summary>
    public NextAreaView? Next => _scenery.Next;

    /// <summary>Returns whether a point of the screen shows the next area or its marker.</summary>
    /// <param name="isGroundHidden">Whether a building covers the ground at this point.</param>
    public bool IsNextAreaUnder(Vector2 screen, bool isGroundHidden) => _scenery.Next is { } next
        && (next.IsMarkerUnder(screen) || !isGroundHidden && AreaSet.Under(TownGrid.Under(screen)) == next.Area);

    private void Refresh()
    {
        bool isClose = MapView.Lod == CameraRunTime.IN_CITY_LOD, isWatched = isClose && States.Current is TownState;
        _scenery.Root.SceneObject.SetActive(isClose);
        // An area is won during its battle, but the fog stays until the player is back in the town and can see it burn away.
        bool isRevealed = isWatched && _areasShown != TownModel.Town.AreasWon;
        if (isRevealed) Reveal();
        _scenery.Next?.FitMarker(MapView.UnitsPerPixel);
        // The view of the next area is hidden in the opening's scene, because the army marches over that area.
        _scenery.Next?.SetShown(States.Current is not GateState);

        if (isRevealed || !isWatched)
        {
            _life?.Dispose();
            _life = null;
        }
        if (isWatched) _life ??= new TownLife(_scenery, isRevealed);
    }

    private void Reveal()
    {
        if (_scenery.Next is { } won)
        {
            var place = AreaSet.Place(won.Area);
            var reward = TownModel.Rules.Tables.Areas[_areasShown].Reward;
            TownState.Current!.Camera.FlyBeside(place, () => GoodsFlight.Start(reward, place));
            _revealedAt = Time.Now;
            var meta = InnermapMeta.Get(won.Area.ToString())!;
            // The Herald tells of a fallen boss at the same moment, and a toast would cover his banner.
            if (!AreaBattle.HasBoss(meta)) Toast.Say("area_won", Language.GetContent(meta.title)!);
        }
        ShowAreas();
    }

    // The last conversation of the story ends with the words that the gate stays open.
    private void LeaveGateOpen()
    {
        if (_isGateOpen || _scenery.Next != null || !AreaTalk.IsHeard(TownModel.Rules.Tables.Areas[_areasShown - 1].Id)) return;
        _isGateOpen = true;
        _scenery.Wall.OpenGate();
        var gate = _scenery.Wall.Gate!.Middle;
        // The town's camera does not exist yet when the map opens. The gate is then open from the start, and is not pointed out again.
        if (TownState.Current is { Camera: { } camera }) camera.FlyTo(TownGrid.ToWorld(gate.X, gate.Y));
    }

    private void ShowAreas()
    {
        var rules = TownModel.Rules;
        _areasShown = TownModel.Town.AreasWon;
        ulong won = 0;
        for (int i = 0; i < _areasShown; i++) won |= AreaSet.Of(rules.Tables.Areas[i].Id);
        SelfCityDataBrdige.lastUnlockArea = InnermapMeta.Get(rules.Tables.Areas[_areasShown - 1].Id.ToString());
        int next = rules.NextArea?.Id ?? AreaSet.None;
        _scenery.Show(won, next, next == AreaSet.None ? 0 : AreaWindow.GuardsOf(next).level);
    }
}
