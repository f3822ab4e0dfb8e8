using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The screen around the board: goals, moves, boosters. The battle and its pictures know every kind of screen only by this.</summary>
public abstract class ZEraseBaseBattleView : ZGameDialogBase
{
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

    public abstract Transform GetFlyTargetContainer();

    /// <summary>A king's level is won.</summary>
    public abstract void OnTargetComplete();

    public abstract Vector3 GetHammerPos();
    public abstract Transform GetHummer();
    public abstract Vector3 GetCoinTargetIconPos();
    public abstract Vector3 GetLimitLabelTimePos();
    public abstract Vector3 GetLimitLabelMovePos();

    /// <summary>A boss is beaten. Calls back when that has been shown.</summary>
    public virtual void PlaySuccessAnim(Action? callBack) => callBack?.Invoke();
}
