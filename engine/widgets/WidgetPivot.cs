using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The point of a rectangle that lies at its object's position and stays there when the size changes.</summary>
public enum WidgetPivot
{
    TopLeft, Top, TopRight,
    Left, Center, Right,
    BottomLeft, Bottom, BottomRight,
}

public static class WidgetPivotExtensions
{
    /// <summary>The offset from the lower left corner: x is 0, 0.5 or 1 from left to right, y from bottom to top.</summary>
    public static Vector2 Offset(this WidgetPivot pivot) => new((int)pivot % 3 * 0.5f, 1 - (int)pivot / 3 * 0.5f);
}
