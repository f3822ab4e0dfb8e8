using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of color boxes and ropes, and other small reactions.
public partial class ZPredefinedAnim
{
    public override IEraseAnim[]? ModifyColorBox(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        _ = int.TryParse(oldElement.param, CultureInfo.InvariantCulture, out int color);
        return ModifyElementTween(oldElement, newElement, delay, WoodFx(oldElement, color), oldElement.cfg.EraseSound,
            oldElement.cfg.EraseAnim, false) is { } sequence
            ? [new ZTweenAnim(sequence)]
            : null;
    }

    public override IEraseAnim[]? ModifyRopeHead(ZEraseElement oldElement, ZEraseElement newElement, float delay) =>
        ModifyWithFx(oldElement, newElement, WoodFx(oldElement, ((ZEraseRopeElement)oldElement).ropeColor), delay, "m_wood");

    private static string WoodFx(ZEraseElement e, int color) => $"fx_wood_{e.MaxLevel}_{ZEraseDefine.GetColorDesc(color)}";

    public override IEraseAnim[]? JewelryBoxClose(ZEraseElement oldElement, ZEraseElement newElement, float delay) =>
        ModifyElementTween(oldElement, newElement, delay, "", "m_jewelry_box_close", oldElement.cfg.EraseAnim, false) is { } sequence
            ? [new ZTweenAnim(sequence)]
            : null;

    /// <summary>Animates a cell in which a rope was cut: the cell grows and shrinks, and then shows the remaining ropes.</summary>
    public override IEraseAnim[]? RopeShake(ZEraseRopeElement? e, int ropeIndex, float delay)
    {
        if (isEmptyAnim || e?.view is not { } view || view == null) return null;
        const float seconds = 0.075f;
        return [new ZTweenAnim(Tweens.Sequence()
            .AppendInterval(delay)
            .Append(view.Transform.TweenScale(new Vector3(1.15f, 1.15f, 1), seconds).WithEase(Ease.OutSine))
            .Append(view.Transform.TweenScale(1, seconds).WithEase(Ease.InSine))
            .AppendCallback(() =>
            {
                e.ropeCellInfos.Remove(ropeIndex);
                foreach (var cell in (ZEraseRopeElement?[])[e, e.left, e.right, e.top, e.bottom])
                    if (cell?.view != null)
                        cell.view.InitElement(cell);
            }))];
    }

    /// <summary>A rope that is removed as a whole has no animation: each of its cells shakes instead.</summary>
    public IEraseAnim[]? RopeErase(ZEraseRopeElement e, float delay) => null;

    public override IEraseAnim? Iceberg(ZEraseElement e, ZCoordinate frozenCell)
    {
        if (isEmptyAnim) return null;
        PlayClip(e, "Iceberg_Trigger", underLayers: false);
        PlayAudio("m_ice_make");
        FxWithDuration("FX_ice_berg", frozenCell, 2);
        return null;
    }

    public override IEraseAnim? FlapActive(ZEraseElement e, bool active)
    {
        if (ViewToBreak<ZEraseFlapView>(e) is { } view) view.SetActive(active);
        return null;
    }

    public override IEraseAnim? MouseHoleUpdate(ZEraseElement e)
    {
        if (ViewToBreak<ZEraseMouseHoleView>(e) is { } view) view.Sync(e, false);
        return null;
    }

    /// <summary>Increases the target display without a flight.</summary>
    public override IEraseAnim? MouseCollect(ZEraseElement e) => isEmptyAnim ? null : Once(() => IncreaseTargetDisplay(ZLvTarget.MOUSE));

    /// <summary>Animates a safe that has lost a level. The safe then shows the next level behind its lock.</summary>
    public override IEraseAnim? SafeBoxHit(ZEraseElement e, string fxName)
    {
        if (isEmptyAnim) return null;
        PlayClip(e, "RainbowCake_Click", underLayers: false);
        return Once(() =>
        {
            PlaySound(e.cfg.EraseSound);
            FxWithDuration(fxName, e.coordinate, 2);
        });
    }
}
