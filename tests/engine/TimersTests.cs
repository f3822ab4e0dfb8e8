/*
 * Starts timers, steps the world in frames of 0.02 seconds and checks in which frame each call
 * comes. Callbacks write to _called, mostly with the frame number. A TimerHandle passed to Start
 * controls the timer that was last started with it.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class TimersTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _called = [];
    public void Dispose() => _world.Dispose();

    private string Called() => string.Join(" ", _called);

    [Fact]
    public void Calls_come_after_their_delay_as_often_as_asked_and_never_inside_the_start()
    {
        Timers.Start(() => _called.Add("now@" + Time.FrameCount));
        // The first call comes after two frames and the others two frames apart: 2, 4 and 6.
        Timers.Start(about => _called.Add($"{about}@{Time.FrameCount}"), "three", 0.04f, 3, 0.04f);
        // It runs in frame 1, so the timer it starts must wait for frame 2. The exception after
        // that is recorded and must not hold up the other timers.
        Timers.Start(() => { Timers.Start(() => _called.Add("nested@" + Time.FrameCount)); throw new InvalidOperationException("one fails"); });
        Assert.Empty(_called);
        _world.Step(10);
        Assert.Equal("now@1 three@2 nested@2 three@4 three@6", Called());
        Assert.Single(_world.Errors);
    }

    [Fact]
    public void A_handle_cancels_pauses_and_is_used_again()
    {
        var handle = new TimerHandle();
        Timers.Start(() => _called.Add("given up"), 0.02f, handle: handle);
        // Starting with a handle in use cancels its earlier timer. A count of 0 repeats until
        // cancelled.
        Timers.Start(() => _called.Add("a@" + Time.FrameCount), 0.04f, 0, 0.02f, handle);
        _world.Step();
        // One of the two frames of delay has passed. Frames 2 to 6 do not count, so the call comes
        // in frame 7.
        handle.IsPaused = true;
        _world.Step(5);
        handle.IsPaused = false;
        _world.Step(2);
        Assert.True(handle.IsActive);
        handle.Cancel();
        _world.Step(3);
        Assert.Equal("a@7 a@8", Called());
        Timers.Start(() => _called.Add("b"), handle: handle);
        _world.Step(2);
        Assert.Equal("a@7 a@8 b", Called());
        Assert.False(handle.IsActive);
    }
}
