using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The timeline of a battle. Each fixed step is one tick, in which the segments that are due end and start. All segments end before
/// others start; segments of the same tick are ordered by <see cref="ETimelineSegmentType"/>.
/// </summary>
public sealed partial class ZTimelineExecutor
{
    // The heaps are typed by the base class, since hundreds of segments are updated in a tick and interface calls would be too
    // slow. The delegates are static, so that a tick of a quiet board does not allocate.
    private static readonly Comparison<ZTimelineSegmentBase> _byType = (a, b) => (int)a.SegType - (int)b.SegType;

    private static readonly Action<ZTimelineSegmentBase> _countDownToStart = segment =>
    {
        if (segment.SegCountDown != 0) segment.SegCountDown--;
    };

    private static readonly Action<ZTimelineSegmentBase> _countDownToEnd = segment =>
    {
        if (segment.SegFinishCountDown != 0) segment.SegFinishCountDown--;
    };

    private readonly List<ZTimelineSegmentBase> finishedList = [];
    private readonly List<ZTimelineSegmentBase> beganList = [];
    private ZMinHeap<ZTimelineSegmentBase> _segments = new();
    private ZMinHeap<ZTimelineSegmentBase> _currentRunningSegments = new();
    private uint _currentTick;

    // The number of segments that start in this tick after the current one. They are included in <see cref="AllSegmentCount"/>, so
    // that a drop step does not end the chain before a shuffle that starts after it.
    private int _aboutToStart;
    private bool _started;

    /// <summary>Removes all segments without calling their end methods.</summary>
    public void Init()
    {
        _started = false;
        _segments = new();
        _currentRunningSegments = new();
    }

    public void StartTimeline()
    {
        Init();
        _currentTick = 0;
        _started = true;
    }

    /// <summary>Stops the timeline. The remaining segments are neither started nor ended.</summary>
    public void StopTimeline()
    {
        _currentTick = 0;
        _started = false;
    }

    /// <summary>The ticks since the timeline was started.</summary>
    public uint CurrentTick() => _currentTick;

    public int AllSegmentCount() => _segments.Count + _currentRunningSegments.Count + _aboutToStart;

    /// <summary>Calls back for each running segment, then for each waiting one.</summary>
    public void Traverse(Action<ZTimelineSegmentBase> callback)
    {
        _currentRunningSegments.Traverse(callback);
        _segments.Traverse(callback);
    }

    public void Tick()
    {
        if (!_started) return;
        _currentTick++;
        _aboutToStart = 0;

        // All countdowns are lowered by one, so the order of the heap stays valid.
        _currentRunningSegments.Traverse(_countDownToEnd);
        finishedList.Clear();
        while (_currentRunningSegments.GetMin() is { } next && next.CheckSegFinish())
            finishedList.Add(_currentRunningSegments.Pop()!);
        OrderedSort.Sort(finishedList, _byType);
        foreach (var segment in finishedList)
        {
            Guarded(segment, static ending => ending.OnSegmentEnd());
            ZErasePool.Instance.Put(segment);
        }

        // This follows the end methods, so that segments which they add can start in the same tick.
        _segments.Traverse(_countDownToStart);
        beganList.Clear();
        while (_segments.GetMin() is { } next && next.CheckSegStart())
            beganList.Add(_segments.Pop()!);
        OrderedSort.Sort(beganList, _byType);
        for (int i = 0; i < beganList.Count; i++)
        {
            var segment = beganList[i];
            _aboutToStart = beganList.Count - i - 1;
            segment.IsRunning = true;
            segment.SegFinishCountDown = segment.SegCount;
            _currentRunningSegments.Push(segment);
            Guarded(segment, static starting => starting.OnSegmentTriggered());
        }
    }

    /// <summary>
    /// Calls a method and logs its exceptions, so that the tick continues. The segments that are due have already been removed from
    /// the heaps: if the tick were aborted, their cells would stay blocked and no drop step would follow.
    /// </summary>
    internal static void Guarded<T>(T part, Action<T> run)
    {
        try
        {
            run(part);
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    private void InsertTimelineSeg(ZTimelineSegmentBase segment, uint countdown)
    {
        segment.SegCountDown = countdown;
        _segments.Push(segment);
    }
}
