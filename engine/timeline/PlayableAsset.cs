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

/// <summary>Finds the scene objects that a timeline speaks of by name.</summary>
public interface IReferenceTable
{
    EngineObject? GetReference(string name);
}

/// <summary>The name of a scene object or component that each director gives a meaning of its own.</summary>
[Authored]
public struct SceneReference
{
    public string Name;

    /// <summary>Null when the table has nothing fitting of that name.</summary>
    public readonly T? Resolve<T>(IReferenceTable? table) where T : EngineObject
    {
        var found = string.IsNullOrEmpty(Name) ? null : table?.GetReference(Name);
        if (found is T fitting) return fitting == null ? null : fitting;
        var owner = found is Component component ? component.SceneObject : found as SceneObject;
        if (owner == null) return null;
        return owner as T ?? (typeof(Component).IsAssignableFrom(typeof(T)) ? owner.GetComponent(typeof(T)) as T : null);
    }
}
