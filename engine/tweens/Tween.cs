using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What comes after one pass: the same again, the way back, or the next pass from where this one ended.</summary>
public enum LoopKind { Restart, Yoyo, Incremental }

/// <summary>
/// A change over time. It starts by itself at the next update of the tweens unless it is paused, and is gone after its
/// end; its settings are in <see cref="TweenSettings"/>.
/// </summary>
public abstract class Tween
{
    // A step that ends this close to a border has reached it: frame times do not add up to round numbers.
    private protected const double Grace = 1e-5;

    internal Action? Starting, Playing, Updated, Stepped, Completed, Killed;
    internal float StartDelay;
    internal int LoopCount = 1;
    internal LoopKind LoopKind;
    internal Ease Ease = Tweens.DefaultEase;
    internal Func<float, float>? Curve;
    internal float Overshoot = Easing.DefaultOvershoot, Period;
    internal object? IdValue, TargetValue;
    internal EngineObject? Link;
    internal bool IsUnscaled, IsKept;
    /// <summary>The sequence that moves it, if it is part of one.</summary>
    internal TweenSequence? Whole;
    /// <summary>The frame in which it was made or played: what that frame took was before its time.</summary>
    internal int PlayedIn = Time.FrameCount;

    private double _time; // since the end of its delay; below 0 it still waits
    private int _pass, _move;
    private bool _begun, _startTold, _playTold;

    private protected Tween() => Tweens.Add(this);

    /// <summary>False once it was killed or came to its end.</summary>
    public bool IsAlive { get; private set; } = true;
    public bool IsPlaying { get; private set; } = true;
    public bool IsComplete { get; private set; }

    /// <summary>Seconds of one pass, without the delay.</summary>
    public float Duration { get; private protected set; }
    /// <summary>Seconds before it starts.</summary>
    public float Delay => StartDelay;
    /// <summary>Seconds of all passes, without the delay.</summary>
    public float FullDuration => LoopCount < 0 ? float.PositiveInfinity : Duration * LoopCount;
    /// <summary>Seconds since the end of its delay.</summary>
    public float Elapsed => (float)Math.Max(0, _time);

    /// <summary>Goes on, or starts one that was made paused.</summary>
    public void Play()
    {
        if (!IsAlive || IsPlaying || IsComplete) return;
        IsPlaying = true;
        PlayedIn = Time.FrameCount;
    }

    public void Pause()
    {
        IsPlaying = false;
        _playTold = false;
    }

    /// <summary>Jumps to its end. All callbacks between here and there run; one without end stays where it is.</summary>
    public void Complete()
    {
        if (!IsAlive || IsComplete || LoopCount < 0) return;
        MoveTo(FullDuration, silent: false);
        EndIfComplete();
    }

    /// <param name="complete">Jumps to its end first.</param>
    public void Kill(bool complete = false)
    {
        if (complete) Complete();
        if (!IsAlive) return;
        IsAlive = IsPlaying = false;
        OnKilled();
        Tell(Killed);
    }

    /// <summary>Back to where it began, and waits there.</summary>
    public void Rewind()
    {
        if (!IsAlive) return;
        if (_begun) GoTo(-StartDelay);
        else _time = -StartDelay;
        Pause();
        _startTold = false;
    }

    /// <summary>Once more from the beginning, delay included.</summary>
    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Jumps to a moment of its own time, without callbacks. It plays on from there if it was playing.</summary>
    public void GoTo(float seconds)
    {
        if (!IsAlive) return;
        IsComplete = false;
        MoveTo(seconds, silent: true);
    }

    /// <summary>One update of a tween that is no part of a sequence.</summary>
    internal void Advance(float seconds)
    {
        if (!IsPlaying)
        {
            if (Link is { IsDestroyed: true }) Kill();
            return;
        }
        MoveTo(_time + seconds, silent: false);
        EndIfComplete();
    }

    /// <summary>Also moves a part of a sequence. It may be killed, or sent elsewhere, by any callback on the way.</summary>
    internal void MoveTo(double time, bool silent)
    {
        if (Link is { IsDestroyed: true }) Kill();
        if (!IsAlive) return;
        int move = ++_move;
        if (time < -Grace)
        {
            if (_begun && _time > -Grace) Travel(0, silent);
            IsComplete = false;
            _time = time;
            return;
        }
        if (!_begun)
        {
            _begun = true;
            _time = 0;
            Begin();
        }
        if (!silent && !TellStart(move)) return;
        double full = LoopCount < 0 ? double.PositiveInfinity : (double)Duration * LoopCount;
        if (time > full - Grace) time = full;
        if (time < full) IsComplete = false;
        Travel(time, silent);
        if (!IsAlive || _move != move) return;
        if (!silent) Tell(Updated);
        if (!IsAlive || _move != move || time < full || IsComplete) return;
        IsComplete = true;
        if (silent) return;
        Tell(Stepped);
        Tell(Completed);
    }

    private bool TellStart(int move)
    {
        if (!_playTold)
        {
            _playTold = true;
            Tell(Playing);
        }
        if (!_startTold)
        {
            _startTold = true;
            Tell(Starting);
        }
        return IsAlive && _move == move;
    }

    private void Travel(double time, bool silent)
    {
        int move = _move, last = PassAt(time);
        bool yoyo = LoopKind == LoopKind.Yoyo;
        _time = time;
        if (silent) _pass = last;
        while (_pass != last)
        {
            bool forward = last > _pass;
            Show(forward != (yoyo && _pass % 2 == 1) ? Duration : 0, _pass, silent: false);
            if (!IsAlive || _move != move) return;
            _pass += forward ? 1 : -1;
            if (!yoyo) Show(forward ? 0 : Duration, _pass, silent: true);
            if (!forward) continue;
            Tell(Stepped);
            if (!IsAlive || _move != move) return;
        }
        double within = Math.Clamp(time - (double)_pass * Duration, 0, Duration);
        Show(yoyo && _pass % 2 == 1 ? Duration - within : within, _pass, silent);
    }

    private int PassAt(double time)
    {
        int last = LoopCount < 0 ? int.MaxValue : Math.Max(0, LoopCount - 1);
        return Duration <= 0 ? 0 : (int)Math.Min(last, (time + Grace) / Duration);
    }

    private void EndIfComplete()
    {
        if (!IsAlive || !IsComplete) return;
        if (IsKept) Pause();
        else Kill();
    }

    /// <summary>It comes to its first moment: what it starts from is read now.</summary>
    private protected abstract void Begin();

    /// <summary>Brings its target to a moment of a pass, 0 to its duration.</summary>
    private protected abstract void Show(double time, int pass, bool silent);

    private protected virtual void OnKilled() { }

    /// <summary>From the beginning again, with what it starts from still to be read.</summary>
    private protected void StartOver()
    {
        _move++;
        (_time, _pass, _begun, IsComplete) = (0, 0, false, false);
        PlayedIn = Time.FrameCount;
    }

    internal void SetDelay(float seconds)
    {
        StartDelay = seconds;
        if (!_begun) _time = -seconds;
    }

    internal bool Concerns(object targetOrId) => ReferenceEquals(TargetValue, targetOrId) || targetOrId.Equals(IdValue);

    /// <summary>Kills it, or its parts, if they have this target or id.</summary>
    internal virtual int KillAll(object targetOrId, bool complete)
    {
        if (!IsAlive || !Concerns(targetOrId)) return 0;
        Kill(complete);
        return 1;
    }

    /// <summary>The eased part of the way at a moment of a pass.</summary>
    private protected float PartAt(double time) => Curve != null
        ? Curve(Duration <= 0 ? 1 : (float)(time / Duration))
        : Easing.Evaluate(Ease, (float)time, Duration, Overshoot, Period);

    private protected static void Tell(Action? listeners)
    {
        if (listeners is not null) Guard(listeners);
    }

    private static void Guard(Action listeners)
    {
        try
        {
            listeners();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
