using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What a <see cref="TimeMachineClip"/> asks of its track's mixer.</summary>
public class TimeMachineBehaviour : PlayableBehavior
{
    public enum TimeMachineAction { Marker = 0, JumpToTime = 1, JumpToMarker = 2, Pause = 3 }

    /// <summary>With <c>Event</c> the clip acts until the event that is named like its target marker has come.</summary>
    public enum Condition { Always = 0, Never = 1, Event = 2 }

    public TimeMachineAction action;
    public Condition condition;
    public string markerToJumpTo = "", markerLabel = "";
    public float timeToJumpTo;
    [NotAuthored] public bool clipExecuted;

    public bool ConditionMet(TimeMachineMixerBehaviour beh) =>
        condition == Condition.Always || condition == Condition.Event && !beh.markerBlocks.GetValueOrDefault(markerToJumpTo);
}
