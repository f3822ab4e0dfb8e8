using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>One of the many small things of a <see cref="ParticleSystem"/>, in the space that the system moves in.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Degrees, and degrees a second.</summary>
    public float Angle, Spin;

    /// <summary>Its size at the start, before the system's curve.</summary>
    public float Size;
    public Color Color;

    /// <summary>Seconds.</summary>
    public float Age, Lifetime;

    /// <summary>Its place in the system's list of sprites.</summary>
    public int Sprite;

    public readonly float Part => Lifetime <= 0 ? 1 : Age / Lifetime;
}
