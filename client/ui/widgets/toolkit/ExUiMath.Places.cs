using System.Numerics;

namespace Cinderhold;

// Keeps content within its area.
public static partial class ExUiMath
{
    /// <summary>
    /// The step that brings content into an area. What is smaller than the area goes to its upper left; what is larger has
    /// only to cover it.
    /// </summary>
    public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        var excess = maxRect - minRect - (maxArea - minArea);
        return new(
            excess.X > 0 ? Cover(minRect.X, maxRect.X, minArea.X - excess.X, maxArea.X + excess.X) : minArea.X - minRect.X,
            excess.Y > 0 ? Cover(minRect.Y, maxRect.Y, minArea.Y - excess.Y, maxArea.Y + excess.Y) : maxArea.Y - maxRect.Y);
    }

    /// <summary>How far content can move down and up; zero if it is not higher than its area.</summary>
    public static Vector2 ConstrainHeight(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        float excess = maxRect.Y - minRect.Y - (maxArea.Y - minArea.Y);
        if (excess <= 0) return Vector2.Zero;
        float low = minArea.Y - excess, high = maxArea.Y + excess;
        return new(minRect.Y > low ? minRect.Y - low : 0, maxRect.Y < high ? high - maxRect.Y : 0);
    }

    /// <summary>Returns the point as it is: only devices that this game does not run on draw half a pixel off.</summary>
    public static Vector3 ApplyHalfPixelOffset(Vector3 pos) => pos;
    public static Vector3 ApplyHalfPixelOffset(Vector3 pos, Vector3 scale) => pos;

    private static float Cover(float min, float max, float low, float high)
    {
        float step = 0;
        if (min < low) step += low - min;
        if (max > high) step -= max - high;
        return step;
    }
}
