/*
 * Runs routines on a component and checks in which frame each step happens. Steps writes the frame
 * number into _done before each wait, and a closing entry when its iterator ends or is disposed. A
 * test starts routines on a Host, steps the world and compares the joined list, so both order and
 * frame numbers must fit. A default step is 0.02 seconds, so a wait of 0.1 takes five frames.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class RoutineTests : IDisposable
{
    private readonly World _world = new();
    private readonly List<string> _done = [];
    public void Dispose() => _world.Dispose();

    /// <summary>
    /// Its private methods are reached by name: tests pass "CallMe" and "Count" as text, and
    /// OnFrame runs each frame without a call from here. Renaming one breaks them without a compile
    /// error.
    /// </summary>
    private class Host : Component
    {
        public Action? Each;
        public int Called;
        private void OnFrame() => Each?.Invoke();
        private void CallMe() => Called++;

        private IEnumerator Count()
        {
            Called++;
            yield break;
        }
    }

    private sealed class Heir : Host;

    /// <summary>
    /// Nothing in here runs until the first MoveNext. The finally block also runs when a waiting
    /// iterator is disposed, which is how a stopped routine still logs "closes".
    /// </summary>
    private IEnumerator Steps(string name, params object?[] waits)
    {
        try
        {
            foreach (var wait in waits)
            {
                _done.Add($"{name}@{Time.FrameCount}");
                yield return wait;
            }
            _done.Add($"{name} ends@{Time.FrameCount}");
        }
        finally
        {
            _done.Add($"{name} closes");
        }
    }

    private string Done() => string.Join(" ", _done);

    [Fact]
    public void A_wait_for_the_next_frame_never_ends_in_the_frame_that_began_it()
    {
        var host = new SceneObject().AddComponent<Host>();
        bool started = false;
        // The null wait begun in frame 1 ends in frame 2. The end-of-frame wait ends in that same
        // frame, hence "a@2" twice, but the null wait begun there must last until frame 3.
        host.Each = () => { if (!started) host.StartRoutine(Steps("a", null, new WaitEndOfFrame(), null)); started = true; };
        _world.Step(5);
        Assert.Equal("a@1 a@2 a@2 a ends@3 a closes", Done());
    }

    [Fact]
    public void Routines_wait_for_time_for_one_another_and_for_conditions()
    {
        var host = new SceneObject().AddComponent<Host>();
        bool open = false;
        // The first step runs inside StartRoutine, before any frame, so it is logged at frame 0.
        var inner = host.StartRoutine(Steps("inner", new WaitSeconds(0.1f)));
        host.StartRoutine(Steps("outer", inner, Steps("nested", new WaitUntil(() => open))));
        _world.Step(7);
        Assert.Equal("inner@0 outer@0 inner ends@5 inner closes outer@5 nested@5", Done());
        // Frame 8 is the first to see the condition true, and the outer routine must go on in that
        // same frame.
        open = true;
        _world.Step();
        Assert.EndsWith("nested ends@8 nested closes outer ends@8 outer closes", Done());
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("deactivate")]
    [InlineData("deactivate and activate")] // what waited does not come back
    [InlineData("destroy")]
    public void What_is_stopped_early_still_runs_its_closing_part(string how)
    {
        var host = new SceneObject().AddComponent<Host>();
        // Four waits are more than the test uses up, so a routine that was not stopped would log
        // "a@2".
        var routine = host.StartRoutine(Steps("a", null, null, null, null));
        _world.Step();
        switch (how)
        {
            case "stop": host.StopRoutine(routine); break;
            case "deactivate": host.SceneObject.SetActive(false); break;
            case "deactivate and activate":
                host.SceneObject.SetActive(false);
                host.SceneObject.SetActive(true);
                break;
            default: host.SceneObject.DestroyNow(); break;
        }
        _world.Step(3);
        Assert.Equal("a@0 a@1 a closes", Done());
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(0, true)] // in its first step
    [InlineData(1, true)]
    [InlineData(1, false)] // in its last
    public void A_routine_that_stops_itself_ends_its_step_and_closes_once(int waitsBefore, bool waitsAgain)
    {
        var host = new SceneObject().AddComponent<Host>();
        host.StartRoutine(Stopping());
        _world.Step(3);
        Assert.Equal("rest closes", Done());

        IEnumerator Stopping()
        {
            try
            {
                // With no waits before it, the stop comes while StartRoutine is still running the
                // first step.
                for (int i = 0; i < waitsBefore; i++) yield return null;
                host.StopAllRoutines();
                _done.Add("rest");
                if (!waitsAgain) yield break;
                // A stopped routine may still yield once more. It must then be closed and not
                // resumed, or "too far" would be logged.
                yield return null;
                _done.Add("too far");
            }
            finally
            {
                _done.Add("closes");
            }
        }
    }

    [Fact]
    public void A_routine_is_found_by_name_though_it_is_private_in_a_base_class()
    {
        var heir = new SceneObject().AddComponent<Heir>();
        heir.StartRoutine("Count");
        Assert.Equal(1, heir.Called);
    }

    [Fact]
    public void Delayed_calls_by_name_come_once_or_again_until_cancelled()
    {
        var host = new SceneObject().AddComponent<Host>();
        host.CallLater("CallMe", 0.1f);
        _world.Step(10);
        Assert.Equal(1, host.Called);
        // First after 0.1 seconds, then every 0.04: frames 5, 7 and 9 make three calls, and with
        // the earlier one four.
        host.CallLater("CallMe", 0.1f, 0.04f);
        _world.Step(9);
        Assert.Equal(4, host.Called);
        host.CancelCalls("CallMe");
        _world.Step(10);
        Assert.Equal(4, host.Called);
    }
}
