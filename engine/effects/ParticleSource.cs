using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Where particles come from, and which way they go at first.</summary>
[Authored]
public sealed class ParticleSource
{
    public enum Shape
    {
        /// <summary>From one point, or a disc around it, outward.</summary>
        Circle,

        /// <summary>From a rectangle, all the same way.</summary>
        Box,
    }

    public Shape Form;

    /// <summary>Of the disc; between the two numbers it is a ring.</summary>
    public FloatRange Radius;

    /// <summary>Width and height of the rectangle.</summary>
    public Vector2 Size;

    /// <summary>Stretches the whole shape.</summary>
    public Vector3 Scale = Vector3.One;

    /// <summary>The middle of the directions, in degrees: 0 is to the right, 90 up.</summary>
    public float Direction = 90;

    /// <summary>How many degrees they are spread over; 360 is all around.</summary>
    public float Spread = 360;

    /// <summary>Particles of one burst leave at even angles instead of any.</summary>
    public bool Even;

    /// <param name="index">Which particle of its burst it is.</param>
    internal (Vector3 Place, Vector3 Way) Next(Random random, int index, int count)
    {
        float part = Even && count > 1 ? (index + 0.5f + 0.3f * (random.NextSingle() - 0.5f)) / count : random.NextSingle();
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Direction + Spread * (part - 0.5f)));
        var way = new Vector3(cos, sin, 0);
        if (Form == Shape.Box) return (new Vector3((random.NextSingle() - 0.5f) * Size.X, (random.NextSingle() - 0.5f) * Size.Y, 0) * Scale, way);
        // The root spreads them evenly over the disc.
        return (way * Radius.At(MathF.Sqrt(random.NextSingle())) * Scale, way);
    }
}
