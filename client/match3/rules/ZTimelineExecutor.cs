using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// The clock of a battle. Every fixed step is one tick, in which segments that are due end and start. All ends come
/// before all starts, and among each the order of <see cref="ETimelineSegmentType"/> decides.
/// </summary>
public sealed partial class ZTimelineExecutor
{
    // The segments are held by their base class: hundreds are counted down in a tick, and calls through an interface would
    // take most of its time. The delegates are made once, since a tick of a quiet board must not allocate.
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

    // Due in this very tick, after the one that is starting: a shuffle must not be overlooked by the drop step before it.
    private int _aboutToStart;
    private bool _started;

    /// <summary>Forgets every segment, without ending any.</summary>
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

    /// <summary>Stands still from now on. The segments stay where they are and are neither started nor ended.</summary>
    public void StopTimeline()
    {
        _currentTick = 0;
        _started = false;
    }

    /// <summary>Ticks since the timeline was started.</summary>
    public uint CurrentTick() => _currentTick;

    public int AllSegmentCount() => _segments.Count + _currentRunningSegments.Count + _aboutToStart;

    /// <summary>Calls back for those that run, then for those that wait.</summary>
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

        // Counting all down by one keeps the heaps in order, so nothing has to be moved in them.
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

        // Only now: what an end has just inserted starts in this very tick.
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
    /// Logs what a part of a tick throws, and lets the tick go on. The segments that are due have left the heaps: dropped with
    /// the tick, they would hold their cells for good, and no drop step would follow.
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
