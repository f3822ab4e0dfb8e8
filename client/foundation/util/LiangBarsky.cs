namespace Cinderhold;

/// <summary>Clips lines to a rectangle.</summary>
public struct LiangBarsky
{
    public float xMin;
    public float yMin;
    public float xMax;
    public float yMax;

    public static bool IsZero(float value) => value > -0.000001f && value < 0.000001f;

    public readonly bool PointInside(float x, float y) => x >= xMin && x <= xMax && y >= yMin && y <= yMax;

    /// <summary>Swaps sides that are reversed.</summary>
    public void ValidateCoordinate()
    {
        if (xMin > xMax) (xMin, xMax) = (xMax, xMin);
        if (yMin > yMax) (yMin, yMax) = (yMax, yMin);
    }

    /// <summary>Clips the visible range of a line, from tE to tL, at one side. False when nothing remains.</summary>
    public static bool ClipT(float num, float denom, ref float tE, ref float tL)
    {
        if (IsZero(denom)) return num < 0;

        var t = num / denom;
        if (denom > 0)
        {
            if (t > tL) return false;
            if (t > tE) tE = t;
        }
        else
        {
            if (t < tE) return false;
            if (t < tL) tL = t;
        }

        return true;
    }

    /// <summary>Moves the ends of a line to its visible part. False when no part is visible.</summary>
    public readonly bool ClipLine(ref float x1, ref float y1, ref float x2, ref float y2)
    {
        float dx = x2 - x1, dy = y2 - y1;
        if (IsZero(dx) && IsZero(dy) && PointInside(x1, y1)) return true;

        float tE = 0, tL = 1;
        if (!ClipT(xMin - x1, dx, ref tE, ref tL) || !ClipT(x1 - xMax, -dx, ref tE, ref tL)
            || !ClipT(yMin - y1, dy, ref tE, ref tL) || !ClipT(y1 - yMax, -dy, ref tE, ref tL))
            return false;

        if (tL < 1) (x2, y2) = (x1 + tL * dx, y1 + tL * dy);
        if (tE > 0) (x1, y1) = (x1 + tE * dx, y1 + tE * dy);
        return true;
    }
}
