using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The data of a <see cref="TimeMachineClip"/> at runtime.</summary>
public class TimeMachineBehaviour : PlayableBehavior
{
    public enum TimeMachineAction { Marker = 0, JumpToTime = 1, JumpToMarker = 2, Pause = 3 }

    /// <summary>When the clip acts. With <c>Event</c>, it acts until the event with the name of its target marker was received.</summary>
    public enum Condition { Always = 0, Never = 1, Event = 2 }

    public TimeMachineAction action;
    public Condition condition;
    public string markerToJumpTo = "", markerLabel = "";
    public float timeToJumpTo;
    [NotAuthored] public bool clipExecuted;

    public bool ConditionMet(TimeMachineMixerBehaviour beh) =>
        condition == Condition.Always || condition == Condition.Event && !beh.markerBlocks.GetValueOrDefault(markerToJumpTo);
}
