using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The field before the gate with its timelines, its buttons and its army. Shots fly some units a second and the whole town is
/// less than one unit wide, so the field has a camera of its own, which is kept in step with the map's.
/// </summary>
public sealed class GateScene : GameScreen
{
    private const float MapUnitsPerFieldUnit = 0.0185f;

    // The names that the timelines know: two events, a stretch of the battle's loop track, and a name that no stretch has.
    private const string GateOpen = "gate-open", Answered = "answered", Volleys = "volleys", NoLoop = "over";
    private const string Battle = "battle";

    private readonly SceneObject _ui;
    private readonly Camera _camera;
    private readonly GateArmy _army;
    private readonly Action<TimelineDirector> _onStopped;
    private Transform? _gate;
    private TimelineDirector? _director;
    private Action? _over;

    public GateScene(SceneObject root) : base(root)
    {
        _camera = Part<Camera>("camera");
        _army = new GateArmy(Part("field").Transform);
        _onStopped = OnStopped;
        _ui = Part("ui");
        _ui.Name = "GateScreen";
        var layer = UIManager.instance!.uiLayer;
        _ui.Transform.SetParent(layer.Transform, false);
        Part<Panel>("ui").SetAnchor(layer.SceneObject, 0, 0, 0, 0);

        OnClick("skip", Opening.SkipGate);
        OnEscape(Opening.SkipGate);
        Listen(TimelineNotifications.PauseForDialog, _ => _director?.Pause());
        Listen(TimelineNotifications.ResumeAfterDialog, _ => _director?.Resume());
        Listen(TimelineNotifications.ButtonPressed, _ => OnButton());
        Listen(CityWallHelper.Opened, _ => OnGateOpened());
        EveryFrame(Update);
        var frames = RunTimer.Instance!;
        frames.OnLateUpdate += FollowMap;
        UntilClosed(() => frames.OnLateUpdate -= FollowMap);
        Listen("OnReloadGame", _ => Close());
    }

    /// <summary>False when there is no such timeline.</summary>
    public bool Play(string timeline, Action over)
    {
        var director = Root.Transform.Find(timeline)?.GetComponent<TimelineDirector>();
        if (director == null || director.Duration <= 0) return false;
        _director = director;
        _over = over;
        if (timeline == Battle) _army.LineUpDead();
        EventConvertorUtil.AddTimelineDirectorStopped(director, _onStopped);
        director.Play();
        return true;
    }

    public void Stop()
    {
        if (_director == null) return;
        EventConvertorUtil.RemoveTimelineDirectorStopped(_director, _onStopped);
        _director.Stop();
        _director = null;
        TimelineDialogFactory.ClearDialog();
    }

    protected override void OnClosed()
    {
        Stop();
        _army.Dispose();
        _ui.SetActive(false);
        _ui.Destroy();
    }

    private static void Send(string notification, string body) => ApplicationFacade.instance.SendNotification(notification, body);

    private void Update()
    {
        _army.Update();
        if (_army.IsComplete || _director == null) return;
        Log.Warning($"the timeline '{_director.Name}' ends early: the army lacks a unit");
        OnStopped(_director);
    }

    private void OnStopped(TimelineDirector director)
    {
        Stop();
        _over!();
    }

    private void OnGateOpened()
    {
        Send(TimelineNotifications.CycleFrame, GateOpen);
        _army.MarchOut();
    }

    private void OnButton()
    {
        if (_director?.Name != Battle)
        {
            Send(TimelineNotifications.CycleFrame, Answered);
            return;
        }
        Send(TimelineNotifications.Loop, Volleys);
        _army.Fight(() => Send(TimelineNotifications.Loop, NoLoop));
    }

    private void FollowMap()
    {
        if (_gate == null)
        {
            // The wall is shown once the timeline has brought the camera near. A player who comes back to the battle finds the gate open.
            _gate = CityWallHelper.Gate;
            if (_gate == null) return;
            if (_director?.Name == Battle) CityWallHelper.CityWallDoorChange(1);
        }
        var map = MapView.Camera;
        float height = MapView.UnitsPerPixel * UiUtils.screenHeight / MapUnitsPerFieldUnit;
        var gate = map.WorldToViewport(_gate.Position);
        _camera.ViewportRect = map.ViewportRect;
        _camera.OrthographicSize = height / 2;
        _camera.Transform.Position = new Vector3((0.5f - gate.X) * height * map.Aspect, (0.5f - gate.Y) * height, _camera.Transform.Position.Z);
    }
}
