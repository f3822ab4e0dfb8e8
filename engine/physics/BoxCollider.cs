using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A box that turns and scales with its object.</summary>
public sealed class BoxCollider : Collider
{
    [Authored] public Vector3 Center { get; set; }
    [Authored] public Vector3 Size { get; set; } = Vector3.One;

    public override Bounds Bounds => new Bounds(Center, Size).Transformed(Transform.LocalToWorld);

    public override bool Raycast(Ray ray, out float distance)
    {
        distance = 0;
        // Pooled rows are scaled to nothing: every point of the world would lie within them.
        ref readonly var toWorld = ref Transform.LocalToWorld;
        if (toWorld is { M11: 0, M12: 0, M13: 0 } or { M21: 0, M22: 0, M23: 0 }) return false;

        // The way is not made length 1 again: so it is walked as fast here as in the world.
        Vector3 from = Transform.InverseTransformPoint(ray.Origin) - Center, way = Transform.InverseTransformVector(ray.Direction);
        Vector3 half = Vector3.Abs(Size) / 2;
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
}
