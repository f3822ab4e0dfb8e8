using System;

namespace Cinderhold;

/// <summary>One drop step: pieces fall, what they match goes, and when nothing moves any more the chain is over. It puts the
/// next one on the timeline itself, for as long as the page lasts.</summary>
public sealed class ZDropSegment() : ZTimelineSegmentBase(ETimelineSegmentType.Drop)
{
    private readonly ZEraseMsgResponse _rsp = new();
    private readonly FallOneTickInfo _dropInfo = new();
    private ZEraseFlow _eraseFlow = null!;

    public void Init(ZEraseFlow flow)
    {
        _segCount = ZEraseConfig.segConfig.FALL_INTERVAL;
        _eraseFlow = flow;
    }

    public override void OnSegmentEnd() => _eraseFlow.timeline.InsertDropSegment(_eraseFlow);

    public override void OnSegmentTriggered()
    {
        if (_eraseFlow.isWaitingForInput) return;

        if (ZStableUtil.StableDropDone(_rsp, _eraseFlow))
        {
            _eraseFlow.PlayRsp(_rsp);
            _eraseFlow.InsertMsgsToTimeline(_rsp.patterns);
            _rsp.Clear();
        }

        var runtime = _eraseFlow.runtime;
        if (!runtime.finishTargetFlag && runtime.goal.IsTargetFinished())
        {
            runtime.finishTargetFlag = true;
            _eraseFlow.FinishTarget();
        }

        FallOneTick();
        if (_eraseFlow.AutoMatchPattern() is { } matches) _eraseFlow.InsertMsgsToTimeline(matches);
        if (!IsAtRest) return;

        for (int column = 0; column < _eraseFlow.eraseMap.width; column++)
            if (!_dropInfo[column])
                _eraseFlow.OnOperationEndedChainOver(column);
        if (_dropInfo.HasFalling || _eraseFlow.IsDropDelayed || !IsAtRest) return;

        _eraseFlow.ChainOver();
        ZEventManager.Send(GameEvents.ElementFallEnd.Create());
    }

    // Asked again after the penguins had their turn: a jump puts off the end of the chain.
    private bool IsAtRest => _eraseFlow.timeline.AllSegmentCount() == 1 && _eraseFlow.IsFlowStabilize();

    private void FallOneTick()
    {
        // Most of a battle nothing falls: pieces go off, or the player thinks.
        _dropInfo.Reset();
        if (_eraseFlow.HasFallingPieces) BringFallsOn(_eraseFlow.eraseMap);

        if (_eraseFlow.DropOneSeg() is not { } moved) return;
        _eraseFlow.HasFallingPieces = true;
        foreach (var element in moved)
        {
            if (element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING_SPEED) <= 0)
                element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING_SPEED, ZEraseConfig.segConfig.FALL_INIT_SPEED);
            element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING, 1);
            element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING_LEN, ZEraseDefine.CELL_SIZE);
            _dropInfo.AddDropInfo(element.coordinate.x, true);
        }
    }

    private void BringFallsOn(ZEraseMap map)
    {
        _eraseFlow.HasFallingPieces = false;
        for (int x = 0; x < map.width; x++)
        {
            bool moves = false;
            foreach (var cell in map.Column(x))
            {
                // A closed flap is loose and falls as well; left out, it would hang in the air and keep the cells below empty.
                if (cell == null || (cell.GetTopElement(ZElementLayer.OBJECT) ?? cell.Object) is not { } element) continue;
                moves |= element.dropInfo.hasMove | Fall(cell, element);
                _eraseFlow.HasFallingPieces |= element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) != 0;
            }
            _dropInfo.AddDropInfo(x, moves);
            _eraseFlow.HasFallingPieces |= moves;
        }
    }

    /// <summary>Brings a falling piece on by one step; true while it has not arrived.</summary>
    private bool Fall(ZEraseCell cell, ZEraseElement element)
    {
        if (element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) == 0)
        {
            // A cover holds the piece under it.
            if (element.layer != ZElementLayer.OBJECT && cell.Object is { } covered &&
                covered.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) == 1)
                Land(covered, 1);
            return false;
        }

        if (element.GetCommonValue(ZEraseElement.CommonIntKey.FALL_ENDED) > 0)
            element.SetCommonValue(ZEraseElement.CommonIntKey.FALL_ENDED, 0);
        int length = element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING_LEN);
        if (length <= 0) return false;

        var config = ZEraseConfig.segConfig;
        int speed = element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING_SPEED);
        int faster = Math.Min(config.FALL_MAX_SPEED, speed + config.FALL_ACCELERATION);
        int left = length - (speed + faster) / 2;
        if (left > 0)
        {
            element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING_LEN, left);
            element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING_SPEED, faster);
            return true;
        }

        int tick = (int)_eraseFlow.timeline.CurrentTick();
        for (var layer = element.layer; layer <= ZElementLayer.OBJECT; layer++)
            if (cell.Get(layer, ZCellShape.CENTER) is { } landed)
                Land(landed, tick);
        return false;
    }

    private static void Land(ZEraseElement element, int tick)
    {
        element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING, 0);
        element.SetCommonValue(ZEraseElement.CommonIntKey.FALL_ENDED, tick);
        element.SetCommonValue(ZEraseElement.CommonIntKey.FALLING_SPEED, ZEraseConfig.segConfig.FALL_INIT_SPEED);
    }
}
