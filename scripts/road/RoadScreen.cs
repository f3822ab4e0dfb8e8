using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>The road along the wall: one tall picture with a stop for each level of the campaign, and the player's coins.</summary>
public sealed class RoadScreen : GameScreen
{
    /// <summary>
    /// The number of extra stretches before the first stop and after the last one, which fill the view at the widest zoom.
    /// </summary>
    private const int SpareStretches = 3;
    private const float KeeperAside = 180, KeeperBelow = 76, ViewAside = 40;

    private readonly List<RoadStretch> _stretches = [];
    private readonly List<RoadStop> _stops = [];
    private readonly RoadCamera _camera;
    private readonly Widget _glow, _fill;
    private readonly Transform _keeper;
    private readonly float _originY;
    private readonly int _fullWidth;
    private int _won = -1;

    /// <param name="chosen">Called with the index of the clicked stop, even if the stop is locked.</param>
    public RoadScreen(int stopCount, Action<int> chosen) : base("UI/Road/RoadScreen", UIManager.instance!.underUILayer!)
    {
        _glow = Part<Widget>("glow");
        _fill = Part<Widget>("fill");
        _fullWidth = _fill.width;
        _keeper = Part("keeper").Transform;

        var picture = Part<Panel>("picture");
        float first = RoadStretch.PlaceOf(0).Y, last = RoadStretch.PlaceOf(stopCount - 1).Y;
        _originY = -(first + last) / 2;
        for (int i = -SpareStretches; i <= (stopCount - 1) / RoadStretch.Stops + SpareStretches; i++)
            _stretches.Add(new RoadStretch(picture, i, _originY));
        for (int i = 0; i < stopCount; i++)
        {
            int index = i;
            _stops.Add(new RoadStop(picture, i, i == stopCount - 1, PlaceOf(i), () => chosen(index)));
        }

        OnClick("purse", () => Toast.Say("road_coins"));
        _camera = new RoadCamera(Part("moved").Transform, picture.Transform, Part("ground"), last - first);
        _camera.Open();
        Refresh();
        _camera.JumpTo(ViewOfPlayer);
        PlayerModel.Changed += Refresh;
        EveryFrame(Animate);
    }

    private Vector2 ViewOfPlayer => new(ViewAside, PlaceOf(Math.Min(_won, _stops.Count - 1)).Y);

    /// <summary>
    /// Shows or hides the road. It is hidden in battles: they move all screens out of view, but this one is so tall that it would
    /// still be seen.
    /// </summary>
    public void SetShown(bool shown)
    {
        Root.SetActive(shown);
        if (shown) _camera.Open();
        else _camera.Close();
    }

    protected override void OnClosed()
    {
        PlayerModel.Changed -= Refresh;
        _camera.Dispose();
        foreach (var stretch in _stretches) stretch.Close();
        foreach (var stop in _stops) stop.Close();
    }

    private Vector2 PlaceOf(int stop) => RoadStretch.PlaceOf(stop) + new Vector2(0, _originY);

    private void Refresh()
    {
        Part<Label>("coins").text = TownCounters.Format(PlayerModel.State.Coins);
        int won = Math.Min(PlayerModel.State.LevelsWon, _stops.Count);
        if (won == _won) return;
        _won = won;
        foreach (var stretch in _stretches) stretch.Show(won, _stops.Count);
        foreach (var stop in _stops) stop.Show(won);
        Part<Label>("progress").text = $"{won} / {_stops.Count}";
        _fill.SceneObject.SetActive(won > 0);
        _fill.width = Math.Max(_fill.height, _fullWidth * won / _stops.Count);

        int here = Math.Min(won, _stops.Count - 1);
        Part("here").Transform.LocalPosition = new Vector3(PlaceOf(here), 0);
        Part<Label>("fight").text = Language.GetContent(won < _stops.Count ? "road_fight" : "road_free");
        // The keeper's figure stands on the side of the road that is free of the wall and the stops.
        _keeper.LocalPosition = new Vector3(here % RoadStretch.Stops == 0 ? -KeeperAside : KeeperAside, -KeeperBelow, 0);
        _camera.GlideTo(ViewOfPlayer);
    }

    private void Animate()
    {
        _camera.Follow(ViewOfPlayer.Y);
        float breath = MathF.Sin((float)Time.Now * 2);
        _glow.alpha = 0.75f + 0.15f * breath;
        _keeper.LocalScale = new Vector3(1, 1 + 0.015f * breath, 1);
    }
}
