using System;

namespace Cinderhold;

/// <summary>
/// Random numbers that come out the same on every device. The whole state is one number, and each draw moves it
/// on by one, so a battle replays from its seed and its moves.
/// </summary>
public sealed class ZConsistentRandom(int seed)
{
    private int _seed = seed;

    public void SetSeed(int seed) => _seed = seed;

    /// <summary>One draw, from 0 up to but not including 1.</summary>
    public double Random()
    {
        double x = Math.Sin(_seed) * 10000.0;
        _seed = unchecked(_seed + 1);
        return Math.Abs(x - Math.Truncate(x));
    }

    /// <summary>One draw, from min to max, both included.</summary>
    public int Range(int min, int max) => min + (int)(Random() * unchecked(max - min + 1));
}
