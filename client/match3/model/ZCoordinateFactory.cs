using System;

namespace Cinderhold;

/// <summary>Makes coordinates, and the integers under which sets and maps keep them.</summary>
public static class ZCoordinateFactory
{
    public const int KeyConst = 100000;

    // A coordinate is two integers: making it anew is cheaper than looking up a kept one.
    public static ZCoordinate Create(int x, int y) => new(x, y);

    public static int GetKey(ZCoordinate coordinate) => unchecked(coordinate.x * KeyConst + coordinate.y);

    /// <summary>One key for the pair, whichever of the two comes first.</summary>
    public static int GetKey2(ZCoordinate a, ZCoordinate b)
    {
        int ka = GetKey(a), kb = GetKey(b);
        return unchecked(Math.Max(ka, kb) * KeyConst + Math.Min(ka, kb));
    }

    /// <summary>Part of a soft restart, where every class with statics is asked; this one keeps nothing.</summary>
    public static void ResetStatic() { }
}
