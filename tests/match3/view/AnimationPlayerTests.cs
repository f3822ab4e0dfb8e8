using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Match3;

public sealed class AnimationPlayerTests : IDisposable
{
    private readonly World _world = new();
    private readonly ZAnimationPlayer _player = new SceneObject("board").AddComponent<ZAnimationPlayer>();
    private readonly List<string> _told = [];

    // The player's clock starts with its first frame.
    public AnimationPlayerTests() => _world.Step();

    public void Dispose()
    {
        ZErasePool.ResetStatic();
        _world.Dispose();
    }

    private sealed class Anim(float delay, float seconds, Action play) : IEraseAnim
    {
        public float delayTime => delay;
        public float animTime => seconds;
        public void Play() => play();
    }

    private Anim Tell(string name, float delay = 0, float seconds = 0) => new(delay, seconds, () => _told.Add(name));

    [Fact]
    public void Those_of_one_batch_start_together_the_last_first_and_the_end_is_told_once()
    {
        _player.AddAnim([Tell("a"), Tell("b"), Tell("late", delay: 0.06f)]).OnAnimationFinish(() => _told.Add("lost"));
        _player.OnAnimationFinish(() => _told.Add("end"));
        _world.Step(2);
        Assert.Equal(["b", "a"], _told);
        Assert.True(_player.isRunning);
        _world.Step(5);
        Assert.Equal(["b", "a", "late", "end"], _told);
        Assert.False(_player.isRunning);

        _player.OnAnimationFinish(() => _told.Add("idle"));
        Assert.Equal("idle", _told[^1]);
    }

    [Fact]
    public void A_call_without_delay_is_made_at_once_and_others_in_their_step()
    {
        _player.DelayCall(0, () => _told.Add("now")).DelayCall(0.1f, () => _player.DelayCall(0.02f, () => _told.Add("after")))
            .DelayCall(0.1f, () => _told.Add("due"));
        Assert.Equal(["now"], _told);
        _world.Step(4);
        Assert.Equal(["now"], _told);
        _world.Step(1);
        Assert.Equal(["now", "due"], _told);
        _world.Step(2);
        Assert.Equal(["now", "due", "after"], _told);
    }

    [Fact]
    public void A_callback_may_empty_the_player()
    {
        _player.AddAnim([Tell("never", delay: 1), new Anim(0, 0, _player.ResetAnimPlayerData)]).OnAnimationFinish(() => _told.Add("end"));
        _player.DelayCall(0.5f, () => _told.Add("never"));
        _world.Step(100);
        Assert.Empty(_told);
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void A_tween_waits_for_the_player_and_counts_its_delay_and_loops()
    {
        var at = new SceneObject("piece").Transform;
        var anim = ZTweenAnim.GetOneTweenAnim(at.DOLocalMove(new(100, 0), 0.5f).WithDelay(0.2f).WithLoops(3));
        Assert.Equal((0, 1.7f), (anim.delayTime, anim.animTime));
        _world.Step(10);
        Assert.Equal(0, at.LocalPosition.X);
        _player.AddAnim(anim);
        _world.Step(100);
        Assert.Equal(100, at.LocalPosition.X);
    }

    [Theory]
    [InlineData(true, 50)]
    [InlineData(false, -50)]
    public void An_arc_leaves_the_straight_line_on_the_wanted_side(bool left, float height) =>
        Assert.Equal(new(50, height, 0), ZEraseTweenExtension.GetBezierControlPoints(default, new(100, 0, 0), 0.5f, left));
}
