using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales a popup that opens or closes.</summary>
public class ExpandPopupAnimation(float duration, PopupAnimationType aniType) : BasePopupAnimation(aniType, duration)
{
    /// <summary>In: whether the popup grows or shrinks when it opens. Out: the same for when it closes.</summary>
    public enum AnimType
    {
        ExpandInShrinkOut = 0,
        ExpandInExpandOut = 1,
        ShrinkInShrinkOut = 2,
        ShrinkInExpandOut = 3,
    }

    public const float DEFAULT_DURATION = 0.1f, ORIGIN_ALPHA = 0.3f, EXPAND_IN_ORIGIN_SCALE = 0.95f, SHRINK_IN_ORIGIN_SCALE = 2.5f;
    private const float Vanishing = 0.1f;

    private TweenScale? _tweenScale;
    private TweenPosition? _tweenPosition;
    public AnimType animType = AnimType.ExpandInShrinkOut;

    /// <summary>The offset at which the popup starts when it opens and ends when it closes.</summary>
    public Vector3 offset;

    public override void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        StopAnimation();
        base.StartAnimation(popupView, duration, reverse);
        if (!_isPlaying) return;
        var root = popupView.gameObject!;
        if (reverse)
        {
            bool grows = animType is AnimType.ExpandInExpandOut or AnimType.ShrinkInExpandOut;
            Play(root, duration, Vector3.One, new Vector3(grows ? SHRINK_IN_ORIGIN_SCALE : Vanishing),
                Vector3.Zero, grows ? offset * SHRINK_IN_ORIGIN_SCALE : offset, WidgetTween.Method.EaseIn, WidgetTween.Method.EaseIn);
            return;
        }
        float scale = animType is AnimType.ShrinkInShrinkOut or AnimType.ShrinkInExpandOut ? SHRINK_IN_ORIGIN_SCALE : EXPAND_IN_ORIGIN_SCALE;
        Play(root, duration, new Vector3(scale), Vector3.One, offset * scale, Vector3.Zero, WidgetTween.Method.EaseOut, WidgetTween.Method.EaseInOut);
    }

    public override void StopAnimation()
    {
        PopupTweens.Halt(ref _tweenScale);
        PopupTweens.Halt(ref _tweenPosition);
        base.StopAnimation();
    }

    public override void AnimationEnds(object? args)
    {
        PopupTweens.End(_tweenScale);
        PopupTweens.End(_tweenPosition);
        base.AnimationEnds(args);
    }

    private void Play(SceneObject root, float duration, Vector3 fromScale, Vector3 toScale, Vector3 from, Vector3 to,
        WidgetTween.Method scaling, WidgetTween.Method moving)
    {
        root.Transform.LocalScale = fromScale;
        _tweenScale = TweenScale.Begin(root, duration, toScale);
        _tweenScale.method = scaling;
        if (offset == Vector3.Zero) return;
        root.Transform.LocalPosition = from;
        _tweenPosition = TweenPosition.Begin(root, duration, to);
        _tweenPosition.method = moving;
    }
}
