using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations of the color eraser, which sends a ray to every piece of a color. The rules decide when a ray starts and how long it
// flies.
public partial class ZPredefinedAnim
{
    /// <summary>The longest time that a mark stays on a piece. Normally the eraser removes it earlier.</summary>
    private const float MarkSeconds = 10;

    private readonly Dictionary<ColorEraseRun, MagicEraseAnimData> _colorErases = [];

    public override void MagicEraseAnim(ColorEraseRun run)
    {
        if (isEmptyAnim) return;
        _colorErases[run] = new MagicEraseAnimData();
        if (run.Order.Magic.view is ZEraseSpecialElementView view && view != null)
        {
            if (view.root?.Find("effect") is { } effect) effect.SceneObject.SetActive(true);
            view.PlayTriggerAnim();
            view.PlayMagicTriggerEffect(this, run.Order.TargetCo);
        }
        PlayAudio("m_color_erase");
    }

    public override void MagicEraseRay(ColorEraseRun run, ZCoordinate co, uint flight)
    {
        if (isEmptyAnim || !_colorErases.TryGetValue(run, out var data)) return;
        var element = _eraseMap?.GetElement(co, ZElementLayer.OBJECT, ZCellShape.CENTER);
        var mark = new MagicEraseAnimData.MagicTargetData { SelectFxName = element == null ? "" : GetSelectFx(element.name) };
        data.Targets.Add(mark);

        Vector2 from = run.Order.TargetCo.ToMapPosition(), to = co.ToMapPosition(), way = to - from;
        float seconds = Seconds(flight);
        FxWithPosDuration("fx_erase_color_tail", from, seconds + 1, onBegin: ray => ray.Transform.DOLocalMove(to, seconds), onFinish: _ =>
        {
            if (element?.view != null) element.view.PlaySelectAnim();
        }, rotateZ: float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));

        if (mark.SelectFxName != "" && element?.view != null && element.view.root is { } root)
            FxWithPosDuration(mark.SelectFxName, Vector2.Zero, MarkSeconds, seconds, glow =>
            {
                if (element.view != null) element.view.PlaySelectAnim();
                mark.SelectFx = glow.GetComponent<ZGameFx>();
            }, parent: root, isAutoRecycle: false);
        FxWithDuration(MagicEraseAnimData.MagicTargetData.EraseFxName, co, MarkSeconds, seconds,
            fx => mark.EraseFx = fx.GetComponent<ZGameFx>(), isAutoRecycle: false);
        FlashCellGround(co, seconds);
    }

    public override void MagicEraseEnd(ColorEraseRun run, uint finish)
    {
        if (!_colorErases.Remove(run, out var data)) return;
        var magic = run.Order.Magic;
        if (magic.view is ZEraseSpecialElementView view && view != null) view.StopMagicTriggerEffect();
        Tweens.Call(Seconds(finish), () =>
        {
            foreach (var mark in data.Targets)
            {
                PutAway(mark.EraseFx, MagicEraseAnimData.MagicTargetData.EraseFxName);
                PutAway(mark.SelectFx, mark.SelectFxName);
            }
            FxWithDuration("fx_baozha_light", run.Order.TargetCo, 2);
            ReleaseElementView(magic, true);
            PlayAudio("m_combo_1");
        }).WithLink(_mapBoard);
    }

    /// <summary>Returns the name of the glow effect for a plain piece that a ray has reached.</summary>
    public static string GetSelectFx(ZElementName name) => name switch
    {
        ZElementName.NORMAL_A => "fx_effect_plainItem_b",
        ZElementName.NORMAL_B => "fx_effect_plainItem_y",
        ZElementName.NORMAL_D => "fx_effect_plainItem_g",
        ZElementName.NORMAL_E => "fx_effect_plainItem_r",
        ZElementName.NORMAL_F => "fx_effect_plainItem_p",
        _ => "",
    };

    /// <summary>Replaces a piece that a ray has reached by the special piece with which the eraser was swapped.</summary>
    public override IEraseAnim[]? MagicTurnElement(ZEraseElement oldElement, ZEraseElement newElement, float delay)
    {
        if (isEmptyAnim) return null;
        if (Replace(oldElement, newElement) is { } view)
        {
            view.PlayCombinedAnim();
            view.PlaySelectAnim();
        }
        return null;
    }

    /// <summary>Animates two combined color erasers, which clear the whole board.</summary>
    public override IEraseAnim[]? FullScreenErase(ZEraseElement from, ZEraseElement to, uint duration)
    {
        if (isEmptyAnim) return null;
        float seconds = Seconds(duration);
        FrameAnimWithDuration(CombineSweep, from.coordinate, seconds, 0, sweep =>
        {
            PlayAudio("m_color_color");
            FxWithDuration("FX_ts_C", from.coordinate, 11);
            sweep.PlayAnim("FullScreen", from.name, to.name, ZCoordinate.MakeDirection(from.coordinate, to.coordinate), seconds, null, 1);
        }, _ => _mapBoard.currentMapGrid.ShakeBoard());
        return [Once(() =>
        {
            ReleaseElementView(from, true);
            ReleaseElementView(to, true);
        })];
    }

    private static void PutAway(ZGameFx? fx, string name)
    {
        if (fx == null) return;
        fx.SceneObject.SetActive(false);
        ZEraseElementPool.Instance.PutFx(name, fx);
    }
}
