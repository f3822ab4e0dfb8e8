using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>One particle of a <see cref="ParticleSystem"/>, in the coordinates of the system's space.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>The rotation in degrees, and its speed in degrees a second.</summary>
    public float Angle, Spin;

    /// <summary>The size at the start, before the system's curve is applied.</summary>
    public float Size;
    public Color Color;

    /// <summary>The age and the lifetime, in seconds.</summary>
    public float Age, Lifetime;

    /// <summary>The index in the system's list of sprites.</summary>
    public int Sprite;

    public readonly float Part => Lifetime <= 0 ? 1 : Age / Lifetime;
}
