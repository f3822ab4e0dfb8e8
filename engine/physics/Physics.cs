using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The point at which a ray has hit a collider.</summary>
public record struct RayHit(Collider? Collider, Vector3 Point, float Distance);

/// <summary>Searches among the colliders of all active objects.</summary>
public static class Physics
{
    /// <summary>All layers except the one that rays ignore.</summary>
    public static readonly int DefaultLayers = ~Layers.Mask("IgnoreRaycast");

    /// <summary>Finds the nearest box that a ray hits. Flat colliders are ignored.</summary>
    public static bool Raycast(Ray ray, out RayHit hit, float maxDistance = float.PositiveInfinity, int? layers = null)
    {
        int mask = layers ?? DefaultLayers;
        hit = default;
        foreach (var collider in Collider.Running)
        {
            if (collider is FlatCollider || (mask >> collider.SceneObject.Layer & 1) == 0 || !collider.Raycast(ray, out float distance)) continue;
            if (distance > maxDistance || hit.Collider is not null && distance >= hit.Distance) continue;
            hit = new RayHit(collider, ray.At(distance), distance);
        }
        return hit.Collider is not null;
    }

    /// <summary>Finds any flat collider that contains a point of the world.</summary>
    public static FlatCollider? FindAt(Vector2 point)
    {
        foreach (var collider in Collider.Running)
            if (collider is FlatCollider flat && flat.Contains(point)) return flat;
        return null;
    }
}
