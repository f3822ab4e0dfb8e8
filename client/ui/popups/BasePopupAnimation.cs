using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>When a transition plays.</summary>
public enum PopupAnimationType
{
    All = 0,
    OpenOnly = 1,
    CloseOnly = 2,
}

/// <summary>
/// How a popup comes and goes. It ends when its time is over, whatever its heirs do to be seen meanwhile.
/// </summary>
public class BasePopupAnimation(PopupAnimationType animationType, float duration)
{
    public delegate void AnimationDelegate(IPopupView popupView, PopupParam? popupParam);

    public AnimationDelegate? onAnimationEnds;
    public PopupParam? popupParam;
    public object? endParam;
    protected bool _isPlaying, _reverse;
    protected IPopupView? _popupView;
    protected TimerHandle? _stopAnimationHandle;

    public PopupAnimationType animationType { get; set; } = animationType;
    /// <summary>In seconds.</summary>
    public float defaultDuration { get; set; } = duration;

    /// <summary>The popup is coming, or going.</summary>
    public bool isPlaying => _isPlaying && !_reverse;
    public bool isPlayingReverse => _isPlaying && _reverse;

    public void SetPlayingState(bool state) => _isPlaying = state;

    /// <param name="reverse">The popup goes.</param>
    public virtual void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        (_popupView, _reverse, _isPlaying) = (popupView, reverse, true);
        if (popupView.gameObject is { ActiveInHierarchy: true })
            _stopAnimationHandle = Timers.Start(AnimationEnds, popupView, duration, handle: _stopAnimationHandle);
        else
        {
            // Nobody sees it.
            _stopAnimationHandle?.Cancel();
            _isPlaying = false;
            onAnimationEnds?.Invoke(popupView, popupParam);
        }
    }

    /// <summary>Ends it without telling the stack.</summary>
    public virtual void StopAnimation()
    {
        _isPlaying = false;
        if (_popupView == null) return;
        _stopAnimationHandle?.Cancel();
        _stopAnimationHandle = null;
        _popupView = null;
    }

    /// <summary>One that comes out of sight may be seen later, and must then be whole; one that went there is gone.</summary>
    protected bool MayBeSeen(IPopupView view) => _isPlaying || !_reverse && view.gameObject != null;

    public virtual void BeforeShowView(IPopupView? popupView)
    {
    }

    /// <summary>The popup goes at once instead of with this transition.</summary>
    public virtual void BeforeHideView(IPopupView? popupView)
    {
    }

    public virtual void AnimationEnds(object? args)
    {
        _stopAnimationHandle = null;
        _isPlaying = false;
        if (args is IPopupView view && view.gameObject != null) onAnimationEnds?.Invoke(view, popupParam);
    }
}
