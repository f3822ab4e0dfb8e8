namespace Cinderhold;

/// <summary>One step of a turn that takes time: it waits, starts, runs and ends, all counted in ticks.</summary>
public interface ITimelineSegment : IMinHeapElement
{
    bool IsRunning { get; set; }

    /// <summary>How long it runs.</summary>
    uint SegCount { get; }

    /// <summary>Ticks left before it starts.</summary>
    uint SegCountDown { get; set; }

    /// <summary>Ticks left before it ends.</summary>
    uint SegFinishCountDown { get; set; }

    void OnSegmentTriggered();

    void OnSegmentEnd();

    ETimelineSegmentType SegType { get; }

    bool BlockAction { get; }

    bool CheckSegFinish();

    bool CheckSegStart();
}
