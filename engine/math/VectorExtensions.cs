using System.Numerics;

namespace Cinderhold.Engine;

public static class VectorExtensions
{
    private const float Tolerance = 1e-10f;

    /// <summary>Whether two positions are equal up to rounding errors. Used instead of ==.</summary>
    public static bool Near(this Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < Tolerance;
    public static bool Near(this Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < Tolerance;
    public static bool Near(this Vector4 a, Vector4 b) => Vector4.DistanceSquared(a, b) < Tolerance;

    public static Vector2 XY(this Vector3 v) => new(v.X, v.Y);
}
