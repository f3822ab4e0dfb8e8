using GameEvents;

namespace Cinderhold;

// What comes after a chain: another move, a loss, a win, or the bonus that pays out the moves that are left.
public sealed partial class ZEraseFlow
{
    /// <summary>Nothing falls or matches any more.</summary>
    public void ChainOver()
    {
        FillItem();
        if (_host?.mapLevelType != ZMapLevelType.KING)
        {
            _host?.CheckCollectInfo();
            ResUniversalGenRound();
            // After a shuffle the chain is over once more.
            if (ZStableUtil.StablizeChainOver(this, _dropEnable)) return;
        }

        OnRoundEnd();
        if (_eraseRuntime.goal.IsCoinGoal) ChainOverTimeMode();
        else ChainOverMoveMode();
    }

    private void ResUniversalGenRound()
    {
        for (int x = 0; x < _eraseMap.width; x++)
            for (int y = 0; y < _eraseMap.height; y++)
                if (_eraseMap.GetCell(x, y)?.GetTopElement(ZElementLayer.SAND) is ZEraseUniversalGenElement { IsClose: false } generator)
                    generator.ResetGenLimit();
    }

    private void OnRoundEnd()
    {
        foreach (var penguin in ZMapPickUtil.GetPenguinList(_eraseMap)) penguin.OnRoundEnd();
        ZMapPickUtil.ClearByTurn();
    }

    private void ChainOverMoveMode()
    {
        if (_eraseRuntime.goal.IsTargetFinished()) BonusModeChain();
        else if (_eraseRuntime.IsLevelEnded()) EndGame(EraseEndType.FAILED, false);
        else if (_eraseMap.HasPossibleMove()) WaitForInput();
        else EndGame(EraseEndType.FAILED, true);
    }

    private void ChainOverTimeMode()
    {
        if (_eraseRuntime.IsLevelEnded() || !_eraseMap.HasPossibleMove()) BonusModeChain();
        else WaitForInput();
    }

    public void WaitForInput()
    {
        if (_isWaitingForInput) return;
        _isWaitingForInput = true;
        _eraseMap.OpenHoles();
        _listener?.WaitForInput();
        _autoEraseRound = 0;
    }

    /// <summary>The clock of a page that is played against time. While a chain runs, its end decides.</summary>
    public void DecreaseTime(float dt)
    {
        if (isBonusModeWaiting) return;
        _eraseRuntime.DecreaseTime(dt);
        if (!_isWaitingForInput || !_eraseRuntime.IsLevelEnded()) return;

        if (_eraseRuntime.goal.IsCoinGoal) BonusModeChain();
        else EndGame(EraseEndType.FAILED, false);
    }

    private void BonusModeChain()
    {
        if (isInBonusMode)
        {
            if (_host?.mapLevelType is ZMapLevelType.KING or ZMapLevelType.Boss or ZMapLevelType.Zombie)
                EndGame(EraseEndType.SUCCESS, false);
            else
                Settlement(_settlementState);
        }
        else if (!_hasBonusMode || !ZStableUtil.IsNeedEnterBonusMode(this))
        {
            EndGame(EraseEndType.SUCCESS, false);
        }
        else if (!isBonusModeWaiting)
        {
            _eraseRuntime.RecordLevelSuccess();
            EndGame(EraseEndType.BONUS_TIME, false);
            _bonusMode = BonusMode.WAITING;
        }
    }

    /// <summary>Begins to pay out, once the win has been shown.</summary>
    public bool EnterBonusMode()
    {
        if (!_hasBonusMode || !isBonusModeWaiting) return false;
        _bonusMode = BonusMode.RUNNING;
        _isWaitingForInput = false;
        ChainOver();
        return true;
    }

    /// <summary>One step at the end of each chain: moves become special pieces, those go off, until no move is left; then
    /// what remains goes off, and the page is won.</summary>
    private void Settlement(ZEraseSettlementState state)
    {
        switch (state)
        {
            case ZEraseSettlementState.SettlementBonus:
                _settlementState = ZStableUtil.SettlementBonus(this)
                    ? ZEraseSettlementState.LoopSpecialElementTrigger
                    : ZEraseSettlementState.SettlementTrigger;
                break;
            case ZEraseSettlementState.LoopSpecialElementTrigger:
                if (ZStableUtil.HasSpecialElement(this)) ZStableUtil.SettlementTrigger(this);
                _settlementState = ZEraseSettlementState.SettlementBonus;
                break;
            case ZEraseSettlementState.SettlementTrigger:
                if (ZStableUtil.HasSpecialElement(this)) ZStableUtil.SettlementTrigger(this);
                _settlementState = ZEraseSettlementState.End;
                break;
            case ZEraseSettlementState.End:
                EndGame(EraseEndType.SUCCESS, false);
                break;
        }
    }

    // While a win is shown before the bonus, pieces go on falling.
    private void EndGame(EraseEndType type, bool abnormalEnd)
    {
        if (type != EraseEndType.BONUS_TIME) _timelineExecutor.StopTimeline();
        _listener?.EraseEnd(type, abnormalEnd);
    }

    /// <summary>Every goal is reached for the first time.</summary>
    public void FinishTarget() => ZEventManager.Send(GameMatchFinishTarget.Create());

    /// <summary>A column has come to rest: its penguins jump, once for each move since the last time.</summary>
    public void OnOperationEndedChainOver(int column)
    {
        int moves = _eraseRuntime.moveUsed;
        _checkOperationMoveUsed.TryGetValue(column, out int seen);
        if (moves == 0 || moves == seen) return;
        _checkOperationMoveUsed[column] = moves;
        MoveChangedPenguin(column, moves - seen);
    }

    private void MoveChangedPenguin(int column, int moveChange)
    {
        var penguins = ZMapPickUtil.GetPenguinList(_eraseMap, column);
        if (penguins.Count > 0) _timelineExecutor.InsertMatchSegment(this, ZPatternHelper.PenguinJumpDelay(penguins, moveChange), null);
    }
}
