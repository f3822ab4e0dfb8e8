using System.Numerics;

namespace ZGame;

public static partial class GameUtils
{
    /// <summary>The point at t (0 to 1) of a curve that begins in the direction of the control point.</summary>
    public static Vector3 CalculateCubicBezierPoint(float t, Vector3 start, Vector3 control, Vector3 end)
    {
        var left = 1 - t;
        return left * left * start + 2 * left * t * control + t * t * end;
    }
}
