using System;

namespace Cinderhold.Engine;

/// <summary>The features that a kind of clip supports.</summary>
[Flags]
public enum TimelineClipCaps { None = 0, Looping = 1, Extrapolation = 2, ClipIn = 4, SpeedMultiplier = 8, Blending = 16, All = 31 }

/// <summary>The content of a clip. Derive from this class; a timeline in content/ names the derived class as the clip's type.</summary>
[Authored]
public abstract class PlayableAsset
{
    public virtual TimelineClipCaps ClipCaps => TimelineClipCaps.None;

    /// <summary>Creates the playable when the graph is built. References to scene objects are resolved here.</summary>
    /// <param name="owner">The object of the director.</param>
    public abstract Playable CreatePlayable(PlayableGraph graph, SceneObject owner);
}
