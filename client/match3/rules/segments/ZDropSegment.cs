using System;

namespace Cinderhold;

/// <summary>
/// A drop step: pieces fall, new matches are removed, and if nothing moves any more the chain ends. Each step adds the next one to
/// the timeline until the page ends.
/// </summary>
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

    // This is checked again after the penguins were called, since a jump delays the end of the chain.
    private bool IsAtRest => _eraseFlow.timeline.AllSegmentCount() == 1 && _eraseFlow.IsFlowStabilize();

    private void FallOneTick()
    {
        // The board is only searched while pieces are falling, which is a small part of a battle.
        _dropInfo.Reset();
        if (_eraseFlow.HasFallingPieces) AdvanceFalls(_eraseFlow.eraseMap);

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

    private void AdvanceFalls(ZEraseMap map)
    {
        _eraseFlow.HasFallingPieces = false;
        for (int x = 0; x < map.width; x++)
        {
            bool moves = false;
            foreach (var cell in map.Column(x))
            {
                // The piece of a cell is used if no element is active. This is a closed flap, which falls too; if it were skipped,
                // its fall would never end and the cells below would stay empty.
                if (cell == null || (cell.GetTopElement(ZElementLayer.OBJECT) ?? cell.Object) is not { } element) continue;
                moves |= element.dropInfo.hasMove | Fall(cell, element);
                _eraseFlow.HasFallingPieces |= element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) != 0;
            }
            _dropInfo.AddDropInfo(x, moves);
            _eraseFlow.HasFallingPieces |= moves;
        }
    }

    /// <summary>Advances a falling piece by one step. True if it has not landed yet.</summary>
    private bool Fall(ZEraseCell cell, ZEraseElement element)
    {
        if (element.GetCommonValue(ZEraseElement.CommonIntKey.FALLING) == 0)
        {
            // The cover has stopped, so the piece under it has landed too.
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
