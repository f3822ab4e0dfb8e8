using System.Numerics;
using System.Runtime.Intrinsics;

namespace Cinderhold.Engine;

/// <summary>The visible space of a camera: six planes that face inwards.</summary>
internal readonly struct Frustum
{
    // One plane in each lane, so that a single operation tests a sphere against all of them.
    private readonly Vector256<float> _x, _y, _z, _w;

    public Frustum(in Matrix4x4 worldToClip)
    {
        var m = Matrix4x4.Transpose(worldToClip);
        Vector4 x = Row(m, 0), y = Row(m, 1), z = Row(m, 2), w = Row(m, 3);
        Vector4 left = Unit(w + x), right = Unit(w - x), bottom = Unit(w + y), top = Unit(w - y), near = Unit(w + z), far = Unit(w - z);
        _x = Vector256.Create(left.X, right.X, bottom.X, top.X, near.X, far.X, near.X, far.X);
        _y = Vector256.Create(left.Y, right.Y, bottom.Y, top.Y, near.Y, far.Y, near.Y, far.Y);
        _z = Vector256.Create(left.Z, right.Z, bottom.Z, top.Z, near.Z, far.Z, near.Z, far.Z);
        _w = Vector256.Create(left.W, right.W, bottom.W, top.W, near.W, far.W, near.W, far.W);
    }

    public bool Sees(Vector3 center, float radius)
    {
        var distances = _x * center.X + _y * center.Y + _z * center.Z + _w;
        return !Vector256.LessThanAny(distances, Vector256.Create(-radius));
    }

    private static Vector4 Row(in Matrix4x4 m, int row) => new(m[row, 0], m[row, 1], m[row, 2], m[row, 3]);
    private static Vector4 Unit(Vector4 plane) => plane / new Vector3(plane.X, plane.Y, plane.Z).Length();
}
