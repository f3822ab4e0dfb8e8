using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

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
    public Bounds Bounds => Box.Transformed(Transform.LocalToWorld);

    /// <summary>Its shape, as its own object sees it.</summary>
    private protected abstract Bounds Box { get; }

    /// <summary>Whether a ray meets it, and how far away.</summary>
    public bool Raycast(Ray ray, out float distance)
    {
        distance = 0;
        // Pooled rows are scaled to nothing: every point of the world would lie within them.
        ref readonly var toWorld = ref Transform.LocalToWorld;
        if (toWorld is { M11: 0, M12: 0, M13: 0 } or { M21: 0, M22: 0, M23: 0 }) return false;

        // The way is not made length 1 again: so it is walked as fast here as in the world.
        var box = Box;
        Vector3 from = Transform.InverseTransformPoint(ray.Origin) - box.Center, way = Transform.InverseTransformVector(ray.Direction);
        Vector3 half = box.Extents;
        float enter = 0, leave = float.MaxValue;
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half[axis]) return false;
                continue;
            }
            float near = (-half[axis] - from[axis]) / way[axis], far = (half[axis] - from[axis]) / way[axis];
            if (near > far) (near, far) = (far, near);
            enter = MathF.Max(enter, near);
            leave = MathF.Min(leave, far);
            if (enter > leave) return false;
        }
        distance = enter;
        return true;
    }

    private protected override void OnActivating() => _running.Add(this);

    // A forest that leaves the view takes hundreds out of thousands, so the search compares references only.
    private protected override void OnDeactivating()
    {
        var running = CollectionsMarshal.AsSpan(_running);
        int at = running.Length - 1;
        while (at >= 0 && !ReferenceEquals(running[at], this)) at--;
        if (at >= 0) _running.RemoveAt(at);
    }
}
