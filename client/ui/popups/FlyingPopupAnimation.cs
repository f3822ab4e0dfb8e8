using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Moves a popup, or the part of it that its caller names, to its place and back.</summary>
public class FlyingPopupAnimation(Vector3 startPosition, Vector3 endPosition, float duration, PopupAnimationType aniType)
    : BasePopupAnimation(aniType, duration)
{
    public const float DURATION = 0.1f, ORIGIN_ALPHA = 0;

    private static readonly AnimationCurve _easeInOut = new() { Keys = [new() { Time = 0, Value = 0 }, new() { Time = 1, Value = 1 }] };

    private TweenPosition? _tween;
    public Vector3 startPosition = startPosition, endPosition = endPosition;

    public override void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        base.StartAnimation(popupView, duration, reverse);
        if (!_isPlaying) return;
        var target = TargetOf(popupView);
        startPosition.Z = endPosition.Z = target.LocalPosition.Z;
        if (!reverse) target.LocalPosition = startPosition;
        _tween = TweenPosition.Begin(target.SceneObject, duration, reverse ? startPosition : endPosition);
        _tween.Curve = _easeInOut;
    }

    public override void StopAnimation()
    {
        PopupTweens.Reset(ref _tween);
        base.StopAnimation();
    }

    public override void AnimationEnds(object? args)
    {
        PopupTweens.End(_tween);
        base.AnimationEnds(args);
    }

    private Transform TargetOf(IPopupView popupView)
    {
        var root = popupView.gameObject!.Transform;
        if (popupParam?.externalActionParamMap is not { } told || !told.TryGetValue(PopupParamKey.CUSTOM_ANIMATION_TARGET, out object? target)) return root;
        if (target is Transform { IsDestroyed: false } transform) return transform;
        Log.Error("Animation Target is not Transform Because of target is " + (target?.ToString() ?? "null"));
        return root;
    }
}
