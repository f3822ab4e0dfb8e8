using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The coordinates in which particles move after they were emitted.</summary>
public enum ParticleSpace
{
    /// <summary>Particles move, rotate and scale with the object.</summary>
    Local,

    /// <summary>Particles stay where they are when the object moves.</summary>
    World,

    /// <summary>Particles move with another object.</summary>
    Custom,
}

/// <summary>
/// Emits and draws many small sprites: sparks, shards, smoke. Lengths are in units of its object, so scaling the object scales the
/// effect. Systems on child objects play and stop with it.
/// </summary>
public sealed partial class ParticleSystem : QuadRenderer
{
    /// <summary>Whether the system plays as soon as its object is active.</summary>
    [Authored] public bool PlayAutomatically { get; set; } = true;

    /// <summary>How long the system emits particles, in seconds. A looping system then starts again.</summary>
    [Authored] public float Duration { get; set; } = 1;
    [Authored] public bool Loop { get; set; }
    [Authored] public float StartDelay { get; set; }

    /// <summary>The number of particles emitted each second.</summary>
    [Authored] public float Rate { get; set; }
    public List<ParticleBurst> Bursts = [];
    public ParticleSource Source = new();
    [Authored] public int MaxParticles { get; set; } = 200;

    // The starting values of each particle.
    public FloatRange Lifetime = 1;
    public FloatRange Speed = 1;
    public FloatRange Size = 1;

    /// <summary>The rotation in degrees, and its speed in degrees a second, in a random direction.</summary>
    public FloatRange Angle;
    public FloatRange Spin;

    /// <summary>The sprites, of which each particle gets a random one. They must share a texture.</summary>
    public Sprite?[] Sprites = [];

    [Authored] public Color StartColor { get; set; } = Color.White;

    // Changes during a particle's life.

    /// <summary>The downward acceleration in units per second squared, along the object's own down.</summary>
    [Authored] public float Gravity { get; set; }

    /// <summary>The share of their speed that particles lose each second.</summary>
    [Authored] public float Drag { get; set; }

    /// <summary>A velocity that is added to the particles' own, in their space.</summary>
    [Authored] public Vector3 Velocity { get; set; }
    [Authored] public Vector3 Force { get; set; }

    /// <summary>The size over a particle's life, which runs from 0 to 1.</summary>
    public AnimationCurve SizeOverLife = new();
    public ColorGradient ColorOverLife = new();

    /// <summary>Whether particles point in the direction of their movement instead of rotating.</summary>
    [Authored] public bool PointsAhead { get; set; }

    /// <summary>The ratio of length to width, and how much it grows with each unit of speed.</summary>
    [Authored] public float LengthScale { get; set; } = 1;
    [Authored] public float VelocityScale { get; set; }

    [Authored] public ParticleSpace Space { get; set; }
    public Transform? CustomSpace;

    /// <summary>A factor for the starting size of all particles.</summary>
    [NotAuthored] public float StartSizeMultiplier = 1;

    /// <summary>Whether new particles are emitted. Existing ones are not affected.</summary>
    [Authored] public bool Emits { get; set; } = true;

    /// <summary>Whether the system is emitting particles, or waiting to.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Whether the system does not play and has no particles left.</summary>
    public bool IsStopped => !IsPlaying && Count == 0;

    /// <summary>The number of particles.</summary>
    public int Count { get; private set; }

    /// <summary>Starts or continues the system. A system that has ended starts again.</summary>
    public void Play(bool withChildren = true) => ForEach(withChildren, static system => system.StartRound());

    /// <summary>Stops emitting particles. Existing ones end by themselves, unless they are cleared.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        ForEach(withChildren, static system => system.StopRound());
        if (clear) Clear(withChildren);
    }

    /// <summary>Removes all particles.</summary>
    public void Clear(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        system.Count = 0;
        system.MarkStale();
    });

    /// <summary>Copies as many particles as fit, and returns their number.</summary>
    public int GetParticles(Span<Particle> particles)
    {
        int count = Math.Min(Count, particles.Length);
        _particles.AsSpan(0, count).CopyTo(particles);
        return count;
    }

    /// <summary>Replaces all particles by the given ones.</summary>
    public void SetParticles(ReadOnlySpan<Particle> particles)
    {
        Room(particles.Length);
        particles.CopyTo(_particles);
        Count = particles.Length;
        MarkStale();
    }

    /// <summary>Advances the system by some seconds and pauses it there.</summary>
    /// <param name="restart">Whether to advance from the beginning instead of from the present state.</param>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true) => ForEach(withChildren, system =>
    {
        if (restart) (system.IsPlaying, system.Count) = (false, 0);
        system.StartRound();
        const float step = 1 / 50f;
        for (float left = seconds; left > 0; left -= step) system.Move(Math.Min(step, left));
        system.Rest();
    });

    /// <summary>Emits some particles at once, even when the system does not play.</summary>
    public void Emit(int count)
    {
        Listen();
        LetOut(count);
    }

    private void ForEach(bool withChildren, Action<ParticleSystem> action)
    {
        action(this);
        if (!withChildren) return;
        for (int i = 0; i < Transform.ChildCount; i++) ForEachBelow(Transform.GetChild(i), action);
    }

    private static void ForEachBelow(Transform at, Action<ParticleSystem> action)
    {
        if (at.SceneObject.GetComponent<ParticleSystem>() is { } system) action(system);
        for (int i = 0; i < at.ChildCount; i++) ForEachBelow(at.GetChild(i), action);
    }
}
