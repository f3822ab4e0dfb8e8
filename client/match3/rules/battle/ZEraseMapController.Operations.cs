using System;
using GameEvents;

namespace Cinderhold;

// The moves of the player.
public sealed partial class ZEraseMapController
{
    private ZCoordinate _lastInputCoordinate = ZCoordinate.Invalid;

    /// <summary>Whether the player can move.</summary>
    public bool canOperate
    {
        get
        {
            int segments = _eraseFlow.timeline.AllSegmentCount();
            if (_eraseFlow.operatableWhileSegmentsNotEmpty || segments < 2)
                return _eraseFlow.isRunning && !_eraseMapBoard.isMoving && _eraseFlow.IsFlowStabilize()
                    && !_eraseRuntime.IsLevelEnded() && !_eraseRuntime.goal.IsTargetFinished();
            D.warn("Operation check " + segments);
            return false;
        }
    }

    public bool DragElement(ZCoordinate co, ZDirection direction)
    {
        var to = co + direction;
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, co);
        if (!ZEraseManager.Instance.GuideCanSwap(co, to))
        {
            ElementHighLightUtil.Instance?.SetElementHighLightState(false, to);
            return false;
        }
        HideTapEffect();
        return canOperate && !boosterButtonPressed && Swap(co, to);
    }

    public bool Swap(ZCoordinate from, ZCoordinate to)
    {
        if (!_eraseFlow.Swap(from, to)) return false;
        OnOperate(from);
        SwapSucceed?.Invoke(from, to);
        return true;
    }

    public bool DoubleTapElement(ZCoordinate co)
    {
        if (!ZEraseManager.Instance.GuideCanTap(co)) return false;
        HideTapEffect();
        return canOperate && !boosterButtonPressed && DoubleTap(co);
    }

    public bool DoubleTap(ZCoordinate co) => _eraseFlow.isRunning && TellTap(_eraseFlow.DoubleTap(co), co);

    public bool SingleTapElement(ZCoordinate co)
    {
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, co);
        if (canOperate && !boosterButtonPressed && _eraseFlow.isWaitingForInput) return SingleTap(co);
        HideTapEffect();
        return false;
    }

    public bool SingleTap(ZCoordinate co)
    {
        if (_eraseFlow.isRunning) return TellTap(_eraseFlow.SingleTap(co), co);
        HideTapEffect();
        return false;
    }

    public void HideTapEffect() => _predefinedAnim.HideTapEffect();

    /// <summary>Called for the jump of a penguin. It does not change the cell from which collected pieces fly.</summary>
    public void OnPenguinOperate(ZCoordinate co)
    {
        _noOperationTime = 0;
        HideHintEffect();
        if (_state == State.INIT) _state = State.RUNNING;
        ZEventManager.Send(EraseLevelOperated.Create());
    }

    public void Pause(bool disableInput)
    {
        if (disableInput) SetInputSate(false);
        if (_state is State.PAUSED or State.BONUS_TIME) return;
        _stateBeforePause = _state;
        _state = State.PAUSED;
        HideHintEffect();
    }

    public void Resume()
    {
        SetInputSate(true);
        if (_state == State.PAUSED) _state = _stateBeforePause;
    }

    public void SetInputSate(bool open)
    {
        if (_eraseMapBoard != null && _eraseMapBoard.input != null) _eraseMapBoard.input.SetCanOperation(open);
    }

    private bool TellTap(bool isTaken, ZCoordinate co)
    {
        if (!isTaken) return false;
        SingleTapSucceed?.Invoke(co);
        OnOperate(co);
        return true;
    }

    private void OnOperate(ZCoordinate co)
    {
        _lastInputCoordinate = co;
        OnPenguinOperate(co);
    }
}
