using System;

namespace Cinderhold.Engine;

/// <summary>A random number between two limits. With a single number, as in <c>[300]</c>, it is always that one.</summary>
[Authored]
public struct FloatRange
{
    public float Min;
    public float Max;

    public FloatRange(float only) => (Min, Max) = (only, only);
    public FloatRange(float min, float max) => (Min, Max) = (min, max);

    /// <summary>Interpolates between the limits.</summary>
    public readonly float At(float part) => Max <= Min ? Min : Min + (Max - Min) * part;

    public static implicit operator FloatRange(float only) => new(only);
    public static FloatRange operator *(FloatRange range, float factor) => new(range.Min * factor, Math.Max(range.Min, range.Max) * factor);
}
