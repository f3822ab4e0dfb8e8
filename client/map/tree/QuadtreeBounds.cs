using System.Numerics;
using ZAD.Framework.Map;
using static Cinderhold.RectExtensions;

namespace Cinderhold;

/// <summary>The bounds of a part of the map, including their edges.</summary>
public struct QuadtreeBounds
{
    public Vector2 minimum { get; set; }
    public Vector2 maximum { get; set; }

    /// <summary>Makes the bounds empty, so that merging them with others has no effect.</summary>
    public void SetNull() => (minimum, maximum) = (Vector2.PositiveInfinity, Vector2.NegativeInfinity);

    public void Merge(QuadtreeBounds other) => Merge(other.minimum, other.maximum);
    public void Merge(QuadtreeNode node) => Merge(node.minimum, node.maximum);

    public readonly bool IsInclude(Vector2 min, Vector2 max) =>
        minimum.X <= min.X && minimum.Y <= min.Y && maximum.X >= max.X && maximum.Y >= max.Y;

    public readonly bool IsIntersection(Vector2 min, Vector2 max) =>
        minimum.X <= max.X && minimum.Y <= max.Y && maximum.X >= min.X && maximum.Y >= min.Y;

    public readonly IntersectsResult Intersect(QuadtreeNode node)
    {
        Vector2 min = node.minimum, max = node.maximum;
        if (!IsIntersection(min, max)) return IntersectsResult.Null;
        return IsInclude(min, max) ? IntersectsResult.Subset : IntersectsResult.Intersection;
    }

    // A node with an invalid size must not affect the bounds of its neighbors.
    private void Merge(Vector2 min, Vector2 max) => (minimum, maximum) = (Vector2.MinNumber(minimum, min), Vector2.MaxNumber(maximum, max));
}
