using System;
using System.Numerics;

namespace Cinderhold;

public class MathUtil
{
    private static int handlerCount;

    /// <summary>The number of callbacks in the hooks between the game and its scripts.</summary>
    public static int HandlerCount
    {
        get => handlerCount;
        set => handlerCount = value;
    }

    public static void ResetStatic() => handlerCount = 0;

    public static float Distance2D(float x1, float y1, float x2, float y2) =>
        MathF.Sqrt((x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2));

    // Rounds through decimal, which keeps 7 digits of a float and 15 of a double. So a number that is printed as 0.5 is also
    // rounded as 0.5.
    public static int RoundToInt(float value) => (int)Round((decimal)value);
    public static int RoundToInt(double value) => (int)Round((decimal)value);
    public static long RoundToLong(float value) => (long)Round((decimal)value);
    public static long RoundToLong(double value) => (long)Round((decimal)value);

    public static bool IsApproximatelyEqualTo(double a, double b, double tolerance = 0.00001) => Math.Abs(a - b) < tolerance;

    /// <summary>Solves a·x² + b·x + c = 0. False when there is no solution.</summary>
    public static bool CalculateLinearEquationInTwoUnknwons(float a, float b, float c, out float x1, out float x2)
    {
        x1 = x2 = float.NaN;
        if (a == 0)
        {
            if (b == 0) return false;
            x1 = x2 = -c / b;
            return true;
        }

        var d = b * b - 4 * a * c;
        if (d > 0)
        {
            var root = Math.Sqrt(d);
            x1 = (float)((-b + root) / (2 * a));
            x2 = (float)((-b - root) / (2 * a));
            return true;
        }

        if (d != 0) return false;
        x1 = x2 = b / (-2 * a);
        return true;
    }

    /// <summary>
    /// The point where a ray from the center of a rectangle crosses its edge, relative to the lower left corner. The given center
    /// is then subtracted.
    /// </summary>
    public static Vector2 FindPointOnRectangle(Vector2 center, Vector2 size, float angle)
    {
        while (angle < -MathF.PI) angle += 2 * MathF.PI;

        var diagonal = MathF.Atan2(size.Y, size.X);
        var slope = MathF.Tan(angle);
        var half = size / 2;
        var from = half - center;
        if (angle > -diagonal && angle <= diagonal) return new Vector2(from.X + half.X, from.Y + slope * half.X);
        if (angle > diagonal && angle <= MathF.PI - diagonal) return new Vector2(from.X + size.Y / (2 * slope), from.Y + half.Y);
        if (angle > Math.PI - diagonal || angle <= -(Math.PI - diagonal)) return new Vector2(from.X - half.X, from.Y - slope * half.X);
        return new Vector2(from.X - size.Y / (2 * slope), from.Y - half.Y);
    }

    private static decimal Round(decimal value) => decimal.Round(value, MidpointRounding.AwayFromZero);
}
