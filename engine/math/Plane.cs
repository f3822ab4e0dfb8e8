using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>An infinite plane: the points p with dot(Normal, p) + Distance = 0.</summary>
public readonly struct Plane
{
    public readonly Vector3 Normal;
    public readonly float Distance;

    public Plane(Vector3 normal, Vector3 point)
    {
        Normal = Vector3.Normalize(normal);
        Distance = -Vector3.Dot(Normal, point);
    }

    public float DistanceTo(Vector3 point) => Vector3.Dot(Normal, point) + Distance;

    /// <summary>
    /// Finds the distance along the ray to the plane. Returns true when the plane lies ahead. The distance is negative when it lies
    /// behind, and 0 when the ray is parallel to it.
    /// </summary>
    public bool Raycast(Ray ray, out float distance)
    {
        float approach = Vector3.Dot(ray.Direction, Normal);
        distance = MathF.Abs(approach) < 1e-6f ? 0 : -DistanceTo(ray.Origin) / approach;
        return distance > 0;
    }
}
