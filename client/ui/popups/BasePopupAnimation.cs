using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Whether a transition plays when a popup opens, when it closes, or both times.</summary>
public enum PopupAnimationType
{
    All = 0,
    OpenOnly = 1,
    CloseOnly = 2,
}

/// <summary>The transition of a popup that opens or closes. This class only measures the time; subclasses move the popup.</summary>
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
    /// <summary>The duration of the transition in seconds.</summary>
    public float defaultDuration { get; set; } = duration;

    /// <summary>True while the popup opens.</summary>
    public bool isPlaying => _isPlaying && !_reverse;
    public bool isPlayingReverse => _isPlaying && _reverse;

    public void SetPlayingState(bool state) => _isPlaying = state;

    /// <param name="reverse">True when the popup closes.</param>
    public virtual void StartAnimation(IPopupView popupView, float duration, bool reverse)
    {
        _popupView = popupView;
        _reverse = reverse;
        _isPlaying = true;
        if (popupView.gameObject is { ActiveInHierarchy: true })
            _stopAnimationHandle = Timers.Start(AnimationEnds, popupView, duration, handle: _stopAnimationHandle);
        else
        {
            // An inactive popup is not visible, so its transition ends at once.
            _stopAnimationHandle?.Cancel();
            _isPlaying = false;
            onAnimationEnds?.Invoke(popupView, popupParam);
        }
    }

    /// <summary>Stops the transition without a call to <see cref="onAnimationEnds"/>.</summary>
    public virtual void StopAnimation()
    {
        _isPlaying = false;
        if (_popupView == null) return;
        _stopAnimationHandle?.Cancel();
        _stopAnimationHandle = null;
        _popupView = null;
    }

    /// <summary>
    /// Whether the popup may become visible: false for a popup that was inactive when it closed. A popup that was inactive when it
    /// opened may be activated later.
    /// </summary>
    protected bool MayBeSeen(IPopupView view) => _isPlaying || !_reverse && view.gameObject != null;

    public virtual void BeforeShowView(IPopupView? popupView)
    {
    }

    /// <summary>Called before the popup closes at once, without this transition.</summary>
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
