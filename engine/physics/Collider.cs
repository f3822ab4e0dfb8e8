using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Cinderhold.Engine;

/// <summary>The solid shape of an object, which touches, rays and other colliders can hit.</summary>
public abstract class Collider : Component
{
    private static readonly List<Collider> _running = [];

    /// <summary>All active colliders.</summary>
    internal static IReadOnlyList<Collider> Running => _running;

    /// <summary>Whether the collider only reports overlaps.</summary>
    [Authored] public bool IsTrigger { get; set; }

    /// <summary>The axis-aligned bounding box in the world.</summary>
    public Bounds Bounds => Box.Transformed(Transform.LocalToWorld);

    /// <summary>The shape in the object's local space.</summary>
    private protected abstract Bounds Box { get; }

    /// <summary>Tests whether a ray hits the collider, and at which distance.</summary>
    public bool Raycast(Ray ray, out float distance)
    {
        distance = 0;
        // A pooled row of a list may be scaled to 0, and every point of the world would then lie inside its box.
        ref readonly var toWorld = ref Transform.LocalToWorld;
        if (toWorld is { M11: 0, M12: 0, M13: 0 } or { M21: 0, M22: 0, M23: 0 }) return false;

        // The local direction is not normalized, so that distances along it equal those in the world.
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

    // When a forest leaves the view, hundreds of thousands of comparisons are made here, so they compare references only.
    private protected override void OnDeactivating()
    {
        var running = CollectionsMarshal.AsSpan(_running);
        int at = running.Length - 1;
        while (at >= 0 && !ReferenceEquals(running[at], this)) at--;
        if (at >= 0) _running.RemoveAt(at);
    }
}
