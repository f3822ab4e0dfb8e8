/*
 * Carries out a swap and decides whether it stands. The trigger exchanges the pieces, searches for
 * matches with both of them and lets DoSwap fill the response. The end either spends the move and
 * plays that response, or swaps the pieces back without spending one. The response links the two
 * stages, so Stays can only be read after DoSwap has run.
 */
using GameEvents;

namespace Cinderhold;

/// <summary>Swaps two pieces for the player. The swap is undone if it has no effect.</summary>
public sealed class ZSwapSegment() : ZSwapSegmentBase(ETimelineSegmentType.Swap)
{
    private const uint Duration = 10;

    // The array for the pattern search, reused for each swap.
    private readonly ZEraseElement[] _swapped = new ZEraseElement[2];
    private ZEraseMsgResponse _rsp = null!;

    public void Init(ZEraseFlow flow, ZCoordinate from, ZCoordinate to) => Init(flow, from, to, Duration);

    private bool Stays => _rsp.swapType != ZEraseMsgResponse.SwapType.INVAILD;

    public override void OnSegmentTriggered()
    {
        Swap();
        (_swapped[0], _swapped[1]) = (_ef, _et);
        var map = _eraseFlow.eraseMap;
        var matches = ZPatternHelper.PatternMsgs(map, ZPatternUtil.FindErasePatterns(map, _swapped));
        _rsp = ZSwapOverUtil.DoSwap(_ef, _et, [.. matches], _eraseFlow, new ZEraseMsgResponse());
        // Nothing is held for a swap that will be undone; the end calls HoldTargets(-1) under the
        // same condition, so the counts balance.
        if (Stays) HoldTargets(1);

        if (Stays && _rsp.isSpecialSwap)
        {
            _eraseFlow.animPlayer.AddAnim(_eraseFlow.prefinedAnim.SpecialSwapEffect(_cf, _ct));
            _eraseFlow.animPlayer.AddAnim(_eraseFlow.prefinedAnim.Swap(_ef, false, false));
        }
        else
        {
            SwapAnim(true, false);
        }
        Hold();
    }

    public override void OnSegmentEnd()
    {
        LetGo();
        if (Stays)
        {
            _eraseFlow.runtime.DoMove();
            _eraseFlow.OnMoveChanged();
            _eraseFlow.Combo();
            _eraseFlow.PlayRsp(_rsp);
            // Released before the messages are added, because clearing MATCHING later could wipe
            // the marks that their own segments set.
            HoldTargets(-1);
            _eraseFlow.InsertMsgsToTimeline(_rsp.patterns);
            ZStableUtil.StablizeMoveDone(_rsp, _eraseFlow);
        }
        else
        {
            // Exchanging the same two coordinates a second time restores the board.
            _eraseFlow.eraseMap.SwapElement(_cf, _ct);
            SwapAnim(false, true);
        }
        ZEventManager.Send(SwapFinish.Create());
    }

    /// <summary>Blocks or releases the target cells of the messages, so that nothing changes there before the swap has ended.</summary>
    private void HoldTargets(int change)
    {
        foreach (var msg in _rsp.patterns)
            foreach (var co in msg.MsgCos ?? [])
                if (_eraseFlow.eraseMap.GetCell(co) is { } cell)
                {
                    cell.BlockCount += change;
                    cell.ObjectOrEmpty.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, change > 0 ? 1 : 0);
                }
    }
}
