using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The shape that emits particles, and the directions in which they start.</summary>
[Authored]
public sealed class ParticleSource
{
    public enum Shape
    {
        /// <summary>A point or a disc. Particles start away from its center.</summary>
        Circle,

        /// <summary>A rectangle. All particles start in one direction.</summary>
        Box,
    }

    public Shape Form;

    /// <summary>The radius of the disc; two different numbers make a ring.</summary>
    public FloatRange Radius;

    /// <summary>The width and height of the rectangle.</summary>
    public Vector2 Size;

    /// <summary>The scale of the shape.</summary>
    public Vector3 Scale = Vector3.One;

    /// <summary>The middle of the starting directions, in degrees: 0 is to the right, 90 up.</summary>
    public float Direction = 90;

    /// <summary>The range of the starting directions, in degrees; 360 is all around.</summary>
    public float Spread = 360;

    /// <summary>Whether the particles of a burst start at even angles instead of random ones.</summary>
    public bool Even;

    /// <param name="index">The particle's index in its burst.</param>
    internal (Vector3 Place, Vector3 Way) Next(Random random, int index, int count)
    {
        float part = Even && count > 1 ? (index + 0.5f + 0.3f * (random.NextSingle() - 0.5f)) / count : random.NextSingle();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Direction + Spread * (part - 0.5f)));
        var way = new Vector3(cos, sin, 0);
        if (Form == Shape.Box) return (new Vector3((random.NextSingle() - 0.5f) * Size.X, (random.NextSingle() - 0.5f) * Size.Y, 0) * Scale, way);
        // The square root spreads the particles evenly over the disc.
        return (way * Radius.At(MathF.Sqrt(random.NextSingle())) * Scale, way);
    }
}
