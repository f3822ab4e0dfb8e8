/*
 * Runs small timelines through a director and checks where the playhead stands after loops, jumps
 * and pauses. The tests start a track with Play, let time pass with Run and steer by notifications
 * or direct calls. The playhead moves on from one call to the next, so a range follows from all
 * that ran before it.
 */
using System;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Story;

public sealed class StoryTimelineTests : IDisposable
{
    private readonly World _world = new();
    private readonly TimelineDirector _director = new SceneObject("timeline").AddComponent<TimelineDirector>();

    public void Dispose()
    {
        _director.Stop();
        _world.Dispose();
        Assert.Empty(_world.Errors);
    }

    [Theory]
    [InlineData(null, 2, 4)]
    [InlineData("b", 6, 8)]
    [InlineData("B", 8, 30)] // markers are kept in lower case, so this names none
    public void A_loop_track_repeats_the_stretch_that_was_named_last(string? marker, float from, float to)
    {
        Play(new LoopTrack
        {
            Clips = [At(2, 2, new LoopClip { behavior = { marker = "A" } }), At(6, 2, new LoopClip { behavior = { marker = "B" } })],
        });
        Run(9);
        // After 9 s of looping from 2 to 4 the playhead is near 3. Naming "b" lets it run on to 8
        // and turn back to 6; an unknown name frees it altogether, to about 12.
        if (marker != null) Send(TimelineNotifications.Loop, marker);
        Run(9);
        Assert.InRange(_director.Time, from, to + 0.1);
    }

    [Fact]
    public void A_jump_holds_the_timeline_until_its_event_and_a_pause_acts_once()
    {
        var jump = new TimeMachineClip
        {
            action = TimeMachineBehaviour.TimeMachineAction.JumpToMarker,
            condition = TimeMachineBehaviour.Condition.Event,
            markerToJumpTo = "m",
        };
        var pause = new TimeMachineClip { action = TimeMachineBehaviour.TimeMachineAction.Pause };
        Play(new TimeMachineTrack { Clips = [At(1, 0.5, new TimeMachineClip { markerLabel = "m" }), At(2, 1, jump), At(4, 1, pause)] });
        // Another event must not release the jump: the playhead keeps going back from 2 to 1 until
        // "m" is sent.
        Send(TimelineNotifications.CycleFrame, "other");
        Run(6);
        Assert.InRange(_director.Time, 1, 2.1);
        Send(TimelineNotifications.CycleFrame, "m");
        Run(6);
        Assert.InRange(_director.Time, 4, 4.1);
        _director.Resume();
        Run(2);
        // The pause clip reaches from 4 to 5 but must not stop the playhead again, so 2 s lead to
        // about 6.
        Assert.InRange(_director.Time, 5.8, 6.2);
    }

    [Fact]
    public void Loop_ranges_repeat_until_the_next_is_asked_for_and_bear_bad_entries()
    {
        var messages = _director.AddComponent<TimelineRevMsg>();
        (messages.loopcliptime, messages.effects) = (["1.5,3", "x"], ["1,2|Flag|12.5"]);
        var flag = new SceneObject("Flag", active: false);
        flag.Transform.SetParent(_director.Transform);
        Play(new TimelineTrack());
        Run(8);
        Assert.InRange(_director.Time, 1.5, 3.1);
        // Just one range is well formed, so asking for 2 leaves none to repeat.
        messages.Next(2);
        Assert.False(messages.IsInLoopClip());
        messages.OnPlayEffectEnd(0);
        // The entry "1,2|Flag|12.5" yields the place, the child to switch on and the time to go
        // to.
        Assert.Equal((12.5, true, new Vector3(1, 2, 0)), (_director.Time, flag.ActiveSelf, messages.GetEffectEndPos(0)));
    }

    private static TimelineClip At(double start, double duration, PlayableAsset asset) => new() { Start = start, Duration = duration, Asset = asset };

    private static void Send(string name, string body) => ApplicationFacade.instance.SendNotification(name, body);

    /// <summary>
    /// Twenty steps of 0.05 s make one second.
    /// </summary>
    private void Run(int seconds) => _world.Step(seconds * 20, 0.05f);

    private void Play(TimelineTrack track)
    {
        _director.Play(new TimelineAsset { Length = 30, Tracks = [track] });
        _world.Step();
    }
}
