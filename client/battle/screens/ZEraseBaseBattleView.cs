using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>The screen around the board: goals, moves, boosters. The battle and its pictures know every kind of screen only by this.</summary>
public abstract class ZEraseBaseBattleView : ZGameDialogBase
{
    private Routine? _waitingReturn;

    /// <summary>The last step of setting a battle up: the board and the flow are there.</summary>
    public abstract void Init(ZEraseMapController controller);

    /// <param name="dontShowTip">The booster was used: there is nothing to explain.</param>
    public abstract void DoFinishBooster(string boosterId, bool dontShowTip);

    public abstract void SetHide(bool hide);
    public abstract void UpdateNewLevel();
    public abstract void SetReturnButtonEnabled(bool enable);

    /// <summary>Where the board has its place.</summary>
    public abstract Widget? GetMapArea();

    public abstract Vector3 GetFestivalCurrencyPosition();

    /// <summary>Where a collected piece flies.</summary>
    public abstract Vector3 GetTargetPosition(ZLvTarget target);

    /// <summary>Nothing more has to fly to this goal.</summary>
    public abstract bool CheckCollectTarget(ZLvTarget target);

    public abstract Vector2 GetTargetSize(ZLvTarget target);

    /// <summary>A flying piece has reached its goal.</summary>
    public abstract void PlayTargetCollectAnimFx(ZLvTarget target);

    public abstract Transform? GetFlyTargetContainer();

    /// <summary>A king's level is won.</summary>
    public abstract void OnTargetComplete();

    public abstract Vector3 GetHammerPos();
    public abstract Transform? GetHummer();
    public abstract Vector3 GetCoinTargetIconPos();
    public abstract Vector3 GetLimitLabelTimePos();
    public abstract Vector3 GetLimitLabelMovePos();

    /// <summary>A boss is beaten. Calls back when that has been shown.</summary>
    public virtual void PlaySuccessAnim(Action? callBack) => callBack?.Invoke();

    public bool HasGardenTarget(ZEraseRuntimeData runtimeData, ZLvTarget target) => runtimeData.goal.targets.Any(entry => entry.target == target);

    public bool HasGardenTargetComplete(ZEraseRuntimeData runtimeData, ZLvTarget target) =>
        runtimeData.goal.targets.Any(entry => entry.target == target && entry.IsFinished());

    /// <summary>An open garden still brings sand that is to be collected.</summary>
    protected bool IsGardenOpen(ZEraseRuntimeData runtimeData, ZLvTarget target) =>
        target == ZLvTarget.SAND && HasGardenTarget(runtimeData, ZLvTarget.GARDEN) && !HasGardenTargetComplete(runtimeData, ZLvTarget.GARDEN);

    /// <summary>Rolls a number from one value to another. A single step is shown at once, without a tween.</summary>
    public static Tween? DoLabelNumberAnimation(Label uiLabel, int startNum, int targetNum)
    {
        const float longest = 0.8f;
        int steps = Math.Abs(startNum - targetNum);
        if (steps == 1)
        {
            ShowRest(uiLabel, targetNum);
            return null;
        }
        float seconds = steps is >= 2 and <= 14 ? ZEraseConfig.segConfig.FLY_CONTROL_X_PRE * steps : longest;
        return Tweens.Between(0f, 1f, seconds, part => ShowRest(uiLabel, (int)MathF.Round(startNum + (targetNum - startNum) * part))).WithLink(uiLabel);
    }

    /// <summary>The player wants to leave. Whoever owns the battle decides whether it ends; while pieces move, it is asked once they rest.</summary>
    public void OnReturnClick(ZEraseMapController controller)
    {
        StopRoutine(_waitingReturn);
        _waitingReturn = null;
        if (!controller.CanUserBooster())
        {
            _waitingReturn = StartRoutine(ReturnAtRest(controller));
            return;
        }
        TellScripts("UpdateFacade", "AddFrameUpdatorsWhenLeaveBattle");
        if (UIContainer.uiRoot is { } root) root.SceneObject.SetActive(true);
        GetEventComp().Send(EraseTryEndGame.Create(controller.eraseRuntime, null));
        TellScripts("EventCoverManager", "ClearRemoveData");
    }

    /// <summary>Minutes and seconds: 01:15.</summary>
    public string GetTimeStr(int time, out int m, out int s)
    {
        (m, s) = Math.DivRem(time, 60);
        return $"{m:D2}:{s:D2}";
    }

    private IEnumerator ReturnAtRest(ZEraseMapController controller)
    {
        // A level that is won or lost meanwhile has its own way out.
        while (!controller.eraseRuntime.hasEnded && ZMatch3.ZEraseManager.Instance.eraseController == controller)
        {
            yield return null;
            if (!controller.CanUserBooster()) continue;
            _waitingReturn = null;
            OnReturnClick(controller);
            break;
        }
    }

    private static void ShowRest(Label label, int number) => label.text = number == 0 ? "" : number.ToString();

    // The way out must stay open whatever the scripts do.
    private static void TellScripts(string className, string method)
    {
        try
        {
            HotFixUtilHelper.InvokeMethod(className, method, []);
        }
        catch (Exception error)
        {
            D.warn($"{className}.{method}: {error.Message}");
        }
    }
}
