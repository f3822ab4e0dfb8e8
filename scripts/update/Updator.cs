using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>A single or repeated call, after a number of frames or seconds.</summary>
public sealed class Updator : ILimitUpdator
{
    private readonly Action<object?> _call;
    private readonly object? _param;
    private readonly float _interval;
    private readonly bool _inFrames, _once;
    private float _waited;

    public Updator(float interval, bool inFrames, bool once, Action<object?> call, object? param)
    {
        _interval = interval;
        _inFrames = inFrames;
        _once = once;
        _call = call;
        _param = param;
        active = true;
    }

    public bool active { get; set; }
    public bool IsOver { get; set; }

    public void Advance()
    {
        if (!active || IsOver) return;
        _waited += _inFrames ? 1 : Time.UnscaledDeltaTime;
        if (_waited < _interval) return;
        _waited = 0;
        IsOver = _once;
        _call(_param);
    }
}
