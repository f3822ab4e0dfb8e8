using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A group of zombies that walk in place. A random one is created on each child of this object.</summary>
public class ZombieGroupComponent : Component
{
    public SceneObject[] zombieTemplates = [];
    public float speed = 0.003f;

    private readonly List<Animator> _animators = [];

    private void OnCreated()
    {
        if (zombieTemplates.Length == 0) return;
        foreach (var slot in Transform.Children)
        {
            var figure = Copy(zombieTemplates[EngineRandom.Range(0, zombieTemplates.Length)], slot);
            figure.Transform.Position = slot.Position;
            if (figure.GetComponentInChildren<Animator>() is { } animator) _animators.Add(animator);
        }
    }

    private void OnActivated()
    {
        foreach (var animator in _animators) animator.Play(AnimationConfig.WALK, 0, EngineRandom.Value);
    }
}
