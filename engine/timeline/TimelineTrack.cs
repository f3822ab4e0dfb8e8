using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Clips of one kind, one after another. Derive from it to mix them.</summary>
[Authored]
public class TimelineTrack
{
    public string Name = "";
    public bool Muted;
    /// <summary>What its clips move: a name in the director's table; the director's object when there is none.</summary>
    public SceneReference Target;
    /// <summary>In order of their starts.</summary>
    public List<TimelineClip> Clips = [];

    /// <summary>A playable of its own that gets the clips as its inputs; none when they can do without.</summary>
    public virtual Playable? CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount) => null;
}
