namespace Cinderhold;

/// <summary>A plane is on its way to a cell.</summary>
public sealed class ZRocketTargetSegment() : ZTimelineSegmentBase(ETimelineSegmentType.RocketTarget)
{
    private ZEraseCell? _targetCell;

    public void Init(ZEraseFlow flow, ZCoordinate co, uint duration)
    {
        _segCount = duration;
        _targetCell = flow.eraseMap.GetCell(co);
        if (_targetCell != null) _targetCell.rocketTarget++;
    }

    public override void OnSegmentEnd()
    {
        if (_targetCell != null) _targetCell.rocketTarget--;
    }
}
