using System;
using System.Collections;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// A procedure that runs over several frames: an iterator that yields what it waits for. <c>null</c> and unknown values wait for
/// the next frame, another iterator or routine for its end, and a <see cref="Wait"/> for its condition. Stopping a routine runs its
/// finally blocks.
/// </summary>
public sealed class Routine : Wait
{
    private readonly Stack<IEnumerator> _steps = [];

    internal Routine(Component host, IEnumerator steps, string? method)
    {
        Host = host;
        First = steps;
        Method = method;
        _steps.Push(steps);
        host.OpenRoutines++;
    }

    public bool IsDone { get; private set; }
    public override bool KeepsWaiting => !IsDone;

    internal Component Host { get; }
    internal IEnumerator First { get; }
    internal string? Method { get; }
    /// <summary>The point of a frame at which the routine continues. Whoever waits for its end continues with the frame.</summary>
    internal RoutinePhase ResumesIn { get; private set; } = RoutinePhase.Frame;
    internal int WaitsSince { get; private set; }

    private Wait? _wait;
    private bool _isInStep;

    internal bool IsReady => _wait == null || !_wait.KeepsWaiting;

    /// <summary>Runs the routine up to its next wait.</summary>
    internal void Advance()
    {
        _isInStep = true;
        try
        {
            while (!IsDone)
            {
                var top = _steps.Peek();
                if (!top.MoveNext())
                {
                    (_steps.Pop() as IDisposable)?.Dispose();
                    if (_steps.Count == 0) End();
                    continue;
                }
                if (IsDone) return; // the routine has stopped itself
                if (top.Current is IEnumerator inner)
                {
                    _steps.Push(inner);
                    continue;
                }
                _wait = top.Current as Wait;
                _wait?.Begin();
                ResumesIn = _wait?.Phase ?? RoutinePhase.Frame;
                WaitsSince = Time.FrameCount;
                return;
            }
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Host);
            End();
        }
        finally
        {
            _isInStep = false;
            if (IsDone) Close();
        }
    }

    internal void End()
    {
        if (IsDone) return;
        IsDone = true;
        Host.OpenRoutines--;
        // When a routine is stopped within its own step, its finally blocks run after that step.
        if (!_isInStep) Close();
    }

    private void Close()
    {
        while (_steps.TryPop(out var steps))
        {
            try
            {
                (steps as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Log.Exception(exception, Host);
            }
        }
    }
}

internal enum RoutinePhase { Frame, EndOfFrame }

/// <summary>Base of the conditions that a routine can wait for. The condition is checked once a frame.</summary>
public abstract class Wait
{
    public abstract bool KeepsWaiting { get; }
    internal virtual RoutinePhase Phase => RoutinePhase.Frame;
    internal virtual void Begin() { }
}

/// <summary>Waits for some seconds of game time.</summary>
public sealed class WaitSeconds(float seconds) : Wait
{
    private double _due;
    internal override void Begin() => _due = Time.Now + seconds;
    public override bool KeepsWaiting => Time.Now < _due - 1e-6;
}

/// <summary>Waits for some seconds of real time, regardless of the time scale.</summary>
public sealed class WaitRealSeconds(float seconds) : Wait
{
    private double _due;
    internal override void Begin() => _due = Time.UnscaledNow + seconds;
    public override bool KeepsWaiting => Time.UnscaledNow < _due - 1e-6;
}

/// <summary>Waits until the frame has been drawn.</summary>
public sealed class WaitEndOfFrame : Wait
{
    public override bool KeepsWaiting => false;
    internal override RoutinePhase Phase => RoutinePhase.EndOfFrame;
}

/// <summary>Waits until a condition is true.</summary>
public sealed class WaitUntil(Func<bool> holds) : Wait
{
    public override bool KeepsWaiting => !holds();
}
