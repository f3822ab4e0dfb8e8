namespace Cinderhold;

/// <summary>
/// The base class of all segments. Derived classes set their references, and a duration other than one tick, in an <c>Init</c>
/// method. The executor calls the start and the end method once each.
/// </summary>
public abstract class ZTimelineSegmentBase(ETimelineSegmentType segType) : ITimelineSegment, IEraseReusableItem
{
    protected uint _segCount = 1;
    private readonly ETimelineSegmentType _segType = segType;

    public bool IsRunning { get; set; }

    public uint SegCount => _segCount;

    public uint SegCountDown { get; set; }

    public uint SegFinishCountDown { get; set; }

    public ETimelineSegmentType SegType => _segType;

    public virtual void OnSegmentTriggered() { }

    public virtual void OnSegmentEnd() { }

    public virtual bool BlockAction => false;

    public virtual bool CheckSegFinish() => SegFinishCountDown == 0;

    public bool CheckSegStart() => SegCountDown == 0;

    /// <summary>Orders running segments by their end and waiting segments by their start.</summary>
    public int Compare(IMinHeapElement other)
    {
        var segment = (ZTimelineSegmentBase)other;
        return unchecked((int)(IsRunning
            ? SegFinishCountDown - segment.SegFinishCountDown
            : SegCountDown - segment.SegCountDown));
    }

    public virtual void Reuse()
    {
        IsRunning = false;
        _segCount = 1;
        SegCountDown = 0;
        SegFinishCountDown = 0;
    }
}
