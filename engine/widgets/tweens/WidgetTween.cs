using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A tween that templates can place on objects of the interface. It runs while the component is enabled, by default in real time,
/// and disables itself at its end. Code usually uses <see cref="Tweens"/> instead.
/// </summary>
public abstract class WidgetTween : Component
{
    public enum Method { Linear, EaseIn, EaseOut, EaseInOut }

    public enum Style { Once, Loop, PingPong }

    /// <summary>The tween whose end is being handled.</summary>
    public static WidgetTween? current { get; private set; }

    public Method method;
    public Style style;
    /// <summary>An additional ease curve, from 0 to 1 in time and value.</summary>
    public AnimationCurve? Curve;
    public bool ignoreTimeScale = true;
    /// <summary>The delay before the start, in seconds.</summary>
    public float delay;
    public float duration = 1;
    public List<EventDelegate> onFinished = [];

    private float _factor, _waiting;
    private bool _isUnderWay;

    /// <summary>The progress from 0 to 1.</summary>
    public float Progress { get => _factor; set => _factor = Math.Clamp(value, 0, 1); }

    /// <summary>1 when it plays forwards, -1 when it plays backwards.</summary>
    public int direction { get; private set; } = 1;

    /// <summary>Applies a progress value.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);

    /// <summary>Continues in the given direction from the present state.</summary>
    public void Play(bool forward)
    {
        direction = forward ? 1 : -1;
        Enabled = true;
    }

    /// <summary>Reverses the direction.</summary>
    public void Toggle() => Play(_factor > 0 ? direction < 0 : true);

    /// <summary>Returns to the start of its direction, including the delay. A running tween goes on from there.</summary>
    public void ResetToBeginning()
    {
        _isUnderWay = false;
        _factor = direction < 0 ? 1 : 0;
        Sample(_factor, false);
    }

    /// <summary>Shows a progress value after applying the ease.</summary>
    public void Sample(float factor, bool isFinished)
    {
        float part = Shape(Math.Clamp(factor, 0, 1));
        OnUpdate(Curve is { Keys.Count: > 0 } ? Curve.Evaluate(part) : part, isFinished);
    }

    /// <summary>Adds a callback for the end.</summary>
    public void AddOnFinished(EventDelegate.Callback call, bool oneShot = false) => EventDelegate.Add(onFinished, call, oneShot);

    /// <summary>Starts the tween anew, without the callbacks of its last use. A tween without duration ends at once.</summary>
    private protected void Begin(float seconds, float after)
    {
        duration = seconds;
        delay = after;
        direction = 1;
        _isUnderWay = false;
        method = Method.Linear;
        style = Style.Once;
        Curve = null;
        onFinished.Clear();
        Enabled = seconds > 0;
        _factor = Enabled ? 0 : 1;
        if (!Enabled) Sample(1, true);
    }

    private protected override void OnDeactivating() => _isUnderWay = false;

    private void OnFrame()
    {
        float seconds = ignoreTimeScale ? Math.Min(Time.UnscaledDeltaTime, Time.LongestFrame) : Time.DeltaTime;
        if (!_isUnderWay)
        {
            // The time before this frame does not count.
            _isUnderWay = true;
            _waiting = delay;
            seconds = 0;
        }
        _waiting -= seconds;
        if (_waiting > 0) return;
        seconds = Math.Min(seconds, -_waiting);
        _waiting = Math.Min(_waiting, 0);
        _factor += duration > 0 ? direction * seconds / duration : direction;
        bool isOver = direction > 0 ? _factor >= 1 - 1e-5f : _factor <= 1e-5f;
        if (isOver && style == Style.Once)
        {
            Finish();
            return;
        }
        if (isOver) Turn();
        Sample(_factor, false);
    }

    private void Turn()
    {
        float beyond = Math.Abs(direction > 0 ? _factor - 1 : _factor) % 1;
        if (style == Style.PingPong) direction = -direction;
        _factor = direction > 0 ? beyond : 1 - beyond;
    }

    private void Finish()
    {
        _factor = direction > 0 ? 1 : 0;
        Sample(_factor, true);
        Enabled = false; // set before the callbacks, which may start the tween again
        var outer = current;
        current = this;
        EventDelegate.Execute(onFinished);
        current = outer;
    }

    private float Shape(float factor) => method switch
    {
        Method.EaseIn => Easing.Part(Ease.InSine, factor),
        Method.EaseOut => Easing.Part(Ease.OutSine, factor),
        Method.EaseInOut => Easing.Part(Ease.InOutSine, factor),
        _ => factor,
    };
}
