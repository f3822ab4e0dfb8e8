using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>An axis-aligned box, stored by its center and full size.</summary>
public struct Bounds(Vector3 center, Vector3 size) : IEquatable<Bounds>
{
    public Vector3 Center = center;
    public Vector3 Extents = size / 2;

    public Vector3 Size { readonly get => Extents * 2; set => Extents = value / 2; }
    public readonly Vector3 Min => Center - Extents;
    public readonly Vector3 Max => Center + Extents;

    public void SetMinMax(Vector3 min, Vector3 max)
    {
        Extents = (max - min) / 2;
        Center = min + Extents;
    }

    public void Encapsulate(Vector3 point) => SetMinMax(Vector3.Min(Min, point), Vector3.Max(Max, point));
    public void Encapsulate(Bounds other) => SetMinMax(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));
    public void Expand(float amount) => Extents += new Vector3(amount / 2);

    public readonly bool Contains(Vector3 point) => Near0(Vector3.Max(Vector3.Abs(point - Center) - Extents, Vector3.Zero));

    /// <summary>Boxes that only touch also intersect.</summary>
    public readonly bool Intersects(Bounds other)
    {
        Vector3 apart = Vector3.Abs(Center - other.Center) - Extents - other.Extents;
        return apart.X <= 0 && apart.Y <= 0 && apart.Z <= 0;
    }

    /// <summary>The axis-aligned box around this box after a transformation.</summary>
    public readonly Bounds Transformed(in Matrix4x4 matrix)
    {
        Vector3 x = new Vector3(matrix.M11, matrix.M12, matrix.M13) * Extents.X;
        Vector3 y = new Vector3(matrix.M21, matrix.M22, matrix.M23) * Extents.Y;
        Vector3 z = new Vector3(matrix.M31, matrix.M32, matrix.M33) * Extents.Z;
        return new Bounds { Center = Vector3.Transform(Center, matrix), Extents = Vector3.Abs(x) + Vector3.Abs(y) + Vector3.Abs(z) };
    }

    private static bool Near0(Vector3 v) => v == Vector3.Zero;

    public static bool operator ==(Bounds a, Bounds b) => a.Center == b.Center && a.Extents == b.Extents;
    public static bool operator !=(Bounds a, Bounds b) => !(a == b);
    public readonly bool Equals(Bounds other) => this == other;
    public override readonly bool Equals(object? obj) => obj is Bounds other && this == other;
    public override readonly int GetHashCode() => HashCode.Combine(Center, Extents);
    public override readonly string ToString() => $"center {Center}, extents {Extents}";
}
