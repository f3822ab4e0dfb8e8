using System.Numerics;

namespace Cinderhold;

// Calculations that keep content within its area.
public static partial class ExUiMath
{
    /// <summary>
    /// Returns the offset that moves content into an area. Content that is smaller than the area is aligned to its upper left
    /// corner; larger content only has to cover the area.
    /// </summary>
    public static Vector2 ConstrainRect(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        var excess = maxRect - minRect - (maxArea - minArea);
        return new(
            excess.X > 0 ? Cover(minRect.X, maxRect.X, minArea.X - excess.X, maxArea.X + excess.X) : minArea.X - minRect.X,
            excess.Y > 0 ? Cover(minRect.Y, maxRect.Y, minArea.Y - excess.Y, maxArea.Y + excess.Y) : maxArea.Y - maxRect.Y);
    }

    /// <summary>Returns how far content can be moved down and up; zero if it is not higher than its area.</summary>
    public static Vector2 ConstrainHeight(Vector2 minRect, Vector2 maxRect, Vector2 minArea, Vector2 maxArea)
    {
        float excess = maxRect.Y - minRect.Y - (maxArea.Y - minArea.Y);
        if (excess <= 0) return Vector2.Zero;
        float low = minArea.Y - excess, high = maxArea.Y + excess;
        return new(minRect.Y > low ? minRect.Y - low : 0, maxRect.Y < high ? high - maxRect.Y : 0);
    }

    /// <summary>
    /// Returns the unchanged point. Half a pixel would only have to be added on devices that the game does not support.
    /// </summary>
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
