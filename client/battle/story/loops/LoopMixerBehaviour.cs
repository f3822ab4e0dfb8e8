/*
 * Keeps the timeline inside one marked range. The first OnPlay builds the table of ranges and
 * selects the first one, and ProcessFrame jumps back whenever the timer reaches the end of the
 * selected range. ExecuteCommand selects another range or leaves curMarker empty, which lets the
 * timeline run on.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Repeats the first part of a <see cref="LoopTrack"/> until a notification selects another one or none.</summary>
public class LoopMixerBehaviour : PlayableBehavior
{
    public record LoopData(string marker, float start, float end);

    [NotAuthored] public List<TimelineClip> clips = [];

    private readonly Dictionary<string, LoopData> loopDataMap = [];
    private TimelineDirector? director;
    /// <summary>
    /// Sums frame times instead of reading the director's time, so each jump must set both.
    /// </summary>
    private float timer;
    private string curMarker = "";
    private bool init;

    public override void OnPlay(Playable playable, PlayableFrame frame)
    {
        if (init) return;
        init = true;
        director = playable.Graph.Resolver as TimelineDirector;
        View.Instance.RegisterObserver(TimelineNotifications.Loop, new Observer(ExecuteCommand, this));
        for (int i = 0; i < playable.InputCount; i++)
        {
            string marker = ((LoopBehaviour)playable.GetInput(i).Behavior).marker.ToLowerInvariant();
            // The marker comes from input i and the times from clips[i], so both must have the
            // same order. A repeated marker keeps the later range.
            loopDataMap[marker] = new LoopData(marker, (float)clips[i].Start, (float)clips[i].End);
            if (i == 0) curMarker = marker;
        }
    }

    public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
    {
        if (curMarker == "") return;
        timer += frame.DeltaTime;
        // With a range from 2 to 5, reaching 5 sets both times back to 2.
        if (director != null && timer >= loopDataMap[curMarker].end) director.Time = timer = loopDataMap[curMarker].start;
    }

    public override void OnPlayableDestroy(Playable playable) => View.Instance.RemoveObserver(TimelineNotifications.Loop, this);

    /// <summary>Markers are stored in lower case, and the comparison is case-sensitive.</summary>
    public void ExecuteCommand(INotification note)
    {
        if (note.Body is not string marker) return;
        curMarker = "";
        if (director == null || !loopDataMap.TryGetValue(marker, out var loop)) return;
        curMarker = marker;
        director.Time = timer = loop.start;
    }
}
