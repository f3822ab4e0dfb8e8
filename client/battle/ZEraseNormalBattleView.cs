/*
 * Implements the battle screen in its simplest form: it keeps the controller, hands out the
 * board's area and answers questions about places with its own transform. Init has to run before a
 * subclass uses Controller, which is null until then.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The usual screen of a battle.</summary>
public class ZEraseNormalBattleView : ZEraseBaseBattleView
{
    /// <summary>
    /// Assigned from outside this class; while it is null, GetMapArea returns null as well.
    /// </summary>
    public Widget? mapArea;

    protected ZEraseMapController? Controller { get; private set; }

    public override void Init(ZEraseMapController controller) => Controller = controller;

    public override void DoFinishBooster(string boosterId, bool dontShowTip)
    {
    }

    public override void SetHide(bool hide)
    {
    }

    public override void UpdateNewLevel()
    {
    }

    public override void SetReturnButtonEnabled(bool enable)
    {
    }

    public override Widget? GetMapArea() => mapArea;
    public override Vector3 GetFestivalCurrencyPosition() => Transform.Position;
    public override Vector3 GetTargetPosition(ZLvTarget target) => Transform.Position;
    /// <summary>
    /// Reports each goal as complete, whatever the target, so a caller learns that no piece has to
    /// fly there.
    /// </summary>
    public override bool CheckCollectTarget(ZLvTarget target) => true;
    public override Vector2 GetTargetSize(ZLvTarget target) => Vector2.Zero;

    public override void PlayTargetCollectAnimFx(ZLvTarget target)
    {
    }

    public override Transform GetFlyTargetContainer() => Transform;

    public override void OnTargetComplete()
    {
    }

    public override Vector3 GetHammerPos() => Transform.Position;
    public override Transform GetHummer() => Transform;
    public override Vector3 GetCoinTargetIconPos() => Transform.Position;
    public override Vector3 GetLimitLabelTimePos() => Transform.Position;
    public override Vector3 GetLimitLabelMovePos() => Transform.Position;
}
