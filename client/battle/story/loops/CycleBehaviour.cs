using System.Collections.Generic;
using Cinderhold.Engine;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>
/// Repeats the first part of its table until the end of a dialogue selects another one or none. Its time is relative to the start
/// of its clip, so the clip must be at the start of the timeline.
/// </summary>
public class CycleBehaviour : PlayableBehavior
{
    public List<CircleData> circleDatas = [];

    private readonly Dictionary<string, CircleData> circleDataDic = [];
    private TimelineDirector? director;
    private bool init;
    private float timer;
    private string curMarker = "";

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (init) return;
        init = true;
        foreach (var circle in circleDatas) circleDataDic[circle.marker] = circle;
        if (circleDatas.Count > 0) curMarker = circleDatas[0].marker;
        director = playable.Graph.Resolver as TimelineDirector;
        View.Instance.RegisterObserver(TimelineNotifications.Loop, new Observer(ExecuteCommand, this));
    }

    public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
    {
        if (curMarker == "") return;
        timer += frame.DeltaTime;
        if (director != null && timer >= circleDataDic[curMarker].end) director.Time = timer = circleDataDic[curMarker].start;
    }

    public override void OnPlayableDestroy(Playable playable) => View.Instance.RemoveObserver(TimelineNotifications.Loop, this);

    public void ExecuteCommand(INotification note)
    {
        if (note.Body as object[] is not [string marker, bool jump, Playable sender]) return;
        director = sender.Graph.Resolver as TimelineDirector;
        curMarker = "";
        if (!circleDataDic.TryGetValue(marker, out var circle)) return;
        curMarker = marker;
        if (!jump) return;
        if (director == null) Log.Error("ExecuteCommand->director == null");
        else director.Time = timer = circle.start;
    }
}
