/*
 * Plays the opening of a popup with tweens on its root: alpha, scale and, if an offset is set,
 * position. StartAnimation halts what still runs, sets the start values and begins the tweens.
 * Their references are kept so that StopAnimation can halt them midway and AnimationEnds can move
 * them to their end.
 */
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales a popup that opens and fades it in. When the popup closes, nothing moves.</summary>
public class ShrinkPopupAnimation(float duration, PopupAnimationType aniType) : BasePopupAnimation(aniType, duration)
{
    /// <summary>In: whether the popup grows or shrinks when it opens. Out has no effect here.</summary>
    public enum AnimType
    {
        ExpandInShrinkOut = 0,
        ExpandInExpandOut = 1,
        ShrinkInShrinkOut = 2,
        ShrinkInExpandOut = 3,
    }

    public const float DEFAULT_DURATION = 0.2f, ORIGIN_ALPHA = 0.1f, EXPAND_IN_ORIGIN_SCALE = 0.95f, SHRINK_IN_ORIGIN_SCALE = 1.2f;

    private TweenScale? _tweenScale;
    private TweenPosition? _tweenPosition;
    private TweenAlpha? _tweenAlpha;
    public AnimType animType = AnimType.ShrinkInShrinkOut;

    /// <summary>The offset at which the popup starts when it opens.</summary>
    public Vector3 offset;

    public override void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        // Runs for a close as well, so a popup that closes while it is opening keeps the scale and
        // alpha it has reached.
        StopAnimation();
        base.StartAnimation(popupView, duration, reverse);
        if (reverse || !MayBeSeen(popupView)) return;
        var root = popupView.gameObject!;
        popupView.mainPanel!.alpha = ORIGIN_ALPHA;
        _tweenAlpha = TweenAlpha.Begin(root, duration, 1);
        _tweenAlpha.method = WidgetTween.Method.EaseInOut;
        // The first half of the name decides: the ShrinkIn types start at 1.2 and the others at
        // 0.95, and both end at 1.
        float scale = animType is AnimType.ShrinkInShrinkOut or AnimType.ShrinkInExpandOut ? SHRINK_IN_ORIGIN_SCALE : EXPAND_IN_ORIGIN_SCALE;
        root.Transform.LocalScale = new Vector3(scale);
        _tweenScale = TweenScale.Begin(root, duration, Vector3.One);
        _tweenScale.method = WidgetTween.Method.EaseOut;
        if (offset == Vector3.Zero) return;
        // The offset grows with the start scale: 100 units at a scale of 1.2 start 120 units away
        // and end at zero.
        root.Transform.LocalPosition = offset * scale;
        _tweenPosition = TweenPosition.Begin(root, duration, Vector3.Zero);
        _tweenPosition.method = WidgetTween.Method.EaseInOut;
    }

    public override void StopAnimation()
    {
        PopupTweens.Halt(ref _tweenScale);
        PopupTweens.Halt(ref _tweenPosition);
        PopupTweens.Halt(ref _tweenAlpha);
        base.StopAnimation();
    }

    public override void BeforeHideView(IPopupView? popupView)
    {
        // The pattern turns away a null view, a view without an object and a destroyed object.
        if (popupView?.gameObject is not { IsDestroyed: false } root) return;
        popupView.mainPanel!.alpha = ORIGIN_ALPHA;
        root.Transform.LocalScale = new Vector3(SHRINK_IN_ORIGIN_SCALE);
    }

    public override void AnimationEnds(object? args)
    {
        PopupTweens.End(_tweenScale);
        PopupTweens.End(_tweenPosition);
        PopupTweens.End(_tweenAlpha);
        base.AnimationEnds(args);
    }
}
