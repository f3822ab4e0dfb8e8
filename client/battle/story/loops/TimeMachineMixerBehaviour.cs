/*
 * Checks the weighted clips in each frame and moves or pauses the director for those whose
 * condition is met. ConditionMet reads markerBlocks, which ExecuteCommand fills from CycleFrame
 * notifications, so a clip with the Event condition stops acting once its marker's name has
 * arrived. The jump times come from markerClips, which this class only reads.
 */
using System.Collections.Generic;
using Cinderhold.Engine;
using Ketch.Core;
using Ketch.Interfaces;
using Ketch.Patterns;

namespace Cinderhold;

/// <summary>Performs the jumps and pauses of a <see cref="TimeMachineTrack"/>.</summary>
public class TimeMachineMixerBehaviour : PlayableBehavior
{
    /// <summary>The times of the markers.</summary>
    [NotAuthored] public readonly Dictionary<string, double> markerClips = [];

    /// <summary>The markers whose events were received.</summary>
    [NotAuthored] public readonly Dictionary<string, bool> markerBlocks = [];

    private TimelineDirector? director;

    public override void OnPlayableCreate(Playable playable)
    {
        director = playable.Graph.Resolver as TimelineDirector;
        View.Instance.RegisterObserver(TimelineNotifications.CycleFrame, new Observer(ExecuteCommand, this));
    }

    public override void OnPlayableDestroy(Playable playable) => View.Instance.RemoveObserver(TimelineNotifications.CycleFrame, this);

    public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
    {
        if (director == null) return;
        for (int i = 0; i < playable.InputCount; i++)
        {
            if (playable.GetInputWeight(i) <= 0 || playable.GetInput(i).Behavior is not TimeMachineBehaviour clip) continue;
            // Jumps do not set clipExecuted, so an Event jump back to marker "a" repeats whenever
            // it is reached, until the event "a" arrives.
            if (clip.clipExecuted || !clip.ConditionMet(this)) continue;
            switch (clip.action)
            {
                case TimeMachineBehaviour.TimeMachineAction.JumpToTime:
                    director.Time = clip.timeToJumpTo;
                    break;
                // An unknown marker matches no case, and the timeline plays on.
                case TimeMachineBehaviour.TimeMachineAction.JumpToMarker when markerClips.TryGetValue(clip.markerToJumpTo, out double time):
                    director.Time = time;
                    break;
                case TimeMachineBehaviour.TimeMachineAction.Pause:
                    director.Pause();
                    // Without this, the clip would pause the director again right after it
                    // resumes.
                    clip.clipExecuted = true;
                    break;
            }
        }
    }

    public void ExecuteCommand(INotification note)
    {
        if (note.Body is string name) markerBlocks[name] = true;
    }
}
