using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A recorded movement of an object and its parts.</summary>
public class AnimationClip : EngineObject
{
    /// <summary>In seconds.</summary>
    public float Length { get; set; }
}

/// <summary>Plays the clips of its object by name.</summary>
public class ClipPlayer : Component
{
    [Authored] private readonly List<AnimationClip> _clips = [];

    /// <summary>The clip that plays; none before the first.</summary>
    public AnimationClip? Current { get; private set; }

    public void Add(AnimationClip clip) => _clips.Add(clip);

    public AnimationClip? GetClip(string name) => _clips.Find(clip => clip.Name == name);

    /// <summary>Plays a clip from its start in place of all others.</summary>
    public void Play(string name) => Current = GetClip(name);
}
