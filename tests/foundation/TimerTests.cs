using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Tessary.CM;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public sealed class TimerTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _called = [];
    private readonly TimerManager _timers;

    public TimerTests() => _timers = new SceneObject().AddComponent<TimerManager>();

    public void Dispose()
    {
        TimerManager.ResetStatic();
        RoutineHelper.ResetStatic();
        RunTimer.ResetStatic();
        _world.Dispose();
    }

    private string Called()
    {
        var called = string.Join(" ", _called);
        _called.Clear();
        return called;
    }

    private int Start(float delay, bool once = false, bool frames = false, string name = "t")
    {
        var id = _timers.GetUpdateTimer(delay, _ => _called.Add(name + Time.FrameCount), once, frames, true);
        _timers.OnStartTimer(id);
        return id;
    }

    // A timer that starts before the first frame is first advanced in that frame.
    [Theory]
    [InlineData(0.1f, false, 0.5f, "t1 t2 t3 t4 t5")] // late, it comes once a frame
    [InlineData(0, false, 0.02f, "t1 t2 t3 t4 t5")]
    [InlineData(0.04f, false, 0.02f, "t2 t4")]
    [InlineData(0, true, 0.02f, "t1 t2 t3 t4 t5")]
    [InlineData(1, true, 0.02f, "t1 t2 t3 t4 t5")]
    [InlineData(2.5f, true, 0.02f, "t3")] // the next whole frame
    public void A_repeating_timer_counts_seconds_or_frames(float delay, bool frames, float frameTime, string expected)
    {
        Start(delay, frames: frames);
        _world.Step(5, frameTime);
        Assert.Equal(expected, Called());
    }

    [Fact]
    public void A_timer_is_paused_resumed_stopped_and_its_dead_id_never_wakes()
    {
        var id = Start(0.06f, once: true);
        Assert.Equal(1, id);
        _world.Step();
        _timers.OnPauseTimer(id);
        _world.Step(5);
        _timers.OnResumeTimer(id);
        _world.Step(2);
        Assert.Equal("t8", Called());
        Assert.False(_timers.IsTimerRunning(id));
        _world.Step(); // taken out here
        var next = Start(0.02f, once: true, name: "n");
        _timers.OnStartTimer(id);
        _timers.OnStopTimer(id);
        _world.Step(2);
        Assert.Equal((2, "n10"), (next, Called()));

        var tagged = Start(0, name: "a");
        Start(0, name: "b");
        _timers.SetTimerID(tagged, 7);
        _timers.PauseAllTimer(7);
        _world.Step();
        Assert.Equal("b12", Called());
        _timers.StopAllTimmer(-1);
        _world.Step(2);
        Assert.Equal("", Called());

        // A timer that has fired loses its tag with its id, because the object is reused for another timer.
        _timers.SetTimerID(Start(0, once: true, name: "c"), 7);
        _world.Step(2);
        Start(0, name: "d");
        _timers.StopAllTimmer(7);
        _world.Step();
        Assert.Equal("c15 d17", Called());
    }

    [Fact]
    public void Callbacks_start_and_stop_timers_and_one_that_fails_stops_nobody()
    {
        var late = 0;
        _timers.OnStartTimer(_timers.GetUpdateTimer(0, _ =>
        {
            Start(0, once: true, name: "next");
            late = _timers.GetLateUpdateTimer(0, _ => _called.Add("late" + Time.FrameCount), true, false, true);
            _timers.OnStartTimer(late);
            throw new InvalidOperationException("torn");
        }, true, false, true));
        Start(0, once: true, name: "other");
        _world.Step(2);
        Assert.Equal("other1 late1 next2", Called());
        Assert.StartsWith("error: timer callBackSystem.InvalidOperationException: torn", Assert.Single(_world.Errors));
    }

    [Fact]
    public void Thousands_of_timers_that_fired_are_used_again()
    {
        for (var frame = 0; frame < 50; frame++)
        {
            for (var i = 0; i < 10; i++) Start(0, once: true);
            _world.Step();
        }

        Assert.Equal(500, _called.Count);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) _timers.GetUpdateTimer(1, null, true, false, true);
        Assert.True(GC.GetAllocatedBytesForCurrentThread() - before < 10 * 60, "timers were made anew");
    }

    [Fact]
    public void Keyed_waits_call_back_once_unless_cancelled()
    {
        var routines = new SceneObject().AddComponent<RoutineHelper>();
        OnCallBack Note(string name) => () => _called.Add(name + Time.FrameCount);
        var keys = new[]
        {
            routines.StartWaitForFrame(() => routines.StartWaitForNextFrame(Note("inner")), 0),
            routines.StartWaitForSecond(Note("second"), 0.04f),
            routines.StartWaitForFrame(Note("frames"), 2),
            routines.WaitForFrameEnd(Note("end")),
        };
        Assert.Equal([1, 3, 4, 5], keys);
        routines.StopRoutine(99);
        var stopped = routines.StartWaitForNextFrame(Note("stopped"));
        routines.StopRoutine(stopped);
        _world.Step(3);
        Assert.Equal(["end1", "frames2", "inner1", "second2"], _called.Order());
        _called.Clear();
        routines.StartWaitForNextFrame(Note("cleared"));
        routines.Clear();
        _world.Step(2);
        Assert.Equal("", Called());
    }

    [Fact]
    public void Small_waits_hide_a_child_and_come_in_the_next_frame_at_the_soonest()
    {
        var host = RoutineProvider.Instance;
        Assert.Equal("RoutineProvider", host.SceneObject.Name);
        var parent = new SceneObject("parent");
        foreach (var name in new[] { "other", "door", "door" }) new SceneObject(name).Transform.SetParent(parent.Transform);
        host.DelaySetChildVisibleByName(0, parent, "door", false);
        host.Delay(0, () => _called.Add("d" + Time.FrameCount));
        Assert.Null(host.Delay(0, null));
        Assert.Equal("", Called());
        _world.Step();
        Assert.Equal("d1", Called());
        Assert.Equal([true, false, true], parent.Transform.Children.Select(child => child.SceneObject.ActiveSelf));
        host.SceneObject.SetActive(false);
        Assert.Null(host.Delay(0, () => { }));
        Assert.Empty(_world.Errors);
    }

    [Fact]
    public void Code_that_is_no_component_runs_in_every_frame()
    {
        var runner = new SceneObject("ARuntimeRoot").AddComponent<RunTimer>();
        Assert.Same(runner, RunTimer.Instance);
        void Update() => _called.Add("u");
        runner.OnLateUpdate += () => _called.Add("l");
        runner.OnFixedUpdate += () => _called.Add("f");
        runner.OnUpdate += Update;
        runner.OnUpdate += Update;
        _world.Step();
        _world.Step();
        runner.OnUpdate -= Update;
        _world.Step();
        Assert.Equal("u u l f u u l f u l", Called()); // a component hears fixed steps from its first frame on
    }

    [Fact]
    public void The_real_clock_follows_the_engines()
    {
        _world.Step(seconds: 2.5f);
        RealTimer.Reset();
        Assert.InRange(RealTimer.elapsedSeconds, 2.5f, 3.5f);
        Assert.InRange(RealTimer.elapsedMilliseconds, 2000, 3000); // whole seconds of the offset
        _world.Step(seconds: 2);
        RealTimer.UpdateTimeOffset();
        Assert.InRange(RealTimer.elapsedSeconds, 4.49f, 5.5f);
    }
}
