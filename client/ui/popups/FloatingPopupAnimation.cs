using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Fades a popup in and out.</summary>
public class FloatingPopupAnimation(float duration, PopupAnimationType aniType) : BasePopupAnimation(aniType, duration)
{
    public const float DURATION = 0.3f, ORIGIN_ALPHA = 0;

    private TweenAlpha? _tween;

    public override void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        base.StartAnimation(popupView, duration, reverse);
        if (!MayBeSeen(popupView)) return;
        popupView.mainPanel!.alpha = reverse ? 1 : ORIGIN_ALPHA;
        _tween = TweenAlpha.Begin(popupView.gameObject!, duration, reverse ? 0 : 1);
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
}
