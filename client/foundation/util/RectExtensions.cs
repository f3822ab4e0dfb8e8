/*
 * Classifies how a second area lies relative to a first one. The public overloads reduce a Rect or
 * a QuadtreeBounds to its minimum and maximum corners and hand them to private methods of the same
 * name, which do the comparing. Intersect asks IsIntersection first and IsInclude only if the
 * areas meet, so exactly one result applies.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Describes how two rectangles overlap. Rectangles that only touch also overlap.</summary>
public static class RectExtensions
{
    public enum IntersectsResult
    {
        /// <summary>They lie apart.</summary>
        Null = 0,

        /// <summary>The second lies inside the first.</summary>
        Subset = 1,

        /// <summary>
        /// They meet, but the second is not wholly inside; a second that encloses a smaller first
        /// also gets this.
        /// </summary>
        Intersection = 2,
    }

    public static bool IsInclude(this Rect first, Rect second) => IsInclude(first, Min(second), Max(second));

    public static bool IsInclude(this Rect first, QuadtreeBounds second) => IsInclude(first, second.minimum, second.maximum);

    public static bool IsIntersection(this Rect first, Rect second) => IsIntersection(first, Min(second), Max(second));

    public static bool IsIntersection(this Rect first, QuadtreeBounds second) =>
        IsIntersection(first, second.minimum, second.maximum);

    public static IntersectsResult Intersect(this Rect first, Rect second) => Intersect(first, Min(second), Max(second));

    public static IntersectsResult Intersect(this Rect first, QuadtreeBounds second) =>
        Intersect(first, second.minimum, second.maximum);

    private static Vector2 Min(in Rect rect) => new(rect.X, rect.Y);

    private static Vector2 Max(in Rect rect) => new(rect.X + rect.Width, rect.Y + rect.Height);

    /// <summary>
    /// Shared edges count as inside: a first with X 0 and Width 10 includes a second from 2 to 10
    /// on that axis, but not one from 2 to 11.
    /// </summary>
    private static bool IsInclude(in Rect first, Vector2 min, Vector2 max) =>
        first.X <= min.X && first.Y <= min.Y && first.X + first.Width >= max.X && first.Y + first.Height >= max.Y;

    private static bool IsIntersection(in Rect first, Vector2 min, Vector2 max) =>
        !(first.X + first.Width < min.X || first.Y + first.Height < min.Y || first.X > max.X || first.Y > max.Y);

    // The map asks this for every node of its tree, each time the view moves.
    private static IntersectsResult Intersect(in Rect first, Vector2 min, Vector2 max) =>
        !IsIntersection(first, min, max) ? IntersectsResult.Null
        : IsInclude(first, min, max) ? IntersectsResult.Subset
        : IntersectsResult.Intersection;
}
