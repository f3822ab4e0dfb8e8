namespace Cinderhold;

/// <summary>Swaps two pieces without using a move or needing a match, for the jump of a penguin.</summary>
public sealed class ZSwapNoActionSegment() : ZSwapSegmentBase(ETimelineSegmentType.SwapNoAction)
{
    private bool _isSwapped;

    public void Init(ZEraseFlow flow, ZCoordinate from, ZCoordinate to) =>
        Init(flow, from, to, ZEraseConfig.segConfig.ContinuousJumpIntervalSeg);

    public override void OnSegmentTriggered()
    {
        // A piece with a scheduled message must stay in its cell, since the message is sent to the cell.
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

    /// <summary>Blocks or releases the whole column during the swap.</summary>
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
