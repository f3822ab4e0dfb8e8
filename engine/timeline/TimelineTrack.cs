using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A track with clips of one kind. Derive from this class to mix them.</summary>
[Authored]
public class TimelineTrack
{
    public string Name = "";
    public bool Muted;
    /// <summary>
    /// The name, in the director's table, of the object that the clips animate. Without a name, it is the director's own object.
    /// </summary>
    public SceneReference Target;
    /// <summary>The clips, ordered by start.</summary>
    public List<TimelineClip> Clips = [];

    /// <summary>Creates a playable that gets the clips as its inputs, or returns null when the clips need none.</summary>
    public virtual Playable? CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount) => null;
}
