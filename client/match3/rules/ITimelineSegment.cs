namespace Cinderhold;

/// <summary>One step of a turn that takes time. A segment waits, starts, runs and ends; all times are counted in ticks.</summary>
public interface ITimelineSegment : IMinHeapElement
{
    bool IsRunning { get; set; }

    /// <summary>The duration in ticks.</summary>
    uint SegCount { get; }

    /// <summary>The ticks left until the segment starts.</summary>
    uint SegCountDown { get; set; }

    /// <summary>The ticks left until the segment ends.</summary>
    uint SegFinishCountDown { get; set; }

    void OnSegmentTriggered();

    void OnSegmentEnd();

    ETimelineSegmentType SegType { get; }

    bool BlockAction { get; }

    bool CheckSegFinish();

    bool CheckSegStart();
}
