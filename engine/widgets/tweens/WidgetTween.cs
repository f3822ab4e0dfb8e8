using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A change that a template wires to an object of the interface: it runs while the component is enabled, in real time
/// unless told otherwise, and switches itself off at its end. Code that needs a passing movement takes <see cref="Tweens"/>.
/// </summary>
public abstract class WidgetTween : Component
{
    public enum Method { Linear, EaseIn, EaseOut, EaseInOut }

    public enum Style { Once, Loop, PingPong }

    /// <summary>The one whose end is being told.</summary>
    public static WidgetTween? current { get; private set; }

    public Method method;
    public Style style;
    /// <summary>Shapes the way further, from 0 to 1 in both time and value; none leaves it as it is.</summary>
    public AnimationCurve? Curve;
    public bool ignoreTimeScale = true;
    /// <summary>Seconds before it starts.</summary>
    public float delay;
    public float duration = 1;
    public List<EventDelegate> onFinished = [];

    private float _factor, _waiting;
    private bool _isUnderWay;

    /// <summary>Where it is on its way, 0 to 1.</summary>
    public float Progress { get => _factor; set => _factor = Math.Clamp(value, 0, 1); }

    /// <summary>1 toward the end, -1 back to the beginning.</summary>
    public int direction { get; private set; } = 1;

    /// <summary>Applies a part of the way.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);

    /// <summary>Goes on from where it is.</summary>
    public void Play(bool forward)
    {
        direction = forward ? 1 : -1;
        Enabled = true;
    }

    /// <summary>The other way: from its end back, from its beginning on.</summary>
    public void Toggle() => Play(_factor > 0 ? direction < 0 : true);

    /// <summary>To where its direction begins, delay included. It plays on if it was playing.</summary>
    public void ResetToBeginning()
    {
        _isUnderWay = false;
        _factor = direction < 0 ? 1 : 0;
        Sample(_factor, false);
    }

    /// <summary>Shows a part of the way, eased as it is set to be.</summary>
    public void Sample(float factor, bool isFinished)
    {
        float part = Shape(Math.Clamp(factor, 0, 1));
        OnUpdate(Curve is { Keys.Count: > 0 } ? Curve.Evaluate(part) : part, isFinished);
    }

    /// <summary>Adds a call at the end.</summary>
    public void AddOnFinished(EventDelegate.Callback call, bool oneShot = false) => EventDelegate.Add(onFinished, call, oneShot);

    /// <summary>Starts as new: once, with no one told of its end. One that takes no time is at its end at once.</summary>
    private protected void Begin(float seconds, float after)
    {
        (duration, delay, direction, _isUnderWay) = (seconds, after, 1, false);
        (method, style, Curve) = (Method.Linear, Style.Once, null);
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
            // What this frame took was before its time.
            (_isUnderWay, _waiting, seconds) = (true, delay, 0);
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
        Enabled = false; // before the calls, which may start it again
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
