using System.Collections;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The timeline above the board. It introduces the battle, reacts to its events and shows its end.
public partial class ZEraseKingBattleView
{
    private const string FinishGuide = "Finish_Mini_Guide";

    public TimelineRevMsg? timelineMsg;
    public Transform timelineParent = null!;

    /// <summary>The parent of the effects that fly through the scene.</summary>
    [Authored] private SceneObject? _effectobject;

    private readonly WaitSeconds _seconds = new(0.3f);
    private SceneObject? _currentTimelineobj;
    private Transform? timeline_BG;
    private TimelineRevMsg? _bgTimeline;

    /// <summary>Called when the battle is won or lost. The timeline plays to its end, and then the screen closes.</summary>
    public override void OnTargetComplete()
    {
        ParseEvent(SmallPuzzleEvent.Success, (_runtime.currentPage + 1).ToString());
        StartRoutine(GameOver());
    }

    public override void OnClose()
    {
        ApplicationFacade.instance.SendNotification("OnMapLodChange");
        ApplicationFacade.instance.SendNotification(FinishGuide);
        MatchManager.Instance!.ExitGame(true);
        SceneObject.Destroy();
    }

    public void ParseEvent(int type, string? args) => Story.ParseEvent(type, args, behaviour =>
    {
        if (behaviour.Split('|') is [var effect, var param, ..]) PlayEffect(effect, param);
        else PlayTimeline(behaviour);
    });

    /// <param name="clipdata">The index of the loop with which the timeline continues.</param>
    public void PlayTimeline(string clipdata)
    {
        if (timelineMsg == null) return;
        if (int.TryParse(clipdata, NumberStyles.None, CultureInfo.InvariantCulture, out int index)) timelineMsg.Next(index);
        else OutputLogger.Error($"{timelineMsg.SceneObject.Name}: expected the index of a loop, got '{clipdata}'");
    }

    public void PlayEffect(string name, string? param) =>
        _effectobject = timelineMsg != null ? timelineMsg.PlayEffect(name, _effectobject) : null;

    /// <summary>Loads the level's timeline. The IDs of the level's events are also used as the IDs of actions here.</summary>
    public void GetCurrentTimeline()
    {
        foreach (int id in Story.CurrentMiniLevel_XQBMeta()?.eventList ?? [])
            if (PuzzleMiniBehaviour_XQBMeta.GetMeta(id) is { type: SmallPuzzleStoryControl.TimelineBehaviour } behaviour)
                LoadTimeline(behaviour.param1 ?? "");
    }

    public void LoadTimeline(string path)
    {
        const string withoutIntro = "timeline_1_01";
        const double introSeconds = 3;
        if (_currentTimelineobj != null && _currentTimelineobj.Name == path) return;
        if (ResourceFacade.instance.LoadTemplate($"Timeline/{path}", false) is not { } timeline)
        {
            OutputLogger.Error($"there is no timeline '{path}': the battle goes on without its story");
            return;
        }
        timeline.Transform.SetParent(timelineParent, keepWorldPlacement: false);
        timeline.Transform.LocalScale = Vector3.One;
        timeline.Transform.LocalPosition = Vector3.Zero;
        timeline.Name = path;
        _currentTimelineobj = timeline;
        timelineMsg = timeline.GetComponent<TimelineRevMsg>();
        if (path.Contains(withoutIntro) && timeline.GetComponent<TimelineDirector>() is { } director) director.Time = introSeconds;
    }

    /// <summary>Removes the input mask as soon as the timeline is in its loop.</summary>
    public IEnumerator OnEnablePuzzle()
    {
        var pause = new WaitSeconds(0.1f);
        do yield return pause;
        while (timelineMsg != null && !timelineMsg.IsInLoopClip());
        ShowMask(false);
    }

    public IEnumerator StartGuide()
    {
        yield return new WaitSeconds(1);
    }

    protected void OnFrame()
    {
        if (_bgTimeline == null) return;
        if (timelineMsg != null && timelineMsg.bgStop) _bgTimeline.Stop();
        else _bgTimeline.Play();
    }

    private void FindTimelines()
    {
        if (timelineMsg == null) timelineMsg = timelineParent.GetComponentInChildren<TimelineRevMsg>();
        timeline_BG = Transform.Find("timeline_BG");
        if (timeline_BG != null) _bgTimeline = timeline_BG.GetComponent<TimelineRevMsg>();
    }

    private IEnumerator FinishGuideSoon()
    {
        if (_runtime.IsInMainPage) yield break;
        yield return _seconds;
        ApplicationFacade.instance.SendNotification(FinishGuide);
    }

    /// <summary>
    /// Whether the timeline has ended. A timeline that is short, stopped or missing also counts as ended, since the player must be
    /// able to leave the battle.
    /// </summary>
    private bool HasStoryEnded() => timelineMsg == null || timelineMsg.IsEndTime() || !timelineMsg.Playing()
        || timelineMsg.director is { } director && director.Time >= director.Duration;

    private IEnumerator GameOver()
    {
        // Without a timeline, this method is called while the rules are still handling a step.
        if (timelineMsg == null) yield return _seconds;
        while (!HasStoryEnded()) yield return _seconds;

        var uiCamera = WidgetInput.EventCamera;
        if (UIContainer.mainCamera is { } world && world != null) world.Enabled = false;
        if (uiCamera != null) uiCamera.Enabled = false;
        try
        {
            OnClose();
        }
        finally
        {
            // Leaving the battle only enables the camera of the world again.
            if (uiCamera != null) uiCamera.Enabled = true;
        }
    }
}
