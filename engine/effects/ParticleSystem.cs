using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>In whose space particles go on once they have left.</summary>
public enum ParticleSpace
{
    /// <summary>They move, turn and scale with the object.</summary>
    Local,

    /// <summary>They stay behind when the object moves.</summary>
    World,

    /// <summary>They move with another object.</summary>
    Custom,
}

/// <summary>
/// Many small pictures that fly apart: sparks, shards, smoke. All lengths are units of its object, so a scaled object has
/// larger and faster ones. Systems on objects below play and stop with it.
/// </summary>
public sealed partial class ParticleSystem : QuadRenderer
{
    /// <summary>Plays as soon as its object is active.</summary>
    [Authored] public bool PlayAutomatically { get; set; } = true;

    /// <summary>How long it lets particles out, in seconds; a looping one begins again then.</summary>
    [Authored] public float Duration { get; set; } = 1;
    [Authored] public bool Loop { get; set; }
    [Authored] public float StartDelay { get; set; }

    /// <summary>Particles a second.</summary>
    [Authored] public float Rate { get; set; }
    public List<ParticleBurst> Bursts = [];
    public ParticleSource Source = new();
    [Authored] public int MaxParticles { get; set; } = 200;

    // What each gets at its start.
    public FloatRange Lifetime = 1;
    public FloatRange Speed = 1;
    public FloatRange Size = 1;

    /// <summary>Degrees; degrees a second, either way round.</summary>
    public FloatRange Angle;
    public FloatRange Spin;

    /// <summary>One is chosen for each particle. All are of one texture.</summary>
    public Sprite?[] Sprites = [];

    [Authored] public Color StartColor { get; set; } = Color.White;

    // What happens to them on their way.

    /// <summary>Units a second faster downward in each second, wherever down is for the object.</summary>
    [Authored] public float Gravity { get; set; }

    /// <summary>The part of their speed that they lose in a second.</summary>
    [Authored] public float Drag { get; set; }

    /// <summary>Added to their own movement; in the space they move in.</summary>
    [Authored] public Vector3 Velocity { get; set; }
    [Authored] public Vector3 Force { get; set; }

    /// <summary>Over their life, 0 to 1.</summary>
    public AnimationCurve SizeOverLife = new();
    public ColorGradient ColorOverLife = new();

    /// <summary>They point where they fly, instead of turning.</summary>
    [Authored] public bool PointsAhead { get; set; }

    /// <summary>How much longer than wide they are drawn, and how much longer for each unit a second.</summary>
    [Authored] public float LengthScale { get; set; } = 1;
    [Authored] public float VelocityScale { get; set; }

    [Authored] public ParticleSpace Space { get; set; }
    public Transform? CustomSpace;

    /// <summary>On top of the size that each gets.</summary>
    [NotAuthored] public float StartSizeMultiplier = 1;

    /// <summary>Switches off only what comes next.</summary>
    [Authored] public bool Emits { get; set; } = true;

    /// <summary>Letting out particles, or waiting to.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Neither letting out particles nor showing any.</summary>
    public bool IsStopped => !IsPlaying && Count == 0;

    /// <summary>How many there are now.</summary>
    public int Count { get; private set; }

    /// <summary>Begins, or goes on. One that has played to its end begins anew.</summary>
    public void Play(bool withChildren = true) => ForEach(withChildren, static system => system.StartRound());

    /// <summary>Lets no more out; those that fly end by themselves.</summary>
    public void Stop(bool withChildren = true, bool clear = false)
    {
        ForEach(withChildren, static system => system.StopRound());
        if (clear) Clear(withChildren);
    }

    /// <summary>Takes away all that fly.</summary>
    public void Clear(bool withChildren = true) => ForEach(withChildren, static system =>
    {
        system.Count = 0;
        system.MarkStale();
    });

    /// <summary>Copies as many as fit, and tells how many.</summary>
    public int GetParticles(Span<Particle> particles)
    {
        int count = Math.Min(Count, particles.Length);
        _particles.AsSpan(0, count).CopyTo(particles);
        return count;
    }

    /// <summary>Puts these in the place of all that fly.</summary>
    public void SetParticles(ReadOnlySpan<Particle> particles)
    {
        Room(particles.Length);
        particles.CopyTo(_particles);
        Count = particles.Length;
        MarkStale();
    }

    /// <summary>Runs ahead by so many seconds, and then stands still until it is played.</summary>
    /// <param name="restart">From the beginning, not from where it is.</param>
    public void Simulate(float seconds, bool withChildren = true, bool restart = true) => ForEach(withChildren, system =>
    {
        if (restart) (system.IsPlaying, system.Count) = (false, 0);
        system.StartRound();
        const float step = 1 / 50f;
        for (float left = seconds; left > 0; left -= step) system.Move(Math.Min(step, left));
        system.Rest();
    });

    /// <summary>Lets some out at once, whether it plays or not.</summary>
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
