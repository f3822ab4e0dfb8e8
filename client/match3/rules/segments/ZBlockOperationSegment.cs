namespace Cinderhold;

/// <summary>Blocks the moves of the player while a shuffle is shown.</summary>
public sealed class ZBlockOperationSegment() : ZTimelineSegmentBase(ETimelineSegmentType.BlockOperation)
{
    private ZEraseFlow _eraseFlow = null!;

    public void Init(ZEraseFlow flow, uint duration)
    {
        _segCount = duration;
        _eraseFlow = flow;
    }

    public override void OnSegmentTriggered() => _eraseFlow.operationBlockCount++;

    public override void OnSegmentEnd()
    {
        _eraseFlow.operationBlockCount--;
        ZStableUtil.ChangeIconLayer(_eraseFlow);
    }
}
