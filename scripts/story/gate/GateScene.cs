using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// The opening's scene in front of the gate, with its timelines, buttons and army. It has its own stage and camera, because the
/// gate on the map is small and faces away from the dead. Fog covers the screen while the view changes between the map and the
/// stage.
/// </summary>
public sealed class GateScene : GameScreen
{
    private const float PixelsPerUnit = 100, SecondsToClear = 0.8f;

    // Names that the timelines use: two events, a section of the battle's loop track, and a name that no section has, which ends
    // the loop.
    private const string GateOpen = "gate-open", Answered = "answered", Volleys = "volleys", NoLoop = "over";
    private const string Battle = "battle";

    private readonly SceneObject _ui;
    private readonly Camera _camera;
    private readonly GateArmy _army;
    private readonly Action<TimelineDirector> _onStopped;
    private TimelineDirector? _director;
    private Action? _over;
    private bool _isCovered;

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
        Listen(TimelineNotifications.PauseForDialog, _ => _director?.Pause());
        Listen(TimelineNotifications.ResumeAfterDialog, _ => _director?.Resume());
        Listen(TimelineNotifications.ButtonPressed, _ => OnButton());
        Listen(CityWallHelper.Opened, _ => OnGateOpened());
        EveryFrame(Update);
        Listen("OnReloadGame", _ => Close());
    }

    /// <summary>Plays a timeline. Returns false if it does not exist.</summary>
    public bool Play(string timeline, Action over)
    {
        var director = Root.Transform.Find(timeline)?.GetComponent<TimelineDirector>();
        if (director == null || director.Duration <= 0) return false;
        _director = director;
        _over = over;
        if (timeline == Battle)
        {
            // A player who returns to the battle must see the dead in place and the gate open.
            _army.LineUpDead();
            CityWallHelper.CityWallDoorChange(1);
        }
        EventConvertorUtil.AddTimelineDirectorStopped(director, _onStopped);
        director.Play();
        _isCovered = MapCurtain.IsClosed;
        if (!_isCovered) return true;
        // The timeline shows its first picture until the player can see it.
        director.Evaluate();
        director.Pause();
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
        ClearVeil();
        _ui.SetActive(false);
        _ui.Destroy();
    }

    private static void Send(string notification, string body) => ApplicationFacade.instance.SendNotification(notification, body);

    /// <summary>The fog stays after the scene is closed, and fades out over the next one.</summary>
    private void ClearVeil()
    {
        var veil = Part<TextureWidget>("veil");
        var layer = UIManager.instance!.uiLayer;
        veil.Transform.SetParent(layer.Transform, false);
        veil.SetAnchor(layer.SceneObject, 0, 0, 0, 0);
        veil.color = veil.color with { A = 1 };
        veil.TweenColor(veil.color with { A = 0 }, SecondsToClear).WithLink(veil.SceneObject).OnComplete(() => veil.SceneObject.Destroy());
    }

    private void Update()
    {
        _camera.ViewportRect = UIManager.instance!.uiCamera.ViewportRect;
        _camera.OrthographicSize = UiUtils.screenHeight / PixelsPerUnit / 2;
        _army.Update();
        if (_isCovered && !MapCurtain.IsClosed)
        {
            _isCovered = false;
            _director?.Resume();
        }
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
}
