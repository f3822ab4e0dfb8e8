namespace Cinderhold;

/// <summary>A swap that costs no move and needs no match: a penguin jumps.</summary>
public sealed class ZSwapNoActionSegment() : ZSwapSegmentBase(ETimelineSegmentType.SwapNoAction)
{
    private bool _isSwapped;

    public void Init(ZEraseFlow flow, ZCoordinate from, ZCoordinate to) =>
        Init(flow, from, to, ZEraseConfig.segConfig.ContinuousJumpIntervalSeg);

    public override void OnSegmentTriggered()
    {
        // A piece that is about to go off stays where it is: the message that sets it off is addressed to its cell.
        _isSwapped = _et.GetCommonValue(ZEraseElement.CommonIntKey.MATCHING) == 0 && !_cellt.forceBlock;
        if (!_isSwapped) return;

        Swap();
        SetOperated(_cf.x, true);
        SwapAnim(true, false);
        Hold();
    }

    public override void OnSegmentEnd()
    {
        if (!_isSwapped) return;

        LetGo();
        SetOperated(_cf.x, false);
    }

    /// <summary>Nothing else happens in the column meanwhile.</summary>
    private void SetOperated(int x, bool operated)
    {
        for (int y = 0; y < _eraseFlow.eraseMap.height; y++)
            if (_eraseFlow.eraseMap.GetCell(x, y) is { } cell)
            {
                cell.BlockCount += operated ? 1 : -1;
                cell.ObjectOrEmpty.SetCommonValue(ZEraseElement.CommonIntKey.OPERATED, operated ? 1 : 0);
            }
    }
}
