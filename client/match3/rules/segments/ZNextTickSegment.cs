using System;

namespace Cinderhold;

/// <summary>Calls back in the next tick, after all other segments.</summary>
public sealed class ZNextTickSegment() : ZTimelineSegmentBase(ETimelineSegmentType.NextTick)
{
    private Action? _callback;

    public void Init(ZEraseFlow flow, Action? callback) => _callback = callback;

    public override void OnSegmentTriggered() => _callback?.Invoke();
}
