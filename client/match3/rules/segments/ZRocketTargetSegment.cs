namespace Cinderhold;

/// <summary>Marks a cell as the target of a plane during its flight.</summary>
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
