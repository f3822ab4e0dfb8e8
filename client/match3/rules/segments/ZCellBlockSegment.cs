namespace Cinderhold;

/// <summary>Blocks a cell from the time when the segment is added until it ends.</summary>
public sealed class ZCellBlockSegment() : ZTimelineSegmentBase(ETimelineSegmentType.CellBlock)
{
    private ZEraseCell? _blockedCell;

    public void Init(ZEraseFlow flow, ZCoordinate co, uint duration)
    {
        _segCount = duration;
        _blockedCell = flow.eraseMap.GetCell(co);
        if (_blockedCell != null) _blockedCell.BlockCount++;
    }

    public override void OnSegmentEnd()
    {
        if (_blockedCell != null) _blockedCell.BlockCount--;
    }

    public override void Reuse()
    {
        base.Reuse();
        _blockedCell = null;
    }
}
