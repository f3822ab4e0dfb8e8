using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Random numbers for pictures and sounds. Rules that must be reproducible have a random source of their own.</summary>
public static class EngineRandom
{
    private static Random _source = new();

    public static void Seed(int seed) => _source = new Random(seed);

    /// <summary>
    /// A number from the first limit up to, but not including, the second. Returns the first limit when they are equal.
    /// </summary>
    public static int Range(int from, int below) => from >= below ? from : _source.Next(from, below);

    /// <summary>A number between two limits, both included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Value;

    /// <summary>A number from 0 to 1, both included.</summary>
    public static float Value => _source.Next(0, (1 << 24) + 1) / (float)(1 << 24);

    public static Vector2 InsideUnitCircle()
    {
        float radius = MathF.Sqrt(Value), angle = Value * MathF.Tau;
        return new(radius * MathF.Cos(angle), radius * MathF.Sin(angle));
    }

    public static Vector3 InsideUnitSphere()
    {
        while (true)
        {
            var point = new Vector3(Range(-1f, 1f), Range(-1f, 1f), Range(-1f, 1f));
            if (point.LengthSquared() <= 1) return point;
        }
    }
}
