/*
 * Tests spheres and boxes against six planes taken from a camera's combined matrix. A shape is
 * passed over only when it lies wholly behind one plane, so one near a corner may count as seen
 * though it is just outside.
 */
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The space that a camera sees, as six planes that look inwards.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 _left, _right, _bottom, _top, _near, _far;

    public Frustum(in Matrix4x4 worldToClip)
    {
        // Points are row vectors here, so clip x, y, z and w come from the matrix's columns;
        // transposing makes them rows.
        var m = Matrix4x4.Transpose(worldToClip);
        Vector4 x = Row(m, 0), y = Row(m, 1), z = Row(m, 2), w = Row(m, 3);
        (_left, _right, _bottom, _top, _near, _far) =
            (Unit(w + x), Unit(w - x), Unit(w + y), Unit(w - y), Unit(w + z), Unit(w - z));
    }

    public bool Sees(Vector4 sphere)
    {
        var center = new Vector4(sphere.X, sphere.Y, sphere.Z, 1);
        float reach = -sphere.W;
        return Vector4.Dot(_left, center) >= reach && Vector4.Dot(_right, center) >= reach
            && Vector4.Dot(_bottom, center) >= reach && Vector4.Dot(_top, center) >= reach
            && Vector4.Dot(_near, center) >= reach && Vector4.Dot(_far, center) >= reach;
    }

    public bool Sees(in Bounds box) =>
        Inside(_left, box) && Inside(_right, box) && Inside(_bottom, box) && Inside(_top, box) && Inside(_near, box) && Inside(_far, box);

    private static bool Inside(Vector4 plane, in Bounds box)
    {
        var normal = new Vector3(plane.X, plane.Y, plane.Z);
        // The right side is the box's reach along the normal: (0.6, 0.8, 0) with extents (1, 2, 0)
        // gives 2.2.
        return Vector3.Dot(normal, box.Center) + plane.W >= -Vector3.Dot(Vector3.Abs(normal), box.Extents);
    }

    private static Vector4 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);
    /// <summary>
    /// With a normal of length 1 the dot product is a true distance, comparable with a radius.
    /// </summary>
    private static Vector4 Unit(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}
