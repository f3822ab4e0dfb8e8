using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// Animations for swapping two pieces and for touching a piece.
public partial class ZPredefinedAnim
{
    private const string PieceLayer = "Element", EffectLayer = "Effect";

    /// <summary>
    /// Shows a spark on the border between the two cells. The view has not been moved yet, so the border lies halfway between the
    /// view and the element's cell.
    /// </summary>
    public override void SwapEffect(ZEraseElement e, bool horizontal) => FxWithPosDuration("fx_cuowu", Vector2.Zero, 0.6f, onBegin: fx =>
    {
        if (!horizontal) fx.Transform.LocalEulerAngles = new Vector3(0, 0, 90);
        var place = _mapBoard.Coordinate2WordPos(e.coordinate);
        fx.Transform.Position = e.view != null ? (e.view.Transform.Position + place) / 2 : place;
    });

    /// <param name="isFrom">True for the piece that the player has moved. The other piece is drawn above it.</param>
    /// <param name="checkEnd">True to place the view exactly on its cell at the end.</param>
    public override IEraseAnim? Swap(ZEraseElement? e, bool isFrom, bool checkEnd)
    {
        if (isEmptyAnim || e?.view is not { } view || view == null) return null;
        ElementHighLightUtil.Instance?.SetElementHighLightState(false, e);
        KillHintBounce(view.root);
        if (!isFrom) view.PlaySwapAnim();

        // Each swap has its own list, since the player may start the next swap before this one has ended.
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

    /// <summary>Completes a hint that is moving the piece, so that the piece is back in its place.</summary>
    public void KillHintBounce(Transform? root)
    {
        if (root != null) Tweens.Kill(root, complete: true);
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

    /// <summary>Plays an animation clip from the element table. An empty name plays nothing.</summary>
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

    /// <summary>Converts ticks of the rules to seconds.</summary>
    private static float Seconds(float ticks) => ticks * Time.FixedDeltaTime;

    /// <summary>Wraps a tween for the animation player. The tween is killed when the board is destroyed.</summary>
    private ZTweenAnim Anim(Tween tween) => new(tween.WithLink(_mapBoard));

    private ZTweenAnim Once(Action call) => Anim(Tweens.Sequence().AppendCallback(call));
}
