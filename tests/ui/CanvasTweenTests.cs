/*
 * Checks tweens by letting them run for a counted time and reading the size, place or value they
 * have reached. Scale makes one that grows from 1 to 3 in a second unless told otherwise, and it
 * waits for Play or an activation. Fade makes one that begins as soon as its object is activated.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class CanvasTweenTests : IDisposable
{
    private readonly World _world = new();

    public void Dispose()
    {
        Assert.Empty(_world.Errors);
        _world.Dispose();
    }

    [Fact]
    public void It_waits_runs_once_and_ends_on_its_end()
    {
        var tween = Scale(delay: 0.5f);
        float atEnd = 0;
        tween.onFinished += () => atEnd = tween.Transform.LocalScale.X;
        tween.Play();
        Step(0.5f);
        Assert.Equal(1, tween.Transform.LocalScale.X, 2);
        // This makes 1 s, of which 0.5 s were delay, so the size is halfway; it ends at 1.5 s.
        Step(0.5f);
        Assert.Equal(2, tween.Transform.LocalScale.X, 1);
        Step(0.6f);
        // atEnd is 3 only if the last value is set before the callback runs.
        Assert.Equal((3, 3, false), (tween.Transform.LocalScale.X, atEnd, tween.Enabled));
    }

    [Theory]
    [InlineData(false, 0.5f, 1)]
    [InlineData(false, 1.5f, -1)]
    [InlineData(true, 0.5f, -1)]
    [InlineData(true, 1.5f, 1)]
    public void Back_and_forth_it_turns_at_each_end(bool reverse, float after, int way)
    {
        var tween = Scale();
        (tween.m_style, tween.m_reverse) = (AutoRun.Style.PingPong, reverse);
        tween.Play();
        Step(after);
        float before = tween.Transform.LocalScale.X;
        _world.Step();
        // One frame tells the direction: at 0.5 s the first pass is under way, at 1.5 s the way
        // back, and reverse swaps the two.
        Assert.Equal(way, MathF.Sign(tween.Transform.LocalScale.X - before));
    }

    [Fact]
    public void A_curve_may_lead_a_size_beyond_its_end_but_never_a_place()
    {
        // The single key makes the curve 2 at all times. The size goes to 1 + 2 * (3 - 1) = 5,
        // while the place stops at its end, 10.
        var beyond = new AnimationCurve { Keys = [new() { Time = 0, Value = 2 }] };
        var scale = Scale();
        var place = scale.AddComponent<UTweenPosition>();
        place.to = new Vector3(10, 0, 0);
        place.m_local = true;
        place.curve = beyond;
        scale.curve = beyond;
        scale.Play();
        place.Play();
        Step(0.5f);
        Assert.Equal((5, 10), (scale.Transform.LocalScale.X, place.Transform.LocalPosition.X));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void One_that_takes_no_time_is_at_its_end(float duration)
    {
        var tween = Scale();
        tween.m_duration = duration;
        tween.Play();
        _world.Step();
        Assert.Equal(3, tween.Transform.LocalScale.X);
    }

    [Fact]
    public void One_that_plays_when_activated_plays_each_time()
    {
        var tween = Scale();
        tween.m_playMoment = AutoPlay.PlayMoment.OnActivated;
        for (int i = 0; i < 2; i++)
        {
            tween.SceneObject.SetActive(false);
            tween.SceneObject.SetActive(true);
            Step(0.1f);
            // A tenth of the way gives 1.2. In the second round this also shows that the size went
            // back from 3.
            Assert.InRange(tween.Transform.LocalScale.X, 1.1f, 1.3f);
            Step(1);
            Assert.Equal(3, tween.Transform.LocalScale.X);
        }
    }

    [Fact]
    public void The_longest_is_the_first_that_ends_last()
    {
        // Delay and duration add up to 2 s for all three, so the first one wins the tie.
        UTweener[] tweens = [Scale(0, 2), Scale(1, 1), Scale(0.5f, 1.5f)];
        Assert.Same(tweens[0], UTweener.MaxTweener(tweens));
        Assert.Null(UTweener.MaxTweener([]));
    }

    [Fact]
    public void One_that_joins_late_fades_in_step_with_the_others()
    {
        var first = Fade();
        Step(0.4f);
        var second = Fade();
        Step(0.2f);
        // The common clock stands at 0.6 s, so both are near 0.4; on a clock of its own the second
        // would be at 0.8.
        Assert.Equal(first.value, second.value, 0.03f);
        Assert.InRange(first.value, 0.3f, 0.5f);
    }

    private UTweenScale Scale(float delay = 0, float duration = 1)
    {
        var tween = new SceneObject().AddComponent<UTweenScale>();
        tween.from = Vector3.One;
        tween.to = new Vector3(3);
        tween.m_delay = delay;
        tween.m_duration = duration;
        return tween;
    }

    private static SyncTweenAlpha Fade()
    {
        // The object stays inactive until the tween is set up, so it doesn't start with default
        // values.
        var holder = new SceneObject("fade", active: false);
        holder.AddComponent<Widget>();
        var tween = holder.AddComponent<SyncTweenAlpha>();
        tween.from = 1;
        tween.to = 0;
        tween.duration = 1;
        holder.SetActive(true);
        return tween;
    }

    /// <summary>
    /// Counts on world steps of 0.02 s. The quotient is rounded, since a cast alone would lose a
    /// frame when it falls just below a whole number.
    /// </summary>
    private void Step(float seconds) => _world.Step((int)MathF.Round(seconds / 0.02f));
}
