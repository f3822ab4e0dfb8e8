using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Two pieces change places; a finger touches one.
public partial class ZPredefinedAnim
{
    private const string PieceLayer = "Element", EffectLayer = "Effect";

    /// <summary>A spark on the border that two pieces cross. The view of the element has not moved yet.</summary>
    public override void SwapEffect(ZEraseElement e, bool horizontal) => FxWithPosDuration("fx_cuowu", Vector2.Zero, 0.6f, onBegin: fx =>
    {
        if (!horizontal) fx.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
        var place = _mapBoard.Coordinate2WordPos(e.coordinate);
        fx.Transform.Position = e.view != null ? (e.view.Transform.Position + place) / 2 : place;
    });

    /// <param name="isFrom">The piece that was moved. The other one passes above it.</param>
    /// <param name="checkEnd">Puts it exactly on its cell at the end.</param>
    public override IEraseAnim? Swap(ZEraseElement? e, bool isFrom, bool checkEnd)
    {
        if (isEmptyAnim || e?.view is not { } view || view == null) return null;
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, e);
        KillHintBounce(view.root);
        if (!isFrom) view.PlaySwapAnim();

        // Each swap has its own: the player may begin the next one before this one is over.
        List<Renderer> renderList = isFrom ? [] : view.SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true);

        var sequence = Tweens.Sequence()
            .AppendCallback(() =>
            {
                PlayAudio(e.cfg.MoveSound != "" ? e.cfg.MoveSound : "m_exchange");
                view.EndBounce();
                ShowOn(EffectLayer, renderList);
            })
            .Append(view.Transform.DOLocalMove(_mapBoard.Coordinate2Pos(e.coordinate), Seconds(Config.SWAP_SEG)))
            .AppendCallback(() => ShowOn(PieceLayer, renderList));
        if (checkEnd)
            sequence.AppendCallback(() =>
            {
                if (e.view != null) e.view.SetPosition(e.coordinate);
            });
        return Anim(sequence);
    }

    public override IEraseAnim? SpecialSwapEffect(ZCoordinate from, ZCoordinate to) =>
        isEmptyAnim ? null : Anim(Tweens.Sequence());

    /// <summary>A hint that nudges the piece ends at once, where it would have ended.</summary>
    public void KillHintBounce(Transform? root)
    {
        if (root is not null && root != null) Tweens.Kill(root, complete: true);
    }

    public override void ShowTapEffect(ZCoordinate co, bool canSwap)
    {
        if (!isEmptyAnim) PlayElementTap(co);
    }

    public override void HideTapEffect()
    {
    }

    public void PlayElementTap(ZCoordinate co)
    {
        if (_eraseMap?.GetTopElement(co) is not { } top || top.view == null || ZTableManager.Instance.GetM3ElementByID(top.name) is not { } row) return;
        PlayClip(top, row.TapAnim, row.TapUnderLayer == 1);
        top.view.PlayClickAnim();
        FxWithPosDuration(row.TapFx, top.coordinate.ToMapPosition(), 2);
    }

    private static void ShowOn(string layer, List<Renderer> renderers)
    {
        foreach (var renderer in renderers)
            if (renderer != null)
                renderer.SortingLayerName = layer;
    }

    /// <summary>Plays a clip of a table row; none when its name is empty.</summary>
    private void PlayClip(ZEraseElement e, string clip, bool underLayers)
    {
        if (clip == "") return;
        if (underLayers) PlayAnimToAllUnderLayer(e, clip);
        else if (e.view != null) e.view.PlayAnimation(clip);
    }

    private void PlaySound(string name)
    {
        if (name != "") PlayAudio(name);
    }

    private static ZSegmentConfig Config => ZEraseConfig.segConfig;

    /// <summary>How long some ticks of the rules take.</summary>
    private static float Seconds(float ticks) => ticks * Time.FixedDeltaTime;

    /// <summary>Hands a tween to the player of animations. It ends with the board, however far it is.</summary>
    private ZTweenAnim Anim(Tween tween) => new(tween.WithLink(_mapBoard));

    private ZTweenAnim Once(Action call) => Anim(Tweens.Sequence().AppendCallback(call));
}
