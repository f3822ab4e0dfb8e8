using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>A ray with an origin and a direction of length 1.</summary>
public readonly struct Ray(Vector3 origin, Vector3 direction)
{
    public readonly Vector3 Origin = origin;
    public readonly Vector3 Direction = direction == Vector3.Zero ? direction : Vector3.Normalize(direction);

    public Vector3 At(float distance) => Origin + Direction * distance;
}
