using Cinderhold.Engine;

namespace Cinderhold;

// Animations of petards, generators and nests.
public partial class ZPredefinedAnim
{
    public override IEraseAnim[]? PetardErase(ZErasePetardElement? e, ZErasePetardElement.PetardButtonData button)
    {
        if (isEmptyAnim || e?.view is not ZErasePetardView view || view == null) return null;
        int left = e.GetUnPressedBtnCount();
        var place = (view.GetPetardChild(button) ?? view.Transform).Position;
        view.ErasePetardChild(button, left);

        var sequence = Tweens.Sequence().AppendCallback(() =>
        {
            FxWithDuration(e.cfg.EraseFx, e.coordinate, 2, onBegin: fx => fx.Transform.Position = place);
            if (left > 0) PlayClip(e, "Dish_Click", underLayers: false);
            PlayAudio(left > 0 ? "m_plant_1" : "m_plant_2");
        });
        if (left == 0) AppendPetardBlast(e, view, sequence);
        Tweens.Sequence().AppendCallback(() => IncreaseWantedTarget(e)).WithLink(_mapBoard);
        return [Anim(sequence)];
    }

    private void AppendPetardBlast(ZErasePetardElement e, ZErasePetardView view, TweenSequence sequence)
    {
        // The corner that the four cells of the petard share.
        var center = e.coordinate.ToMapPosition() + new System.Numerics.Vector2(HalfCell);
        sequence
            .AppendInterval(Config.PETARD_BTN_ANIMATION_DURATION)
            .AppendCallback(() =>
            {
                if (view != null && view.pointAnim != null) view.pointAnim.Play();
            })
            .AppendInterval(Config.PETARD_XULI_DURATION)
            .AppendCallback(() =>
            {
                FxWithPosDuration("fx_petard_2_finnal_bomb", center, Config.PETARD_FINNALE_BOMB_DURATION);
                FxWithPosDuration("fx_petard_3_box_crack", center, Config.PETARD_BOX_CREAK_DURATION);
            })
            .AppendCallback(() => ReleaseElementView(e, true));
    }

    public override IEraseAnim[]? FullScreenEraseByPetard(ZEraseElement e, ZEraseFlow flow) => isEmptyAnim
        ? null
        : [Anim(Tweens.Sequence().AppendInterval(Config.PETARD_SHAKE_DELAY).AppendCallback(() => _mapBoard.currentMapGrid.ShakeBoard()))];

    public override IEraseAnim[]? PlayUniversalAnim(ZEraseElement e) => [Once(() => (e as ZEraseUniversalGenElement)?.PlayAnim(e))];

    public override IEraseAnim[]? PlayUniversalCloseAnim(ZEraseElement e) => [Once(() =>
    {
        if (e.view is ZEraseUniversalGenElementView view && view != null) view.PlayCloseAnim();
    })];

    public override IEraseAnim[]? PlayUniversalEnergyCollectAnim(ZEraseElement e) => isEmptyAnim ? null : [Once(() =>
    {
        if (e is ZEraseUniversalGenElement generator && e.view is ZEraseUniversalGenElementView view && view != null) view.RefreshView(generator.EnergyNum);
        var row = e.cfg;
        FxWithDuration(row.EraseFx, e.coordinate, 2);
        PlayClip(e, row.EraseAnim, row.TapUnderLayer == 1);
        PlaySound(row.EraseSound);
    })];

    public override IEraseAnim? UniversalTurnElement(ZEraseElement oldElement, ZEraseElement newElement, bool isPlayAnim)
    {
        if (!isEmptyAnim && Replace(oldElement, newElement) is { } view && isPlayAnim) view.PlayCombinedAnim();
        return null;
    }

    /// <summary>Replaces a bird by another element. The rules have raised the bird target, so the display is increased, too.</summary>
    public override IEraseAnim[]? BirdTurnElement(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        if (isEmptyAnim) return null;
        if (oldElement.name == ZElementName.COLLECTION1) IncreaseTargetDisplay(ZLvTarget.COLLECTION);
        if (Replace(oldElement, newElement) is { } view) view.PlayCombinedAnim();
        return null;
    }
}
