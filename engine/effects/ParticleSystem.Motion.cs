using System;
using System.Collections.Generic;
using System.Numerics;

namespace Cinderhold.Engine;

// A cascade on the board has hundreds of particles in fifty systems, so their arrays are reused and moving them allocates nothing.
// They have a random source of their own, since recorded battles depend on the random numbers of the rules.
public sealed partial class ParticleSystem
{
    private static readonly List<ParticleSystem> _moving = [];
    private static readonly Random _random = new();

    private Particle[] _particles = [];
    private float _time, _owed;
    private int _nextBurst;

    static ParticleSystem() => GameLoop.Moving += MoveAll;

    private void StartRound()
    {
        if (IsPlaying) return;
        IsPlaying = true;
        _time = -StartDelay;
        _owed = 0;
        _nextBurst = 0;
        Listen();
    }

    private void StopRound() => IsPlaying = false;

    private void Rest()
    {
        IsPlaying = false;
        _moving.Remove(this);
    }

    private void Listen()
    {
        if (!_moving.Contains(this)) _moving.Add(this);
    }

    private static void MoveAll()
    {
        float seconds = Time.DeltaTime;
        for (int i = _moving.Count - 1; i >= 0; i--)
        {
            var system = _moving[i];
            if (system.IsRunning && system.Move(seconds)) continue;
            _moving.RemoveAt(i);
        }
    }

    /// <summary>Moves the particles. False when the system has ended.</summary>
    private bool Move(float seconds)
    {
        if (IsPlaying) LetOutFor(seconds);
        else if (Count == 0) return false;

        var fall = new Vector3(0, -Gravity * seconds, 0);
        if (Space != ParticleSpace.Local) fall *= Transform.LossyScale.Y;
        else if (Transform.Rotation != Quaternion.Identity) fall = Quaternion.Conjugate(Transform.Rotation).Rotate(fall);
        fall += Force * seconds;
        float slow = Math.Max(0, 1 - Drag * seconds);
        for (int i = Count - 1; i >= 0; i--)
        {
            ref var particle = ref _particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                _particles[i] = _particles[--Count];
                continue;
            }
            particle.Velocity = particle.Velocity * slow + fall;
            particle.Position += (particle.Velocity + Velocity) * seconds;
            particle.Angle += particle.Spin * seconds;
        }
        MarkStale();
        return true;
    }

    private void LetOutFor(float seconds)
    {
        _time += seconds;
        if (_time < 0) return;
        for (; _nextBurst < Bursts.Count && Bursts[_nextBurst].Time <= _time; _nextBurst++)
            if (Emits)
                LetOut((int)MathF.Round(Bursts[_nextBurst].Count.At(_random.NextSingle())));
        _owed += Rate * Math.Min(seconds, _time);
        int due = (int)_owed;
        _owed -= due;
        if (Emits) LetOut(due);

        if (_time < Duration) return;
        if (Loop) (_time, _nextBurst) = (_time - Duration, 0);
        else IsPlaying = false;
    }

    private void LetOut(int count)
    {
        count = Math.Min(count, MaxParticles - Count);
        if (count <= 0) return;
        Room(Count + count);
        var toSpace = Space switch
        {
            ParticleSpace.Local => Matrix4x4.Identity,
            ParticleSpace.Custom when CustomSpace != null => Transform.LocalToWorld * CustomSpace.WorldToLocal,
            _ => Transform.LocalToWorld,
        };
        float scale = Space == ParticleSpace.Local ? 1 : new Vector3(toSpace.M11, toSpace.M12, toSpace.M13).Length();
        for (int i = 0; i < count; i++)
        {
            var (place, way) = Source.Next(_random, i, count);
            float spin = Spin.At(_random.NextSingle());
            _particles[Count++] = new Particle
            {
                Position = Vector3.Transform(place, toSpace),
                Velocity = Vector3.TransformNormal(way * Speed.At(_random.NextSingle()), toSpace),
                Lifetime = Lifetime.At(_random.NextSingle()),
                Size = Size.At(_random.NextSingle()) * StartSizeMultiplier * scale,
                Angle = Angle.At(_random.NextSingle()),
                Spin = _random.Next(2) == 0 ? spin : -spin,
                Color = StartColor,
                Sprite = Sprites.Length > 1 ? _random.Next(Sprites.Length) : 0,
            };
        }
    }

    private void Room(int count)
    {
        if (_particles.Length < count) Array.Resize(ref _particles, Math.Max(count, Math.Min(MaxParticles, _particles.Length * 2)));
    }

    private protected override void OnActivating()
    {
        base.OnActivating();
        if (PlayAutomatically) StartRound();
        else if (IsPlaying || Count > 0) Listen();
    }

    private protected override void OnDeactivating()
    {
        base.OnDeactivating();
        (IsPlaying, Count) = (false, 0);
        _moving.Remove(this);
    }
}
