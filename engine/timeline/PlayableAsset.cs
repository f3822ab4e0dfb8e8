using System;

namespace Cinderhold.Engine;

/// <summary>What a clip of a timeline can do besides starting and ending.</summary>
[Flags]
public enum TimelineClipCaps { None = 0, Looping = 1, Extrapolation = 2, ClipIn = 4, SpeedMultiplier = 8, Blending = 16, All = 31 }

/// <summary>The content of a clip. Derive from it; timelines in content/ name the class as its type.</summary>
[Authored]
public abstract class PlayableAsset
{
    public virtual TimelineClipCaps ClipCaps => TimelineClipCaps.None;

    /// <summary>Called for each clip when the graph is built: scene objects are resolved now.</summary>
    /// <param name="owner">The object of the director.</param>
    public abstract Playable CreatePlayable(PlayableGraph graph, SceneObject owner);
}
