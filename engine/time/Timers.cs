using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>
/// Controls a delayed call. A handle can be created before its call and reused after it. A derived class serves as its own handle.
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

    /// <summary>Whether the call is still to come.</summary>
    public bool IsActive { get; internal set; }

    /// <summary>Whether the timer is paused.</summary>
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
        Call = null;
        CallWithArgument = null;
        Argument = null;
    }
}

/// <summary>Calls methods after some seconds of game time, at the earliest in the next frame.</summary>
public static class Timers
{
    // A handle can be cancelled and started again while its old entry is still in the list. The number of the start tells the
    // entries apart.
    private static readonly List<(TimerHandle Handle, int Start)> _waiting = [];

    /// <param name="times">The number of calls, one at each interval; 0 for no end.</param>
    /// <param name="handle">An existing handle, whose present call is cancelled; by default a new one.</param>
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
        int count = _waiting.Count; // timers that start now wait for the next frame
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
