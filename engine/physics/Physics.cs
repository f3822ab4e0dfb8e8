using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Where a ray met something solid.</summary>
public record struct RayHit(Collider? Collider, Vector3 Point, float Distance);

/// <summary>Asks the colliders of the running objects.</summary>
public static class Physics
{
    /// <summary>All layers but the one that rays pass through.</summary>
    public static readonly int DefaultLayers = ~Layers.Mask("IgnoreRaycast");

    /// <summary>The nearest collider with depth that a ray meets.</summary>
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

    /// <summary>A flat collider that covers a point of the world, whichever.</summary>
    public static FlatCollider? FindAt(Vector2 point)
    {
        foreach (var collider in Collider.Running)
            if (collider is FlatCollider flat && flat.Contains(point)) return flat;
        return null;
    }
}
