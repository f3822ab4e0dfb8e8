using System;
using Cinderhold.Engine;
using Cinderhold.Scenes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Battle;

public sealed class PuzzleEffectPoolTests : IDisposable
{
    private const string Burst = "puzzle_burst";
    private const int FramesOfABurst = 35;

    private readonly World _world = new();

    public PuzzleEffectPoolTests()
    {
        GameAssets.Use();
        PuzzleParticePool.Instance.Init(new SceneObject("effects"));
    }

    public void Dispose()
    {
        PuzzleParticePool.ResetStatic();
        GameAssets.Forget();
        _world.Dispose();
    }

    [Fact]
    public void An_effect_that_was_returned_by_hand_is_neither_destroyed_nor_cut_short_the_next_time()
    {
        var effect = PuzzleParticePool.GetPoolObject(Burst);
        _world.Step(FramesOfABurst - 5);
        effect.NPW_comp!.ResourceEffectEnd();
        _world.Step(FramesOfABurst);

        Assert.Same(effect, PuzzleParticePool.GetPoolObject(Burst));
        _world.Step(10);
        Assert.True(effect.PSS_comp["sparks"] is { Enabled: true, Count: > 0 });
        _world.Step(FramesOfABurst);
        Assert.Same(effect, PuzzleParticePool.GetPoolObject(Burst)); // the effect returned to the pool by itself
    }

    [Fact]
    public void What_is_returned_twice_is_destroyed_and_not_handed_out_again()
    {
        var effect = PuzzleParticePool.GetPoolObject(Burst);
        PuzzleParticePool.UnSpawn(effect);
        PuzzleParticePool.UnSpawn(effect);
        _world.Step();
        Assert.True(effect.Obj == null);
        Assert.NotSame(effect, PuzzleParticePool.GetPoolObject(Burst));
    }

    [Fact]
    public void A_clip_adds_to_the_length_and_an_animator_replaces_it()
    {
        var effect = new SceneObject("fire").AddComponent<ParticleSystem>().AddComponent<PuzzlePoolAutoRecyle>();
        effect.SetParticleEmitters();
        var clip = new AnimationClip { Length = 0.5f };
        effect.AddComponent<Animator>().Controller = new AnimatorController { States = [new() { Name = "burn", Clip = clip }] };
        Assert.Equal(0.5f, effect.GetParticleTimeLength(effect.Transform));
        effect.AddComponent<ClipPlayer>().Clip = clip;
        Assert.Equal(effect.time + 0.5f, effect.GetParticleTimeLength(effect.Transform));
    }

    [Theory]
    [InlineData("fire", false, 5, 4.2)]
    [InlineData("fire", false, 0, 3.2)]
    [InlineData("fire", true, 5, -1)]
    [InlineData("fire_totem", true, 5, 4.2)]
    public void The_length_follows_from_the_particles(string name, bool loops, float rate, double seconds)
    {
        var particles = new SceneObject(name).AddComponent<ParticleSystem>();
        particles.StartDelay = 0.2f;
        particles.Lifetime = 1;
        particles.Duration = 2;
        particles.Loop = loops;
        particles.Rate = rate;
        var effect = particles.AddComponent<PuzzlePoolAutoRecyle>();
        effect.SetParticleEmitters();
        Assert.Equal(seconds, effect.time, 0.001);
    }
}
