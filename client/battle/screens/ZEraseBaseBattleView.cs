using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>
/// The base of the battle screens, which display the targets, the moves and the boosters around the board. The battle and its
/// animations use every screen through this class.
/// </summary>
public abstract class ZEraseBaseBattleView : ZGameDialogBase
{
    private Routine? _waitingReturn;

    /// <summary>Initializes the screen. This is the last step of preparing a battle, so the board and the flow already exist.</summary>
    public abstract void Init(ZEraseMapController controller);

    /// <param name="dontShowTip">True if the booster was used, so that no tip is needed.</param>
    public abstract void DoFinishBooster(string boosterId, bool dontShowTip);

    public abstract void SetHide(bool hide);
    public abstract void UpdateNewLevel();
    public abstract void SetReturnButtonEnabled(bool enable);

    /// <summary>Returns the widget into which the board is fitted.</summary>
    public abstract Widget? GetMapArea();

    public abstract Vector3 GetFestivalCurrencyPosition();

    /// <summary>Returns the position to which a collected piece flies.</summary>
    public abstract Vector3 GetTargetPosition(ZLvTarget target);

    /// <summary>Whether no more pieces need to fly to this target.</summary>
    public abstract bool CheckCollectTarget(ZLvTarget target);

    public abstract Vector2 GetTargetSize(ZLvTarget target);

    /// <summary>Plays the reaction to a piece that has arrived at its target.</summary>
    public abstract void PlayTargetCollectAnimFx(ZLvTarget target);

    public abstract Transform? GetFlyTargetContainer();

    /// <summary>Called when the level of a king's battle is won.</summary>
    public abstract void OnTargetComplete();

    public abstract Vector3 GetHammerPos();
    public abstract Transform? GetHummer();
    public abstract Vector3 GetCoinTargetIconPos();
    public abstract Vector3 GetLimitLabelTimePos();
    public abstract Vector3 GetLimitLabelMovePos();

    /// <summary>Plays the defeat of a boss and then calls the callback.</summary>
    public virtual void PlaySuccessAnim(Action? callBack) => callBack?.Invoke();

    public bool HasGardenTarget(ZEraseRuntimeData runtimeData, ZLvTarget target) => runtimeData.goal.targets.Any(entry => entry.target == target);

    public bool HasGardenTargetComplete(ZEraseRuntimeData runtimeData, ZLvTarget target) =>
        runtimeData.goal.targets.Any(entry => entry.target == target && entry.IsFinished());

    /// <summary>Whether a garden can still create sand that must be collected.</summary>
    protected bool IsGardenOpen(ZEraseRuntimeData runtimeData, ZLvTarget target) =>
        target == ZLvTarget.SAND && HasGardenTarget(runtimeData, ZLvTarget.GARDEN) && !HasGardenTargetComplete(runtimeData, ZLvTarget.GARDEN);

    /// <summary>Animates the number of a label. A difference of 1 is shown immediately, without a tween.</summary>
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

    /// <summary>
    /// Handles the return button. The caller that started the battle decides whether it ends. While pieces are moving, the request
    /// is delayed until they have stopped.
    /// </summary>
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

    /// <summary>Formats a time as minutes and seconds, such as 01:15.</summary>
    public string GetTimeStr(int time, out int m, out int s)
    {
        (m, s) = Math.DivRem(time, 60);
        return $"{m:D2}:{s:D2}";
    }

    private IEnumerator ReturnAtRest(ZEraseMapController controller)
    {
        // If the level is won or lost in the meantime, the battle ends in another way.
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

    // An error in the scripts must not prevent the player from leaving the battle.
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
