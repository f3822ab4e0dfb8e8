using System;

namespace Cinderhold.Engine;

/// <summary>Smooth random noise on a plane. Near points have similar values, and a seed always gives the same landscape.</summary>
public sealed class NoiseSource(int seed)
{
    /// <summary>The value at a point, from 0 to 1. Hills and valleys are about one unit wide.</summary>
    public float At(float x, float y)
    {
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(y);
        float across = Smooth(x - column), up = Smooth(y - row);
        return float.Lerp(
            float.Lerp(Corner(column, row), Corner(column + 1, row), across),
            float.Lerp(Corner(column, row + 1), Corner(column + 1, row + 1), across), up);
    }

    private static float Smooth(float t) => t * t * (3 - 2 * t);

    private float Corner(int column, int row)
    {
        uint hash = (uint)column * 0x8DA6B343 ^ (uint)row * 0xD8163841 ^ (uint)seed * 0xCB1AB31F;
        hash = (hash ^ hash >> 15) * 0x2C1B3C6D;
        hash = (hash ^ hash >> 12) * 0x297A2D39;
        return (hash >> 8) / (float)(1 << 24);
    }
}
