using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Holds a call that is to come. It may be made before there is one and used again after it; whoever derives from it
/// is its own handle.
/// </summary>
public class TimerHandle
{
    internal Action? Call;
    internal Action<object?>? CallWithArgument;
    internal object? Argument;
    internal int Starts, TimesLeft;
    internal float Interval;
    internal double Due;

    private double _leftWhenPaused;
    private bool _paused;

    /// <summary>A call is still to come.</summary>
    public bool IsActive { get; internal set; }

    /// <summary>While paused, its time stands still.</summary>
    public bool IsPaused
    {
        get => _paused;
        set
        {
            if (_paused == value) return;
            _paused = value;
            if (value) _leftWhenPaused = Due - Time.Now;
            else Due = Time.Now + _leftWhenPaused;
        }
    }

    public void Cancel()
    {
        IsActive = false;
        (Call, CallWithArgument, Argument) = (null, null, null);
    }
}

/// <summary>Calls that come after some seconds of game time, never before the next time the frame comes here.</summary>
public static class Timers
{
    // A handle may be cancelled and started again while its old entry is still in the list: the run tells them apart.
    private static readonly List<(TimerHandle Handle, int Start)> _waiting = [];

    /// <param name="times">How often it is called, at each interval; 0 for without end.</param>
    /// <param name="handle">A handle of the caller's, whose call so far is given up; a new one when left out.</param>
    public static TimerHandle Start(Action call, float delay = 0, int times = 1, float interval = 0, TimerHandle? handle = null)
    {
        handle = Start(delay, times, interval, handle);
        handle.Call = call;
        return handle;
    }

    public static TimerHandle Start(Action<object?> call, object? argument, float delay = 0, int times = 1, float interval = 0, TimerHandle? handle = null)
    {
        handle = Start(delay, times, interval, handle);
        handle.CallWithArgument = call;
        handle.Argument = argument;
        return handle;
    }

    public static void CancelAll()
    {
        foreach (var (handle, _) in _waiting) handle.Cancel();
        _waiting.Clear();
    }

    internal static void Run()
    {
        int count = _waiting.Count; // what starts meanwhile waits for the next frame
        for (int i = 0; i < count && i < _waiting.Count; i++)
        {
            var (handle, start) = _waiting[i];
            if (handle.Starts != start || !handle.IsActive || handle.IsPaused || handle.Due > Time.Now + 1e-6) continue;
            var (call, callWithArgument, argument) = (handle.Call, handle.CallWithArgument, handle.Argument);
            if (handle.TimesLeft == 1) handle.Cancel();
            else
            {
                if (handle.TimesLeft > 0) handle.TimesLeft--;
                handle.Due = Math.Max(handle.Due + handle.Interval, Time.Now);
            }
            try
            {
                call?.Invoke();
                callWithArgument?.Invoke(argument);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        _waiting.RemoveAll(static entry => entry.Handle.Starts != entry.Start || !entry.Handle.IsActive);
    }

    private static TimerHandle Start(float delay, int times, float interval, TimerHandle? handle)
    {
        handle ??= new TimerHandle();
        handle.Cancel();
        handle.IsPaused = false;
        handle.IsActive = true;
        handle.Starts++;
        handle.TimesLeft = times;
        handle.Interval = interval;
        handle.Due = Time.Now + delay;
        _waiting.Add((handle, handle.Starts));
        return handle;
    }
}
