using System;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations in which an element is replaced by another one.
public partial class ZPredefinedAnim
{
    /// <summary>
    /// Replaces the view of the old element by that of the new one, and plays the effect, the clip and the sound whose names are
    /// not empty.
    /// </summary>
    public TweenSequence? ModifyElementTween(
        ZEraseElement oldElement, ZEraseElement newElement, float delay, string fxName, string soundName, string animName, bool animUnderLayer)
    {
        if (isEmptyAnim) return null;
        return Tweens.Sequence().AppendInterval(delay).AppendCallback(() =>
        {
            Replace(oldElement, newElement);
            FxWithPosDuration(fxName, newElement.GetElementMidPos(newElement.coordinate), 2);
            PlayClip(newElement, animName, animUnderLayer);
            PlaySound(soundName);
        });
    }

    public override IEraseAnim[]? ModifyWithCfg(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        var row = oldElement.cfg;
        return ModifyElementTween(oldElement, newElement, delay, row.EraseFx, row.EraseSound, row.EraseAnim, row.TapUnderLayer == 1) is { } sequence
            ? [Anim(sequence)]
            : null;
    }

    public IEraseAnim[]? ModifyWithFx(ZEraseElement oldElement, ZEraseElement newElement, string fxName, float delay, string soundName)
    {
        if (isEmptyAnim) return null;
        const float seconds = 0.3f;
        return
        [
            .. DecreaseLayerModify(oldElement, newElement, seconds)!,
            Once(() =>
            {
                PlaySound(soundName);
                FxWithDuration(fxName, oldElement.coordinate, 2, seconds * 0.25f);
            }),
        ];
    }

    /// <summary>
    /// Animates an element that has lost a layer: the old view shrinks, and the new view grows and returns to its normal size.
    /// </summary>
    public IEraseAnim[]? DecreaseLayerModify(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        if (isEmptyAnim) return null;
        const float ducked = 0.78f, sprung = 1.08f;
        return [Anim(Tweens.Sequence()
            .AppendCallback(() => ScaleView(oldElement, ducked, delay * 0.25f))
            .AppendInterval(delay * 0.25f)
            .AppendCallback(() =>
            {
                if (Replace(oldElement, newElement) is not { } view) return;
                view.Transform.LocalScale = new Vector3(ducked);
                ScaleView(newElement, sprung, delay * 0.5f);
            })
            .AppendInterval(delay * 0.5f)
            .AppendCallback(() => ScaleView(newElement, 1, delay * 0.25f)))];
    }

    public override IEraseAnim[]? ModifyBooster(ZEraseElement oldElement, ZEraseElement newElement, float delay) =>
        ModifyWithBurst(oldElement, newElement, delay, static view =>
        {
            view.Transform.LocalScale = Vector3.Zero;
            view.Transform.TweenScale(1, 0.4f).WithEase(Ease.OutBack);
        });

    public override IEraseAnim[]? PrewarPropsFillAnim(ZEraseElement oldElement, ZEraseElement newElement, float delay) =>
        ModifyWithBurst(oldElement, newElement, delay, static view => view.PlayPrewarPropsFillAnim());

    public override IEraseAnim[]? ModifyDirectly(ZEraseElement oldElement, ZEraseElement newElement, float delay) => isEmptyAnim
        ? null
        : [Anim(Tweens.Sequence().AppendInterval(delay).AppendCallback(() => Replace(oldElement, newElement)))];

    /// <summary>Increases the target display at once, for a plain piece that is replaced or a special piece that is triggered.</summary>
    public override void NormalModifyCollect(ZEraseElement e)
    {
        if (!isEmptyAnim && NeedCollectTarget(e.name)) IncreaseTargetDisplay(ZTargetHelper.GetTarget(e.name));
    }

    private IEraseAnim[]? ModifyWithBurst(ZEraseElement oldElement, ZEraseElement newElement, float delay, Action<ZEraseElementView> appear) => isEmptyAnim
        ? null
        : [Anim(Tweens.Sequence()
            .AppendInterval(delay)
            .AppendCallback(() =>
            {
                if (Replace(oldElement, newElement) is { } view) appear(view);
            })
            .AppendCallback(() => FxWithDuration("fx_tihuan_baozha", oldElement.coordinate, 2)))];

    private ZEraseElementView? Replace(ZEraseElement oldElement, ZEraseElement newElement)
    {
        ReleaseElementView(oldElement, true);
        return CreateElementView(newElement);
    }

    private static void ScaleView(ZEraseElement e, float scale, float seconds)
    {
        if (e.view != null) e.view.Transform.TweenScale(scale, seconds);
    }
}
