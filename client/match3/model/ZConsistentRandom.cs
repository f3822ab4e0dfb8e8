using System;

namespace Cinderhold;

/// <summary>
/// A random number generator that gives the same numbers on every device. Its state is one number, which each draw advances by one,
/// so a battle can be replayed from its seed and its moves.
/// </summary>
public sealed class ZConsistentRandom(int seed)
{
    private int _seed = seed;

    public void SetSeed(int seed) => _seed = seed;

    /// <summary>Draws a number from 0 up to, but not including, 1.</summary>
    public double Random()
    {
        double x = Math.Sin(_seed) * 10000.0;
        _seed = unchecked(_seed + 1);
        return Math.Abs(x - Math.Truncate(x));
    }

    /// <summary>Draws a whole number from min to max, both included.</summary>
    public int Range(int min, int max) => min + (int)(Random() * unchecked(max - min + 1));
}
