using System;
using System.Collections;
using GameEvents;

namespace Cinderhold;

// The steps after a page was won or lost.
public sealed partial class ZEraseMapController
{
    /// <summary>The limit for the simulation of a skipped bonus.</summary>
    private const int MostBonusTicks = 7000;
    private const int SkippedTicksPerFrame = 20;

    private Action<bool>? _successAction;
    private bool _isSkipEnded, _skipSimFinished, _skipAnimFinished;

    /// <summary>Whether the player skips the bonus, which is then simulated without animations.</summary>
    public bool isSkipping { get; private set; }

    public void EraseEnd(EraseEndType type, bool abnormalEnd)
    {
        if (type == EraseEndType.BONUS_TIME)
        {
            _state = State.BONUS_TIME;
            ShowLevelSuccess(() => _eraseFlow.EnterBonusMode());
            return;
        }

        bool isWon = type == EraseEndType.SUCCESS, hadBonus = IsInBonusTime;
        EndGame();
        // The skip routine sends the result itself.
        if (isSkipping) return;
        if (isWon && _eraseRuntime.HasNextPage()) NextPage();
        else if (hadBonus || !isWon) FinishGame(isWon, abnormalEnd);
        else ShowLevelSuccess(() => FinishGame(true, abnormalEnd));
    }

    public void EndGame()
    {
        if (!_eraseRuntime.hasEnded) _eraseRuntime.End();
        _state = State.ENDED;
    }

    public void FinishGame(bool success, bool abnormalEnd)
    {
        ZEraseManager.Instance.OnMoveChangedAction = null;
        SendFinish(success, settlement: success, fail: true, victory: true, abnormalEnd);
    }

    /// <summary>
    /// Shows the win, depending on the level type. Only normal levels use the callback, which starts the bonus or ends the battle.
    /// </summary>
    public void ShowLevelSuccess(Action callback)
    {
        switch (mapLevelType)
        {
            case ZMapLevelType.KING:
                _gameUI.OnTargetComplete();
                break;
            case ZMapLevelType.STORY:
                MatchManager.Instance?.ExitGame(true);
                break;
            case ZMapLevelType.Massif or ZMapLevelType.Zombie:
                SendFinish(true, settlement: false, fail: true, victory: true);
                break;
            case ZMapLevelType.Boss:
                _gameUI.SetReturnButtonEnabled(false);
                _gameUI.PlaySuccessAnim(() => SendFinish(true, settlement: true, fail: false, victory: false));
                break;
            default:
                _successAction = skipBonus => ShowSuccessDialog(callback, skipBonus);
                ZEventManager.Send(EraseGirlAction.Create());
                ZEventManager.Send(GameSuccessAction.Create());
                break;
        }
    }

    /// <summary>Called by scripts after their own animation for the win.</summary>
    public void ResultAnimationEndCallBack(bool skipBonus) => _successAction?.Invoke(skipBonus);

    /// <summary>Simulates the rest of the bonus without animations, mostly within one frame.</summary>
    public IEnumerator SkipBonusMode(bool mapDisappear, bool closeGameUi)
    {
        if (!IsInBonusTime)
        {
            yield return null;
            yield break;
        }

        isSkipping = true;
        _isSkipEnded = false;
        _eraseMapBoard.dropDriver.ClearAllDrop();
        _predefinedAnim.isEmptyAnim = true;
        if (_eraseFlow.isBonusModeWaiting) _eraseFlow.EnterBonusMode();
        _skipSimFinished = _skipAnimFinished = false;
        DoSkipBonusMode(mapDisappear, closeGameUi);
        try
        {
            int ticks = 0;
            while (IsInBonusTime && ticks < MostBonusTicks)
            {
                int most = _skipAnimFinished ? 1 : SkippedTicksPerFrame;
                for (int i = 0; i < most && IsInBonusTime; i++, ticks++) _eraseFlow.Tick();
                if (!_skipAnimFinished) yield return null;
            }
        }
        finally
        {
            _skipSimFinished = true;
            CheckSkipEnd();
        }
        yield return null;
    }

    public void MapDisappear(Action? callback)
    {
        const float seconds = 0.8f;
        var grid = _eraseMapBoard.currentMapGrid;
        grid.FadeGround(1, 0, seconds, () =>
        {
            grid.elementRoot.SceneObject.SetActive(false);
            callback?.Invoke();
        });
        grid.effectRoot.SceneObject.SetActive(false);
        foreach (var view in grid.elementRoot.GetComponentsInChildren<ZEraseElementView>()) _animPlayer.AddAnim(_predefinedAnim.Disappear(view, seconds));
    }

    private void ShowSuccessDialog(Action callback, bool skipBonus)
    {
        try
        {
            if (ZUIManager.Instance.PushDialog("SuccessDialog") is ZM3GameSuccessDialog dialog)
            {
                dialog.Init(this, callback, _battleType, skipBonus);
                _gameUI.SetReturnButtonEnabled(false);
                return;
            }
            OutputLogger.Error("the dialog 'SuccessDialog' is no success dialog");
        }
        catch (ArgumentException error)
        {
            OutputLogger.Error(error.Message);
        }
        // If the dialog cannot be shown, the battle must still end.
        callback();
    }

    private void DoSkipBonusMode(bool mapDisappear, bool closeGameUi)
    {
        if (closeGameUi) ZUIManager.Instance.PopDialog(_gameUI);
        if (mapDisappear) MapDisappear(null);
        if (ZUIManager.Instance.GetTop() is ZM3GameSuccessDialog dialog) dialog.CloseWithSkip(EndSkipAnim);
        else EndSkipAnim();
    }

    private void EndSkipAnim()
    {
        _skipAnimFinished = true;
        CheckSkipEnd();
    }

    /// <summary>Sends the result once, after both the simulation and the dialog have ended.</summary>
    private void CheckSkipEnd()
    {
        if (_isSkipEnded || !_skipSimFinished || !_skipAnimFinished) return;
        _isSkipEnded = true;
        SendFinish(true, settlement: true, fail: true, victory: true);
    }

    private void SendFinish(bool success, bool settlement, bool fail, bool victory, bool abnormalEnd = false) =>
        ZEventManager.Send(EraseGameFinish.Create(_eraseRuntime, success, settlement, fail, victory, abnormalEnd));
}
