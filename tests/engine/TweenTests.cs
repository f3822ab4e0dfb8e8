/*
 * Checks tweens of transforms and plain values: eases, loops, sequences, callbacks and ways of
 * stopping them. Most tests start a tween on _thing, let Xs step the world and compare the x
 * position after each frame with a written row of numbers. Callbacks made by Tell write to _told,
 * which shows their order. Steps are mostly 0.1 seconds and eases often linear, so that the
 * expected values can be worked out by hand.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class TweenTests : IDisposable
{
    private readonly World _world = new();
    private readonly Transform _thing = new SceneObject("thing").Transform;
    private readonly List<string> _told = [];
    public void Dispose() => _world.Dispose();

    private string Told() => string.Join(" ", _told);
    /// <summary>
    /// Returns an action, so the word is written when the tween calls it and not when the test sets
    /// it up.
    /// </summary>
    private Action Tell(string what) => () => _told.Add(what);

    /// <summary>
    /// Steps the world itself, so calling it twice goes on from where the first call stopped. The
    /// invariant culture keeps the decimal point the same on any machine.
    /// </summary>
    private string Xs(int frames, float seconds = 0.1f)
    {
        var seen = new List<float>();
        for (int i = 0; i < frames; i++)
        {
            _world.Step(1, seconds);
            seen.Add(_thing.LocalPosition.X);
        }
        return string.Join(" ", seen.Select(x => MathF.Round(x, 2).ToString(CultureInfo.InvariantCulture)));
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Easing.Evaluate(ease, 0f, 2f), 4);
            // The flash eases may end at 0, as OutFlash with 2 does below. The comparison needs
            // them to come last in the enum.
            if (ease < Ease.Flash) Assert.Equal(1, Easing.Evaluate(ease, 2f, 2f), 4);
            // Time 1 of 2 is the middle, where eases made of two halves join; a gap between the
            // halves would show here.
            Assert.InRange(Easing.Evaluate(ease, 0.999f, 2f) - Easing.Evaluate(ease, 1f, 2f), -0.05f, 0.05f);
        }
    }

    /// <summary>
    /// For example OutQuad at 0.5 is 1 - 0.5 * 0.5 = 0.75. OutBack with an overshoot of 0 is a
    /// plain cubic, 1 - 0.4 * 0.4 * 0.4 = 0.936.
    /// </summary>
    [Theory]
    [InlineData(Ease.OutQuad, 0.5f, Easing.DefaultOvershoot, 0.75f)]
    [InlineData(Ease.InOutCubic, 0.25f, Easing.DefaultOvershoot, 0.0625f)]
    [InlineData(Ease.OutBack, 0.6f, Easing.DefaultOvershoot, 1.0994f)]
    [InlineData(Ease.OutBack, 0.6f, 0f, 0.936f)]
    [InlineData(Ease.OutFlash, 0.5f, 2f, 1f)]
    [InlineData(Ease.OutFlash, 1f, 2f, 0f)]
    [InlineData(Ease.Flash, 1f, 3f, 1f)]
    public void Eases(Ease ease, float t, float overshoot, float expected) => Assert.Equal(expected, Easing.Part(ease, t, overshoot), 3);

    /// <summary>
    /// A round takes four frames. Where Restart begins a new round the fourth frame already shows
    /// 0, while the last round stays at 10. Yoyo with two rounds ends where it began, a count of -1
    /// never ends, and Incremental starts each round from the end of the one before.
    /// </summary>
    [Theory]
    [InlineData(1, LoopKind.Restart, "2.5 5 7.5 10 10 10 10 10 10")]
    [InlineData(2, LoopKind.Restart, "2.5 5 7.5 0 2.5 5 7.5 10 10")]
    [InlineData(2, LoopKind.Yoyo, "2.5 5 7.5 10 7.5 5 2.5 0 0")]
    [InlineData(-1, LoopKind.Yoyo, "2.5 5 7.5 10 7.5 5 2.5 0 2.5")]
    [InlineData(2, LoopKind.Incremental, "2.5 5 7.5 10 12.5 15 17.5 20 20")]
    public void Loops(int count, LoopKind kind, string expected)
    {
        _thing.TweenLocalX(10, 0.4f).WithEase(Ease.Linear).WithLoops(count, kind);
        Assert.Equal(expected, Xs(9));
    }

    [Fact]
    public void It_begins_where_the_target_is_after_its_delay()
    {
        var move = _thing.TweenLocalX(10, 0.2f).WithEase(Ease.Linear).WithDelay(0.1f).WithLoops(3);
        // The full duration is three rounds of 0.2 without the delay.
        Assert.Equal((0.1f, 0.6f), (move.Delay, MathF.Round(move.FullDuration, 4)));
        // The start is read only when the delay is over, so this later position counts: from 6 to
        // 10, with 8 half way.
        _thing.LocalPosition = new(6, 0, 0);
        Assert.Equal("6 8 6", Xs(3));
    }

    [Fact]
    public void The_frame_in_which_it_was_made_does_not_count()
    {
        // A screen that takes long to create must still show its whole opening animation.
        var maker = new SceneObject("maker").AddComponent<Maker>();
        // Made during a frame, the tween stays at 0 in that frame. One made between frames, as in
        // the other tests, moves at the next step.
        maker.Make = () => _thing.TweenLocalX(10, 0.4f).WithEase(Ease.Linear);
        Assert.Equal("0 2.5", Xs(2));
    }

    private sealed class Maker : Component
    {
        public Action? Make;

        private void OnFrame()
        {
            Make?.Invoke();
            // Cleared so that later frames do not start another tween.
            Make = null;
        }
    }

    [Fact]
    public void Ends_can_be_relative_turned_round_given_as_speed_and_changed()
    {
        _thing.LocalPosition = new(4, 0, 0);
        // Relative adds the 4 to the present 4, so the end is 8.
        _thing.TweenLocalX(4, 0.2f).WithEase(Ease.Linear).Relative();
        Assert.Equal("6 8", Xs(2));
        // From swaps the ends: x jumps to 0 at once, before any frame, and moves back to the 8 it
        // had.
        _thing.TweenLocalX(0, 0.2f).WithEase(Ease.Linear).From();
        Assert.Equal(0, _thing.LocalPosition.X);
        Assert.Equal("4 8", Xs(2));
        // The 20 is now units per second. The 6 units from 8 to 2 take 0.3 seconds, 2 in each
        // frame.
        _thing.TweenLocalX(2, 20).WithEase(Ease.Linear).BySpeed();
        Assert.Equal("6 4 2 2", Xs(4));
        var chase = _thing.TweenLocalX(4, 0.2f).WithEase(Ease.Linear);
        chase.OnStep(() => _told.Add("arrived"));
        Assert.Equal("3", Xs(1));
        // The new way starts at the present 3 and takes its own 0.3 seconds. The old end is never
        // reached, so "arrived" is told once.
        chase.ChangeEnd(9, 0.3f);
        Assert.Equal("5 7 9", Xs(3));
        Assert.Equal("arrived", Told());
    }

    [Fact]
    public void Callbacks_come_in_order_and_once()
    {
        var move = _thing.TweenLocalX(1, 0.2f).WithLoops(2).WithDelay(0.1f)
            .OnStart(Tell("start")).OnPlay(Tell("play")).OnStep(Tell("step")).OnComplete(Tell("complete")).OnKill(Tell("kill")).OnUpdate(Tell("."));
        _world.Step(2, 0.1f);
        move.Pause();
        _world.Step(2, 0.1f);
        move.Play();
        _world.Step(5, 0.1f);
        // Resuming tells "play" again but not "start". The two paused frames add no dot, and the
        // second round's step comes before complete and kill.
        Assert.Equal("play start . . play step . . . step complete kill", Told());
        Assert.False(move.IsAlive);
        // On a tween that has already ended this must do nothing.
        move.Kill(complete: true);
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void A_sequence_runs_its_parts_in_time()
    {
        // The scale joins the first move at 0 and the callback comes at 0.2. After the interval
        // and the delay, the move back runs from 0.4 to 0.6. The callback inserted last has time
        // 0, so it is told first.
        Tweens.Sequence()
            .Append(_thing.TweenLocalX(10, 0.2f).WithEase(Ease.Linear))
            .Join(_thing.TweenScale(2, 0.1f))
            .AppendCallback(Tell("there"))
            .AppendInterval(0.1f)
            .Append(_thing.TweenLocalX(0, 0.2f).WithEase(Ease.Linear).WithDelay(0.1f))
            .InsertCallback(0, Tell("off"))
            .OnComplete(Tell("back"));
        Assert.Equal("5 10 10 10 5 0 0", Xs(7));
        Assert.Equal("off there back", Told());
        Assert.Equal(2, _thing.LocalScale.X);
    }

    /// <summary>
    /// Restart runs the callbacks in each round. Yoyo goes back in its second round without running
    /// them again.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, "a b a b", "5 0 5 10 10")]
    [InlineData(LoopKind.Yoyo, "a b", "5 10 5 0 0")]
    public void A_sequence_loops_as_a_whole(LoopKind kind, string told, string xs)
    {
        Tweens.Sequence().AppendCallback(Tell("a")).Append(_thing.TweenLocalX(10, 0.2f).WithEase(Ease.Linear)).AppendCallback(Tell("b")).WithLoops(2, kind);
        Assert.Equal(xs, Xs(5));
        Assert.Equal(told, Told());
    }

    [Fact]
    public void A_long_frame_leaves_nothing_out()
    {
        Tweens.Sequence()
            .Append(_thing.TweenLocalX(10, 0.05f)).AppendCallback(() => _told.Add("at " + _thing.LocalPosition.X))
            .Append(_thing.TweenLocalX(20, 0.05f)).AppendCallback(() => _told.Add("at " + _thing.LocalPosition.X));
        // One frame covers the whole sequence. Each callback must still see the position of its
        // own moment, 10 and then 20, not just the final one.
        _world.Step(1, 0.3f);
        Assert.Equal("at 10 at 20", Told());
    }

    [Fact]
    public void Completing_runs_what_is_left_and_killing_does_not()
    {
        TweenSequence Make(string id) => Tweens.Sequence().Append(_thing.TweenLocalX(10, 1)).AppendCallback(Tell(id)).OnComplete(Tell("end")).WithId(id);
        Make("killed");
        Make("completed");
        _world.Step();
        // Both return how many they stopped. Killing leaves the callbacks out; completing jumps to
        // the end and runs those still to come.
        Assert.Equal((1, 1), (Tweens.Kill("killed"), Tweens.Kill("completed", complete: true)));
        Assert.Equal("completed end", Told());
        Assert.Equal(10, _thing.LocalPosition.X);
    }

    [Fact]
    public void Tweens_are_stopped_by_their_target_even_within_a_sequence()
    {
        var other = new SceneObject("other").Transform;
        _thing.TweenScale(2, 1);
        Tweens.Sequence().Append(_thing.TweenLocalX(10, 0.2f)).Join(other.TweenLocalX(10, 0.2f)).AppendCallback(Tell("goes on"));
        // The two are the scale tween and the part inside the sequence. The sequence itself goes
        // on with its other part and its callback.
        Assert.Equal(2, Tweens.Kill(_thing.SceneObject));
        Assert.Equal("0 0 0", Xs(3));
        Assert.Equal((10, "goes on"), (other.LocalPosition.X, Told()));
    }

    [Fact]
    public void A_tween_may_stop_itself_its_siblings_and_all_in_a_callback()
    {
        var first = _thing.TweenLocalX(10, 0.4f).WithEase(Ease.Linear);
        var second = _thing.TweenLocalY(10, 0.4f);
        // The second tween is killed in the first frame before it has moved, so y stays 0. The new
        // one is made within that frame and therefore starts moving in the next.
        first.OnUpdate(() => { second.Kill(); first.Kill(); _thing.TweenLocalX(0, 0.1f); });
        // Declared first because the callback needs the variable before the sequence is assigned
        // to it.
        TweenSequence sequence = null!;
        sequence = Tweens.Sequence().AppendCallback(() => sequence.Kill()).AppendCallback(Tell("never"));
        Assert.Equal("2.5 0 0", Xs(3));
        Assert.Equal((0, ""), (_thing.LocalPosition.Y, Told()));
        _thing.TweenLocalX(5, 1).WithId("spared");
        _thing.TweenLocalY(5, 1);
        Tweens.KillAll(exceptIds: "spared");
        Assert.Equal(1, Tweens.Count);
    }

    [Fact]
    public void It_ends_quietly_with_its_object_and_after_a_fault()
    {
        _thing.TweenLocalX(10, 1).WithLoops(-1).OnKill(Tell("gone"));
        // The setter fails on its first use. The tween must then be dropped, or three frames would
        // record more than one error.
        Tweens.To(() => 0f, _ => throw new InvalidOperationException("a bad setter"), 1f, 1f);
        _thing.SceneObject.DestroyNow();
        _world.Step(3);
        Assert.Equal(("gone", 0), (Told(), Tweens.Count));
        Assert.Single(_world.Errors);
    }

    [Fact]
    public void Rewound_it_stands_where_it_began_and_can_be_played_again()
    {
        // Kept leaves the finished sequence alive, so that it can be restarted.
        var move = Tweens.Sequence().Append(_thing.TweenLocalX(10, 0.1f)).Append(_thing.TweenLocalX(20, 0.1f)).Kept().OnComplete(Tell("end"));
        Assert.Equal("10 20 20", Xs(3));
        Assert.True(move is { IsAlive: true, IsComplete: true, IsPlaying: false });
        move.Restart();
        // The operands are evaluated from left to right, so the position is read before Xs steps.
        // It shows that Restart rewinds at once.
        Assert.Equal("0 10 20", _thing.LocalPosition.X + " " + Xs(2));
        move.GoTo(0.05f);
        // Half of the first part's time gives 7.5 and not 5, because the default ease is not
        // linear.
        Assert.Equal(7.5f, _thing.LocalPosition.X, 3);
        Assert.Equal("end end", Told());
    }

    [Fact]
    public void Real_time_ones_run_while_the_game_stands_still()
    {
        Time.Scale = 0;
        // With the time scale at 0 only an unscaled call gets any time.
        Tweens.Call(0.1f, Tell("real"), unscaled: true);
        Tweens.Call(0.1f, Tell("game"));
        _world.Step(3, 0.1f);
        Assert.Equal("real", Told());
    }

    [Fact]
    public void Turns_take_the_shortest_way_unless_asked_for_the_full_one()
    {
        _thing.LocalEulerAngles = new(0, 0, 350);
        _thing.TweenLocalRotation(new(0, 0, 10), 0.2f).WithEase(Ease.Linear);
        _world.Step(1, 0.1f);
        // Half way from 350 to 10 is 0, which may read as 359.99. The shift by 180 turns that into
        // -0.01.
        Assert.Equal(0, (_thing.LocalEulerAngles.Z + 180) % 360 - 180, 2);
        _world.Step(1, 0.1f);
        _thing.TweenLocalRotation(new(0, 0, 370), 0.2f, fullTurn: true).WithEase(Ease.Linear);
        _world.Step(1, 0.1f);
        // The full way from 10 to 370 passes 190 in the middle; the shortest way would not move at
        // all.
        Assert.Equal(190, _thing.LocalEulerAngles.Z, 2);
        _world.Step(1, 0.1f);
        // TweenTurn adds to the present rotation: from 10 to 30, and back with the second round.
        _thing.TweenTurn(new(0, 0, 20), 0.1f).WithLoops(2, LoopKind.Yoyo);
        _world.Step(1, 0.1f);
        Assert.Equal(30, _thing.LocalEulerAngles.Z, 2);
        _world.Step(1, 0.1f);
        Assert.Equal(10, _thing.LocalEulerAngles.Z, 2);
    }

    [Fact]
    public void Curved_ways_end_where_they_should()
    {
        var end = new Vector3(10, 5, 0);
        foreach (var way in (Func<Tween>[])
        [
            () => _thing.TweenLocalPath(TweenPath.Through([new(5, 9, 0), end]), 0.4f),
            () => _thing.TweenLocalPath(TweenPath.Bezier([new(0, 9, 0), new(9, 9, 0), end]), 0.4f),
            () => _thing.TweenLocalJump(end, 4, 2, 0.4f),
        ])
        {
            // The start is set before the tween is made, which is why the ways are functions and
            // not finished tweens.
            _thing.LocalPosition = default;
            way();
            _world.Step(1, 0.1f);
            Assert.True(_thing.LocalPosition.Y > 2.5f, "it goes over the straight line");
            _world.Step(4, 0.1f);
            Assert.Equal(end, _thing.LocalPosition);
        }
        _thing.TweenShakePosition(0.4f, new(2, 2, 0));
        _thing.TweenPunchScale(new(0.5f), 0.4f);
        _world.Step(1, 0.07f);
        Assert.True(_thing.LocalPosition != end && _thing.LocalScale.X > 1.1f);
        _world.Step(5, 0.1f);
        // Shake and punch must return exactly to where they began, without rounding left over.
        Assert.Equal((end, Vector3.One), (_thing.LocalPosition, _thing.LocalScale));
    }

    [Fact]
    public void Updates_allocate_nothing()
    {
        for (int i = 0; i < 100; i++)
        {
            _thing.TweenLocalPosition(Vector3.One, 100);
            Tweens.Sequence().Append(_thing.TweenScale(2, 100).WithEase(Ease.OutBack)).Join(_thing.TweenLocalRotation(new(0, 0, 90), 100));
        }
        // The first frames may allocate while the tweens start, so they run before the
        // measurement. With 100 seconds each, none of them ends during it.
        _world.Step(3);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // The loop is called directly, so that nothing World.Step might add is counted.
        for (int i = 0; i < 50; i++) GameLoop.Step(0.02f);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
    }
}
