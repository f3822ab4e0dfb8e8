using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A color that changes over time, interpolated between its keys.</summary>
[Authored]
public sealed class ColorGradient
{
    [Authored]
    public struct Key
    {
        public float Time;
        public Color Color;
    }

    /// <summary>The colors, ordered by time from 0 to 1.</summary>
    public List<Key> Keys = [];

    public Color Evaluate(float time)
    {
        if (Keys.Count == 0) return Color.White;
        if (time <= Keys[0].Time) return Keys[0].Color;
        for (int i = 1; i < Keys.Count; i++)
            if (time < Keys[i].Time)
                return Color.Lerp(Keys[i - 1].Color, Keys[i].Color, (time - Keys[i - 1].Time) / (Keys[i].Time - Keys[i - 1].Time));
        return Keys[^1].Color;
    }
}
