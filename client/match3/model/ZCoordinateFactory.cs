using System;

namespace Cinderhold;

/// <summary>Creates coordinates and the integer keys under which sets and maps store them.</summary>
public static class ZCoordinateFactory
{
    public const int KeyConst = 100000;

    // A coordinate is two integers, so creating one is cheaper than finding it in a cache.
    public static ZCoordinate Create(int x, int y) => new(x, y);

    public static int GetKey(ZCoordinate coordinate) => unchecked(coordinate.x * KeyConst + coordinate.y);

    /// <summary>Returns the key of a pair of cells. The order of the two cells doesn't matter.</summary>
    public static int GetKey2(ZCoordinate a, ZCoordinate b)
    {
        int ka = GetKey(a), kb = GetKey(b);
        return unchecked(Math.Max(ka, kb) * KeyConst + Math.Min(ka, kb));
    }

    /// <summary>Does nothing, since the class has no static state. A soft restart calls this method on every such class.</summary>
    public static void ResetStatic() { }
}
