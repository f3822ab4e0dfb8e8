using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Elements go: plainly, in a match, or as their row of the table says.
public partial class ZPredefinedAnim
{
    private const int ComboSounds = 7;

    /// <summary>Adds that the element shrinks, if asked, and is gone.</summary>
    public ZPredefinedAnim AppendCommonErase(ZEraseElement e, TweenSequence sequence, bool isNormalErase)
    {
        if (e.view is not { } view || view == null) return this;
        if (isNormalErase)
            sequence.Append(view.Transform.TweenScale(new Vector3(Config.Normal_Element_Erase_Animation_End_Scale, 0),
                Config.Normal_Element_Erase_Animation_Play_Time)
                .WithEase(Config.Normal_Element_Erase_Animation_Play_CURVE));
        sequence.AppendCallback(() =>
        {
            if (view != null) view.Transform.LocalScale = Vector3.One;
            ReleaseElementView(e, true);
        });
        return this;
    }

    /// <summary>Adds the burst that the element's row names.</summary>
    public ZPredefinedAnim AppendEraseFx(ZEraseElement? e, TweenSequence? sequence)
    {
        if (e != null && sequence != null) sequence.AppendCallback(() => ShowEraseFx(e));
        return this;
    }

    /// <summary>Shows the burst with the next update.</summary>
    public ZPredefinedAnim AppendEraseFx(ZEraseElement? e) => AppendEraseFx(e, Tweens.Sequence().WithLink(_mapBoard));

    private void ShowEraseFx(ZEraseElement e)
    {
        const float duration = 3;
        FxWithDuration(e.cfg.EraseFx, e.coordinate, duration, Config.Normal_Element_Erase_Broken_Delay_Time);
        if (ZTargetHelper.TargetNeedPlayDiffuseFx(ZTargetHelper.GetTarget(e.name)))
            FxWithDuration("fx_normal_diffuse", e.coordinate, duration, Config.Normal_Element_Erase_Diffuse_Time);
    }

    /// <summary>
    /// The special that has gone off bursts. Where a plane has carried it to another piece, that one still stands: it goes,
    /// or not, when the blast hits it.
    /// </summary>
    private void ReleaseErased(ZEraseElement e)
    {
        if (_eraseMap?.GetElement(e.coordinate, e.layer, e.shape) == e) return;
        ShowEraseFx(e);
        if (e.view != null) e.view.Transform.LocalScale = Vector3.One;
        ReleaseElementView(e, true);
    }

    public override IEraseAnim? CommonEraseAnim(ZEraseElement? e, string fxName, string soundName, float duration, bool scale)
    {
        if (isEmptyAnim || e == null) return null;
        var sequence = Tweens.Sequence();
        if (scale) AppendPunch(e, sequence);
        sequence.AppendCallback(() =>
        {
            PlaySound(soundName);
            FxWithDuration(fxName, e.coordinate, duration);
        });
        sequence.AppendCallback(() => ReleaseElementView(e, true));
        AppendIncreaseTarget(e, sequence);
        return Anim(sequence);
    }

    /// <param name="delay">Only a collected piece waits so long, before it flies off.</param>
    /// <param name="combo">The how-manieth match in a row.</param>
    /// <param name="collect">It flies to its goal.</param>
    public override IEraseAnim? NormalErase(ZEraseElement? e, float delay, bool isPatternMatch, int combo, bool collect)
    {
        if (isEmptyAnim || e == null) return null;
        PlaySound(EraseSoundOf(e, isPatternMatch, combo));
        if (collect) return FlyToTargetAnim(e, _mapBoard.Coordinate2WordPos(e.coordinate), true, delay);

        var sequence = Tweens.Sequence();
        AppendCommonErase(e, sequence, isPatternMatch).AppendEraseFx(e, sequence);
        AppendIncreaseTarget(e, sequence);
        return Anim(sequence);
    }

    private static string EraseSoundOf(ZEraseElement e, bool isPatternMatch, int combo) => e.group switch
    {
        ZElementGroup.NORMAL when isPatternMatch => e.cfg.EraseSound != "" ? e.cfg.EraseSound : "m_combo_" + Math.Clamp(combo, 1, ComboSounds),
        ZElementGroup.BULBONCE => "m_bulb_disappear",
        ZElementGroup.COLLECTION or ZElementGroup.PENGUIN => "m_drop_collect",
        _ => "",
    };

    public override IEraseAnim? NoEffectErase(ZEraseElement e, bool immediate)
    {
        if (isEmptyAnim) return null;
        var sequence = Tweens.Sequence();
        if (immediate) sequence.AppendInterval(0.05f).AppendCallback(() => ReleaseElementView(e, true));
        else AppendCommonErase(e, sequence, false);
        return Anim(sequence);
    }

    public override IEraseAnim? EraseElement(ZEraseElement? e, float delay)
    {
        if (isEmptyAnim || e == null) return null;
        var sequence = Tweens.Sequence();
        if (e.view != null)
        {
            var row = e.cfg;
            sequence.AppendInterval(delay);
            AppendPunch(e, sequence);
            sequence.AppendCallback(() =>
            {
                PlaySound(row.EraseSound);
                FxWithDuration(row.EraseFx, e.coordinate, 2);
            });
        }
        sequence.AppendCallback(() => ReleaseElementView(e, true));
        AppendIncreaseTarget(e, sequence);
        return Anim(sequence);
    }

    public override IEraseAnim[]? EraseWithCfg(ZEraseElement element, float delay)
    {
        if (EraseElementTween(element, delay) is not { } sequence) return null;
        return [Anim(sequence.OnComplete(() =>
        {
            // A medicine counts when it has landed.
            if (ZTargetHelper.GetTarget(element.name) != ZLvTarget.MEDICALKIT) IncreaseWantedTarget(element);
        }))];
    }

    /// <summary>Everything that is shown comes from the element's row, whatever else is named.</summary>
    public TweenSequence? EraseElementTween(
        ZEraseElement element, float delay, string fxName = "", string soundName = "", string animName = "", bool animUnderLayer = false)
    {
        if (isEmptyAnim || element.view == null) return null;
        var row = element.cfg;
        var sequence = Tweens.Sequence().AppendInterval(delay).AppendCallback(() =>
        {
            if (element.view == null) return;
            FxWithDuration(row.EraseFx, element.coordinate, 2);
            PlayClip(element, row.EraseAnim, row.TapUnderLayer == 1);
            PlaySound(row.EraseSound);
        });
        if (row.EraseAnim != "") sequence.AppendInterval(0.17f);
        return sequence.AppendCallback(() => ReleaseElementView(element, true));
    }

    public IEraseAnim[]? EraseWithCfgWithoutAnim(ZEraseElement element) => isEmptyAnim ? null : [Once(() => IncreaseWantedTarget(element))];

    /// <summary>The goal of towels counts on when a box of them is empty.</summary>
    public IEraseAnim? GetAnimName(ZEraseElement e)
    {
        const int taken = -1;
        if (e is not ZEraseTowelElement towels || towels.TowelList.Exists(towel => towel != taken)) return null;
        var sequence = Tweens.Sequence().AppendCallback(() => FxWithDuration("fx_iron_gate_1", e.coordinate, 0));
        AppendIncreaseTarget(e, sequence);
        return Anim(sequence);
    }

    /// <summary>Swells shortly before it bursts.</summary>
    private static void AppendPunch(ZEraseElement e, TweenSequence sequence)
    {
        if (e.view != null) sequence.Append(e.view.Transform.TweenScale(new Vector3(1.15f, 1.15f, 1), 0.15f).WithEase(Ease.OutSine));
    }

    private void IncreaseWantedTarget(ZEraseElement e)
    {
        var target = ZTargetHelper.GetTarget(e.name);
        if (_runtimeData?.goal.HasTarget(target) == true) IncreaseTargetDisplay(target);
    }
}
