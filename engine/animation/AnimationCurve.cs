using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A number that changes over time. The curve runs smoothly through its keys, and is constant before the first and after the last.
/// </summary>
[Authored]
public sealed class AnimationCurve
{
    /// <summary>A point of the curve, with the slopes at which the curve arrives and leaves.</summary>
    [Authored]
    public struct Key
    {
        public float Time;
        public float Value;
        public float InSlope;
        /// <summary>Infinity keeps the value constant until the next key.</summary>
        public float OutSlope;
    }

    /// <summary>The points, ordered by time.</summary>
    public List<Key> Keys = [];

    public AnimationCurve()
    {
    }

    public AnimationCurve(params ReadOnlySpan<Key> keys) => Keys.AddRange(keys);

    public static AnimationCurve Linear(float fromTime, float from, float toTime, float to)
    {
        float slope = toTime == fromTime ? 0 : (to - from) / (toTime - fromTime);
        return new(new Key { Time = fromTime, Value = from, OutSlope = slope }, new Key { Time = toTime, Value = to, InSlope = slope });
    }

    public float Evaluate(float time)
    {
        if (Keys.Count == 0) return 0;
        if (time <= Keys[0].Time) return Keys[0].Value;
        for (int i = 1; i < Keys.Count; i++)
            if (time < Keys[i].Time)
                return Between(Keys[i - 1], Keys[i], time);
        return Keys[^1].Value;
    }

    // The cubic polynomial that has the values and slopes of both keys.
    private static float Between(Key from, Key to, float time)
    {
        if (float.IsInfinity(from.OutSlope)) return from.Value;
        float span = to.Time - from.Time, t = (time - from.Time) / span, rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * from.Value + t * span * from.OutSlope)
            + t * t * ((3 - 2 * t) * to.Value - rest * span * to.InSlope);
    }
}
