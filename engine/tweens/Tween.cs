using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What a tween does after each pass: repeat it, play it backwards, or continue from its end.</summary>
public enum LoopKind { Restart, Yoyo, Incremental }

/// <summary>
/// An animated change of a value. It starts by itself at the next update, unless it is paused, and is removed after its end. Its
/// settings are in <see cref="TweenSettings"/>.
/// </summary>
public abstract class Tween
{
    // The tolerance for reaching the start or end of a pass, since frame times do not add up to round numbers.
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
    /// <summary>The sequence that contains this tween, if any.</summary>
    internal TweenSequence? Whole;
    /// <summary>The frame in which the tween was created or played. The time of that frame does not count.</summary>
    internal int PlayedIn = Time.FrameCount;

    private double _time; // the time since the end of the delay; negative during the delay
    private int _pass, _move;
    private bool _begun, _startTold, _playTold;

    private protected Tween() => Tweens.Add(this);

    /// <summary>Whether the tween has neither ended nor been killed.</summary>
    public bool IsAlive { get; private set; } = true;
    public bool IsPlaying { get; private set; } = true;
    public bool IsComplete { get; private set; }

    /// <summary>The duration of one pass in seconds, without the delay.</summary>
    public float Duration { get; private protected set; }
    /// <summary>The time in seconds before the tween starts.</summary>
    public float Delay => StartDelay;
    /// <summary>The duration of all passes in seconds, without the delay.</summary>
    public float FullDuration => LoopCount < 0 ? float.PositiveInfinity : Duration * LoopCount;
    /// <summary>The time in seconds since the end of the delay.</summary>
    public float Elapsed => (float)Math.Max(0, _time);

    /// <summary>Resumes the tween, or starts one that was created paused.</summary>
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

    /// <summary>Jumps to the end. All callbacks on the way are called. A tween without an end is not changed.</summary>
    public void Complete()
    {
        if (!IsAlive || IsComplete || LoopCount < 0) return;
        MoveTo(FullDuration, silent: false);
        EndIfComplete();
    }

    /// <param name="complete">Whether to jump to the end first.</param>
    public void Kill(bool complete = false)
    {
        if (complete) Complete();
        if (!IsAlive) return;
        IsAlive = IsPlaying = false;
        OnKilled();
        Tell(Killed);
    }

    /// <summary>Returns to the start and pauses there.</summary>
    public void Rewind()
    {
        if (!IsAlive) return;
        if (_begun) GoTo(-StartDelay);
        else _time = -StartDelay;
        Pause();
        _startTold = false;
    }

    /// <summary>Starts again, including the delay.</summary>
    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Jumps to a point in time without callbacks. A playing tween continues from there.</summary>
    public void GoTo(float seconds)
    {
        if (!IsAlive) return;
        IsComplete = false;
        MoveTo(seconds, silent: true);
    }

    /// <summary>Updates a tween that is not part of a sequence.</summary>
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

    /// <summary>Also moves the parts of a sequence. Any callback may kill the tween or move it elsewhere.</summary>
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

    /// <summary>Called at the first moment of the tween, to read the starting value.</summary>
    private protected abstract void Begin();

    /// <summary>Sets the value for a point in time within a pass, from 0 to the duration.</summary>
    private protected abstract void Show(double time, int pass, bool silent);

    private protected virtual void OnKilled() { }

    /// <summary>Starts again and reads the starting value anew.</summary>
    private protected void StartOver()
    {
        _move++;
        _time = 0;
        _pass = 0;
        _begun = false;
        IsComplete = false;
        PlayedIn = Time.FrameCount;
    }

    internal void SetDelay(float seconds)
    {
        StartDelay = seconds;
        if (!_begun) _time = -seconds;
    }

    internal bool Concerns(object targetOrId) => ReferenceEquals(TargetValue, targetOrId) || targetOrId.Equals(IdValue);

    /// <summary>Kills the tween, or parts of it, if they have this target or id.</summary>
    internal virtual int KillAll(object targetOrId, bool complete)
    {
        if (!IsAlive || !Concerns(targetOrId)) return 0;
        Kill(complete);
        return 1;
    }

    /// <summary>The eased progress at a point in time within a pass.</summary>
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
