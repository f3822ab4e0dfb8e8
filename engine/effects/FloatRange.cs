using System;

namespace Cinderhold.Engine;

/// <summary>Any number between two; with a single one given, that one: <c>[300]</c>.</summary>
[Authored]
public struct FloatRange
{
    public float Min;
    public float Max;

    public FloatRange(float only) => (Min, Max) = (only, only);
    public FloatRange(float min, float max) => (Min, Max) = (min, max);

    /// <summary>A tenth of the way is a tenth of the way between the two.</summary>
    public readonly float At(float part) => Max <= Min ? Min : Min + (Max - Min) * part;

    public static implicit operator FloatRange(float only) => new(only);
    public static FloatRange operator *(FloatRange range, float factor) => new(range.Min * factor, Math.Max(range.Min, range.Max) * factor);
}
