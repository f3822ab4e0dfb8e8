using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The actions of the player. Each method returns whether the action was accepted.
public sealed partial class ZEraseFlow
{
    private const int HammerTicks = 120;

    public bool Swap(ZCoordinate from, ZCoordinate to)
    {
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, from);
        if (!_eraseMap.CanSwap(from, to, true)) return false;
        _isWaitingForInput = false;
        _timelineExecutor.InsertSwapSegment(this, from, to);
        return true;
    }

    /// <summary>Swaps two pieces without checking the rules, for the jump of a penguin.</summary>
    public void AlwaysSwap(ZCoordinate from, ZCoordinate to)
    {
        _isWaitingForInput = false;
        _timelineExecutor.InsertSwapNoActionSegment(this, from, to);
    }

    /// <summary>Sets off a special piece, swaps with the piece that was tapped before, or selects the cell for the next tap.</summary>
    public bool SingleTap(ZCoordinate co)
    {
        if (DoubleTap(co)) return true;
        if (_eraseMap.GetCell(co) is not { } cell)
        {
            lastTapCoordinate = ZCoordinate.Invalid;
            _prefinedAnim.HideTapEffect();
            return false;
        }

        if (lastTapCoordinate.IsConnect(co) && _eraseMap.CanSwap(lastTapCoordinate, co, false))
        {
            bool taken = Swap(lastTapCoordinate, co);
            lastTapCoordinate = ZCoordinate.Invalid;
            _prefinedAnim.HideTapEffect();
            return taken;
        }

        ElementHighLightUtil.Instance?.SetElementHighLightState(false, co);
        lastTapCoordinate = cell.canSwap ? co : ZCoordinate.Invalid;
        _prefinedAnim.ShowTapEffect(co, cell.canSwap);
        return false;
    }

    public bool DoubleTap(ZCoordinate co)
    {
        var target = _eraseMap.GetCell(co)?.MsgTarget(ZEraseDefine.MSG_DOUBLE_TAP, ZCellShape.CENTER);
        if (target == null || !target.GetCanOperated()) return false;
        _isWaitingForInput = false;
        _timelineExecutor.InsertDoubleTapSegment(this, target);
        return true;
    }

    /// <summary>Uses the hammer booster.</summary>
    public bool Spade(ZCoordinate co)
    {
        if (_eraseMap.GetCell(co) is not { } cell || cell.MsgTarget(ZEraseDefine.MSG_SPADE_TAP, ZCellShape.CENTER) is not { } target ||
            cell.GetTopElement(ZElementLayer.SAND)?.group == ZElementGroup.ENERGY_BOMB)
            return false;

        ZEventManager.Send(ElementFallEnd.Create());
        _isWaitingForInput = false;
        var hammer = _prefinedAnim.Hammer(co, HammerTicks * Time.FixedDeltaTime);
        _timelineExecutor.InsertAnimSegment(this, hammer == null ? [] : [hammer]);

        uint delay = ZEraseConfig.segConfig.Hammer_Animation_Seg;
        InsertMsg(ZPatternHelper.SpadeTapPattern(target.coordinate, delay));
        if (_eraseRuntime.goal.HasTarget(ZLvTarget.JAM) && !cell.hasJam && cell.canGenJam)
            InsertMsg(ZPatternHelper.CreateJamPattern([target.coordinate], target.coordinate, delay));
        return true;
    }

    /// <summary>Uses the booster that puts a bomb on a cell.</summary>
    public bool BoomSet(ZCoordinate co)
    {
        if (_eraseMap.GetCell(co)?.MsgTarget(ZEraseDefine.MSG_BOOMSET_TAP, ZCellShape.CENTER) == null) return false;
        _isWaitingForInput = false;
        InsertMsg(ZPatternHelper.BoomSetTapPattern(co));
        return true;
    }

    /// <summary>Clears the row of a cell, starting at the left edge.</summary>
    public bool LineEraseH(ZCoordinate co)
    {
        if (!_eraseMap.IsInsideAndNotNull(co)) return false;
        _isWaitingForInput = false;
        var start = new ZCoordinate(0, co.y);
        var msgs = ZPatternHelper.EraseH(_eraseMap, start, out _, out var rightEnd, ZMapPickUtil.SameLineHHasJam(_eraseMap, start), false, true);
        return PlayBoosterLine(msgs, _prefinedAnim.LineHPropErase(start, rightEnd));
    }

    /// <summary>Clears the column of a cell, starting at the bottom.</summary>
    public bool LineEraseV(ZCoordinate co)
    {
        if (!_eraseMap.IsInsideAndNotNull(co)) return false;
        _isWaitingForInput = false;
        var start = new ZCoordinate(co.x, 0);
        var msgs = ZPatternHelper.EraseV(_eraseMap, start, out var upEnd, out _, ZMapPickUtil.SameLineVHasJam(_eraseMap, start), false, true);
        return PlayBoosterLine(msgs, _prefinedAnim.LineVPropErase(start, upEnd));
    }

    private bool PlayBoosterLine(ZEraseMsg[] msgs, IEraseAnim[]? anims)
    {
        var response = new ZEraseMsgResponse().Pattern(msgs).Animate(anims);
        PlayRsp(response);
        InsertMsgsToTimeline(response.patterns);
        return true;
    }

    /// <summary>Uses the shuffle booster. Nothing falls until its animation has ended.</summary>
    public bool Shuffle()
    {
        if (!_eraseMap.Shuffle(true)) return false;
        _isWaitingForInput = true;
        ZStableUtil.ShuffleAnimation(this, () => _isWaitingForInput = false);
        return true;
    }
}
