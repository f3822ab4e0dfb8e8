using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The solid part of an object: what fingers, rays and other colliders meet.</summary>
public abstract class Collider : Component
{
    private static readonly List<Collider> _running = [];

    /// <summary>All colliders that can be met now.</summary>
    internal static IReadOnlyList<Collider> Running => _running;

    /// <summary>It notices others but does not stop them.</summary>
    [Authored] public bool IsTrigger { get; set; }

    /// <summary>The upright box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether a ray meets it, and how far away.</summary>
    public abstract bool Raycast(Ray ray, out float distance);

    private protected override void OnActivating() => _running.Add(this);
    private protected override void OnDeactivating() => _running.Remove(this);
}
