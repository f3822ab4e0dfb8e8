using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Calls methods of its target's components at certain times.</summary>
public sealed class SignalTrack : TimelineTrack
{
    /// <summary>The calls, ordered by time.</summary>
    public List<ClipEvent> Signals = [];

    internal void Tell(EngineObject? target, double from, double to, bool isFirst)
    {
        var owner = target is Component component ? component.SceneObject : target as SceneObject;
        if (owner == null) return;
        foreach (var signal in Signals)
            if (signal.Time > from && signal.Time <= to || isFirst && signal.Time == from)
                signal.Tell(owner);
    }
}
