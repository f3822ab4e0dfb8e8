using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

/// <summary>Tests particles and trails with a clock that the test controls.</summary>
public sealed class EffectTests : IDisposable
{
    private readonly World _world = new();
    private readonly ParticleSystem _system = new SceneObject("effect").AddComponent<ParticleSystem>();

    public void Dispose() => _world.Dispose();

    private void Run(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 50); i++) _world.Step();
    }

    private Particle[] Flying()
    {
        var particles = new Particle[_system.Count];
        _system.GetParticles(particles);
        return particles;
    }

    [Theory]
    [InlineData(false, 0.1f, 5)] // the burst
    [InlineData(false, 0.7f, 0)] // its particles lived for half a second
    [InlineData(true, 1.1f, 5)] // the burst of the second round
    public void A_burst_comes_once_a_round_and_ends_by_itself(bool loop, float after, int count)
    {
        _system.Loop = loop;
        _system.Duration = 1;
        _system.Lifetime = 0.5f;
        _system.Bursts.Add(new ParticleBurst { Count = 5 });
        Run(after);
        Assert.Equal(count, _system.Count);
    }

    [Fact]
    public void Those_of_the_world_stay_behind_and_those_of_the_object_come_along()
    {
        (_system.Speed, _system.Lifetime) = (0, 9);
        foreach (var space in (ParticleSpace[])[ParticleSpace.World, ParticleSpace.Local])
        {
            _system.Transform.Position = Vector3.Zero;
            _system.Space = space;
            _system.Clear();
            _system.Emit(1);
            Run(0.1f);
            _system.Transform.Position = new Vector3(10, 0, 0);
            Assert.Equal(space == ParticleSpace.World ? 0 : 10, _system.Bounds.Center.X, 3f);
        }
    }

    [Fact]
    public void They_fall_down_however_the_object_is_turned()
    {
        _system.Speed = 0;
        _system.Lifetime = 9;
        _system.Gravity = 10;
        _system.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
        _system.Emit(1);
        Run(1);
        var at = _system.Transform.TransformPoint(Flying().Single().Position);
        Assert.Equal(0, at.X, 0.01f);
        Assert.InRange(at.Y, -5.3f, -4.8f);
    }

    [Fact]
    public void A_stopped_system_with_those_below_it_lets_no_more_out()
    {
        var below = new SceneObject("below").AddComponent<ParticleSystem>();
        below.Transform.SetParent(_system.Transform);
        _system.Rate = 60;
        below.Rate = 60;
        _system.Loop = true;
        below.Loop = true;
        Run(0.2f);
        Assert.True(_system.Count > 0 && below.Count > 0);
        _system.Stop(clear: true);
        Run(0.2f);
        Assert.True(_system.IsStopped && below.IsStopped);
    }

    [Fact]
    public void A_trail_reaches_back_to_where_the_object_was_and_fades()
    {
        var trail = new SceneObject("trail").AddComponent<TrailRenderer>();
        trail.Lifetime = 0.5f;
        trail.Step = 0.1f;
        trail.StartWidth = 0;
        for (int i = 0; i < 30; i++)
        {
            trail.Transform.Position = new Vector3(i * 0.1f, 0, 0);
            _world.Step();
        }
        Assert.True(trail.Bounds.Size.X > 2);
        Run(0.6f);
        Assert.Equal(0, trail.Bounds.Size.X, 0.001f);
    }
}
