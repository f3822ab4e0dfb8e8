using System;

namespace Cinderhold.Engine;

/// <summary>Tweens one value.</summary>
public sealed class ValueTween<T> : Tween where T : struct
{
    private readonly object _owner;
    private readonly Func<object, T> _get;
    private readonly Action<object, T> _set;
    private readonly TweenWay<T> _way;
    private T _from, _to, _given;
    private bool _relative, _fromGiven, _toGiven = true;
    private float _speed;

    /// <param name="get">A static lambda, so that a tween allocates a single object.</param>
    /// <param name="way">The interpolation between start and end; linear by default.</param>
    internal ValueTween(object owner, Func<object, T> get, Action<object, T> set, T to, float duration, TweenWay<T>? way = null)
    {
        _owner = owner;
        _get = get;
        _set = set;
        _given = to;
        _way = way ?? Blend<T>.Mix;
        Duration = duration;
    }

    /// <summary>Adds the end value to the starting value.</summary>
    public ValueTween<T> Relative()
    {
        _relative = true;
        return this;
    }

    /// <summary>Jumps to the given value and tweens back to the present one.</summary>
    public ValueTween<T> From()
    {
        _to = _get(_owner);
        _from = _relative ? Blend<T>.Add(_to, _given) : _given;
        (_fromGiven, _toGiven) = (true, false);
        _set(_owner, _from);
        return this;
    }

    /// <summary>Jumps to this value and tweens from there to the end.</summary>
    public ValueTween<T> From(T value)
    {
        (_from, _fromGiven) = (value, true);
        _set(_owner, value);
        return this;
    }

    /// <summary>Interprets the duration as a speed, in units a second.</summary>
    public ValueTween<T> BySpeed()
    {
        _speed = Duration;
        FindEnds();
        return this;
    }

    /// <summary>Continues from the current value to a new end.</summary>
    /// <param name="duration">The duration of the remaining way; unchanged by default.</param>
    public ValueTween<T> ChangeEnd(T to, float? duration = null)
    {
        _given = to;
        _toGiven = true;
        _fromGiven = false;
        _relative = false;
        if (duration is { } seconds) (Duration, _speed) = (seconds, 0);
        StartOver();
        return this;
    }

    private protected override void Begin() => FindEnds();

    private void FindEnds()
    {
        if (!_fromGiven) _from = _get(_owner);
        if (_toGiven) _to = _relative ? Blend<T>.Add(_from, _given) : _given;
        if (_speed > 0) Duration = Blend<T>.Distance(_from, _to) / _speed;
    }

    private protected override void Show(double time, int pass, bool silent)
    {
        float part = PartAt(time);
        var value = _way(_from, _to, part);
        if (pass > 0 && LoopKind == LoopKind.Incremental) value = Blend<T>.Add(value, Blend<T>.Mix(default, Blend<T>.Subtract(_to, _from), pass));
        _set(_owner, value);
    }
}
