using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Tweens, pauses and callbacks at fixed times, which are played, repeated and stopped together.</summary>
public sealed class TweenSequence : Tween
{
    private struct Part
    {
        public double At;
        public double Length;
        public Tween? Tween;
        public Action? Call;
        public bool IsOver;
    }

    // Ordered by time; parts with the same time keep the order in which they were added.
    private readonly List<Part> _parts = [];
    private double _length, _lastAt, _shown;

    internal TweenSequence()
    {
        Ease = Ease.Linear;
    }

    /// <summary>Adds a tween after all present parts.</summary>
    public TweenSequence Append(Tween tween) => Insert(_length, tween);

    /// <summary>Adds a tween that starts together with the last one.</summary>
    public TweenSequence Join(Tween tween) => Insert(_lastAt, tween);

    /// <summary>Adds a tween at a time in seconds from the beginning.</summary>
    public TweenSequence Insert(float at, Tween tween) => Insert((double)at, tween);

    public TweenSequence AppendInterval(float seconds)
    {
        _lastAt = _length;
        Grow(_length + seconds);
        return this;
    }

    public TweenSequence AppendCallback(Action call) => InsertCallback(_length, call);

    public TweenSequence InsertCallback(float at, Action call) => InsertCallback((double)at, call);

    private TweenSequence InsertCallback(double at, Action call)
    {
        Add(new() { At = at, Call = call });
        Grow(at);
        return this;
    }

    private TweenSequence Insert(double at, Tween tween)
    {
        if (!tween.IsAlive || tween.Whole != null || tween == this)
            throw new ArgumentException("a tween can be part of one sequence, before it has ended", nameof(tween));
        tween.Whole = this;
        if (tween.LoopCount < 0) tween.LoopCount = 1; // an endless part would keep the sequence from going on
        double length = (double)tween.Delay + tween.FullDuration;
        Add(new() { At = at, Length = length, Tween = tween });
        _lastAt = at;
        Grow(at + length);
        return this;
    }

    private void Add(Part part)
    {
        int index = _parts.Count;
        while (index > 0 && _parts[index - 1].At > part.At + Grace) index--;
        _parts.Insert(index, part);
    }

    private void Grow(double end)
    {
        _length = Math.Max(_length, end);
        Duration = (float)_length;
    }

    private protected override void Begin() { }

    private protected override void Show(double time, int pass, bool silent)
    {
        if (Ease != Ease.Linear || Curve != null) time = PartAt(time) * Duration;
        bool forward = time >= _shown;
        _shown = time;
        if (forward) ShowOnward(time, silent);
        else ShowBackward(time, silent);
    }

    private void ShowOnward(double time, bool silent)
    {
        for (int i = 0; i < _parts.Count && _parts[i].At <= time + Grace; i++)
        {
            var part = _parts[i];
            if (part.IsOver) continue;
            part.IsOver = time >= part.At + part.Length - Grace;
            _parts[i] = part;
            if (!silent) Tell(part.Call);
            part.Tween?.MoveTo(Math.Min(time - part.At, part.Length) - part.Tween.Delay, silent);
            if (!IsAlive || _shown != time) return; // a callback has stopped the sequence or moved it elsewhere
        }
    }

    private void ShowBackward(double time, bool silent)
    {
        for (int i = _parts.Count - 1; i >= 0; i--)
        {
            var part = _parts[i];
            if (part.At + part.Length < time - Grace || part.Tween is { Elapsed: 0, IsComplete: false }) continue;
            if (part.Tween == null && !part.IsOver) continue;
            part.IsOver = false;
            _parts[i] = part;
            // At the turning point of a pass, a callback is left to the next pass, so that it is called only once.
            if (!silent && part.At > Grace && part.At < Duration - Grace) Tell(part.Call);
            part.Tween?.MoveTo(time - part.At - part.Tween.Delay, silent);
            if (!IsAlive || _shown != time) return;
        }
    }

    private protected override void OnKilled()
    {
        foreach (var part in _parts.ToArray()) part.Tween?.Kill();
    }

    internal override int KillAll(object targetOrId, bool complete)
    {
        int killed = base.KillAll(targetOrId, complete);
        if (killed > 0) return killed;
        for (int i = 0; IsAlive && i < _parts.Count; i++)
            if (_parts[i].Tween is { } tween)
                killed += tween.KillAll(targetOrId, complete);
        return killed;
    }
}
