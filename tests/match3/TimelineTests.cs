using System;
using System.Collections.Generic;
using System.Reflection;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class TimelineTests
{
    private readonly List<string> _log = [];
    private readonly ZTimelineExecutor _timeline = new();

    public TimelineTests() => _timeline.StartTimeline();

    [Theory]
    [InlineData(0u, 0u, "+1a -2a")] // both mean the next tick
    [InlineData(1u, 1u, "+1a -2a")]
    [InlineData(3u, 2u, "+3a -5a")]
    public void A_segment_starts_after_its_countdown_and_ends_after_its_duration(uint countdown, uint duration, string expected)
    {
        Insert("a", ETimelineSegmentType.Match, countdown, duration);
        Tick(6);
        Assert.Equal(expected, Log);
    }

    [Fact]
    public void In_one_tick_ends_come_before_starts_and_kinds_in_their_order()
    {
        Insert("drop", ETimelineSegmentType.Drop, 1, 2);
        Insert("match", ETimelineSegmentType.Match, 1, 2);
        Insert("swap", ETimelineSegmentType.Swap, 1, 2);
        Insert("late", ETimelineSegmentType.Swap, 3, 1);
        Tick(3);
        Assert.Equal("+1swap +1match +1drop -3swap -3match -3drop +3late", Log);
    }

    [Fact]
    public void What_an_end_inserts_starts_in_the_same_tick_and_what_a_start_inserts_in_the_next()
    {
        Insert("a", ETimelineSegmentType.Drop, 0, 1, ended: () => Insert("b", ETimelineSegmentType.Drop, 0, 1));
        Insert("c", ETimelineSegmentType.Drop, 0, 9, started: () => Insert("d", ETimelineSegmentType.Drop, 0, 9));
        Tick(2);
        Assert.Equal("+1a +1c -2a +2d +2b", Log);
    }

    [Fact]
    public void A_start_hears_of_those_that_follow_in_the_same_tick()
    {
        int seen = 0;
        Insert("drop", ETimelineSegmentType.Drop, 0, 1, started: () => seen = _timeline.AllSegmentCount());
        Insert("shuffle", ETimelineSegmentType.BlockOperation, 0, 140);
        Tick(1);
        Assert.Equal(2, seen);
    }

    [Fact]
    public void A_segment_that_throws_is_reported_and_the_tick_goes_on()
    {
        using var world = new World();
        Insert("bad", ETimelineSegmentType.Swap, 0, 1, started: Throw, ended: Throw);
        Insert("drop", ETimelineSegmentType.Drop, 0, 1);
        Tick(2);
        Assert.Equal("+1bad +1drop -2bad -2drop", Log);
        Assert.Equal(2, world.Errors.Count);

        static void Throw() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_stopped_timeline_ends_nothing()
    {
        Insert("a", ETimelineSegmentType.Swap, 0, 2);
        Tick(1);
        _timeline.StopTimeline();
        Tick(5);
        Assert.Equal("+1a", Log);
        Assert.Equal(0u, _timeline.CurrentTick());
        Assert.Equal(1, _timeline.AllSegmentCount());
    }

    [Fact]
    public void The_pool_keeps_two_hundred_of_a_kind_and_hands_out_the_last_one_first()
    {
        var pool = new ZErasePool();
        var segments = new List<Segment>();
        for (int i = 0; i < ZErasePool.MAX_CATCH + 1; i++)
        {
            segments.Add(new Segment { SegCountDown = 7, IsRunning = true });
            pool.Put(segments[i]);
        }

        for (int i = ZErasePool.MAX_CATCH - 1; i >= 0; i--)
        {
            var segment = pool.Get<Segment>();
            Assert.Same(segments[i], segment);
            Assert.Equal((0u, 1u, false), (segment.SegCountDown, segment.SegCount, segment.IsRunning));
        }
        Assert.DoesNotContain(pool.Get<Segment>(), segments);
    }

    private string Log => string.Join(' ', _log);

    private void Tick(int ticks)
    {
        for (int i = 0; i < ticks; i++) _timeline.Tick();
    }

    private void Insert(string name, ETimelineSegmentType type, uint countdown, uint duration, Action? started = null, Action? ended = null)
    {
        var segment = new Segment(type, duration);
        segment.Started = () => { _log.Add($"+{_timeline.CurrentTick()}{name}"); started?.Invoke(); };
        segment.Ended = () => { _log.Add($"-{_timeline.CurrentTick()}{name}"); ended?.Invoke(); };
        typeof(ZTimelineExecutor).GetMethod("InsertTimelineSeg", BindingFlags.Instance | BindingFlags.NonPublic)!
            .Invoke(_timeline, [segment, countdown]);
    }

    private sealed class Segment : ZTimelineSegmentBase
    {
        public Action? Started, Ended;

        public Segment() : base(ETimelineSegmentType.Swap) { }

        public Segment(ETimelineSegmentType type, uint duration) : base(type) => _segCount = duration;

        public override void OnSegmentTriggered() => Started?.Invoke();

        public override void OnSegmentEnd() => Ended?.Invoke();
    }
}
