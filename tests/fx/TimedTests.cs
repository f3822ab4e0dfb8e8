using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Fx;

public sealed class TimedTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        BakedAnimationUpdateFacade.ClearAllMesh();
        BakedAnimationPlayer.ResetStatic();
        _world.Dispose();
    }

    [Fact]
    public void Objects_show_and_hide_by_themselves()
    {
        var late = new SceneObject("late").AddComponent<DelayShow>();
        var brief = new SceneObject("brief").AddComponent<AutoHide>();
        Time.Scale = 0.5f; // the first waits for game time, the second for real time
        _world.Step(75);
        Assert.Equal((false, false), (late.SceneObject.ActiveSelf, brief.SceneObject.ActiveSelf));
        brief.Show();
        _world.Step(30);
        Assert.Equal((true, true), (late.SceneObject.ActiveSelf, brief.SceneObject.ActiveSelf));
    }

    [Fact]
    public void Particles_gather_at_their_target()
    {
        var carrier = new SceneObject("sparks");
        var particles = carrier.AddComponent<ParticleSystem>();
        particles.Rate = 50;
        particles.Lifetime = 100;
        particles.Loop = true;
        particles.Speed = 0;
        var gather = particles.AddComponent<ParMove>();
        gather.par = particles; // only now, as the pool of effects does
        var target = new SceneObject("target").Transform;
        gather.SetTarget(target);
        _world.Step(5);
        Assert.Equal(0, Farthest(particles));
        _world.Step(3);
        Assert.InRange(Farthest(particles), 50, 250);
        particles.Emits = false;
        _world.Step(30);
        Assert.Equal(0, Farthest(particles), 0.01f);

        int told = 0;
        gather.CallBack = () => told++;
        particles.Stop();
        _world.Step(5);
        Assert.Equal(0, told); // some are still on their way
        particles.Stop(clear: true);
        _world.Step(5);
        Assert.Equal(1, told);
    }

    private static float Farthest(ParticleSystem particles)
    {
        var all = new Particle[particles.MaxParticles];
        return all.Take(particles.GetParticles(all)).Max(particle => particle.Position.Length());
    }

    [Theory]
    [InlineData(true, 0.95f, 9)]
    [InlineData(true, 1.15f, 1)]
    [InlineData(false, 1.5f, 9)]
    public void Baked_movements_show_the_frame_of_their_time(bool loop, float seconds, int expected)
    {
        var clip = new BakedAnimationClip
        {
            clipName = "walk",
            fps = 10,
            loop = loop,
            frames = [.. Enumerable.Range(0, 10).Select(i => new BakedFrameInfo { vertices = [new(i, 0, 0), new(i, 1, 0), new(i + 1, 0, 0)] })]
        };
        var model = new BakedAnimationModel { uv = new Vector2[3], triangles = [0, 1, 2] };
        var players = Enumerable.Range(0, 2).Select(_ =>
        {
            var player = new SceneObject("walker").AddComponent<BakedAnimationPlayer>();
            player.AddComponent<MeshFilter>();
            (player.clips, player.model) = ([clip], model);
            return player;
        }).ToArray();
        _world.Step(2, 0.00001f);
        foreach (var player in players) player.Play("walk", seconds);
        _world.Step(1, 0.00001f);
        var shown = players[0].GetComponent<MeshFilter>()!.SharedMesh!;
        Assert.Equal(expected, shown.Vertices[0].X);
        Assert.Same(shown, players[1].GetComponent<MeshFilter>()!.SharedMesh);
        players[0].SetRuntimeClipSpeed("walk", 0.5f);
        Assert.Equal(2, players[0].GetRuntimeClipLength("walk"));
        players[0].Play("run", 0);
        _world.Step(5);
        Assert.Same(shown, players[0].GetComponent<MeshFilter>()!.SharedMesh);
    }

    [Fact]
    public void The_directions_of_flat_figures()
    {
        Assert.Equal(("victory-2", "attack-1", "idle-8"), (AnimationConfig.ANIMATION_2D_STATE_MAP[4][6],
            AnimationConfig.ANIMATION_2D_STATE_MAP_16[1][15], AnimationConfig.ANIMATION_2D_STATE_MAP_16[3][8]));
        AnimationConfig.InitAnimationNameHash();
        Assert.Equal(AnimationConfig.walkHashId, AnimationConfig.StringToHash("walk"));
        Assert.Equal(AnimationConfig.ANIMATION_BOSS_3D_STATE_MAP[3], AnimationConfig.StringToHash("diyuzhe_idle1"));
    }
}
