/*
 * Compares rectangles and shifts 3D vectors in X and Y only: (1, 2, 3) plus (4, 5) gives (5, 7,
 * 3).
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

public static class MathExtensions
{
    public static bool IsRectIntEquals(this RectInt a, RectInt b) => a == b;

    public static Vector3 Add(this Vector3 v, Vector2 w) => new(v.X + w.X, v.Y + w.Y, v.Z);

    public static Vector3 Subtract(this Vector3 v, Vector2 w) => new(v.X - w.X, v.Y - w.Y, v.Z);
}
