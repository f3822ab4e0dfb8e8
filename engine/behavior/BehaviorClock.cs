using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The time of behavior trees. It stands still while their context is inactive.</summary>
public sealed class BehaviorClock
{
    private sealed class Entry(Action call, double due, float interval)
    {
        public readonly Action Call = call;
        public readonly float Interval = interval;
        public double Due = due;
        public bool IsOver;
    }

    private readonly List<Entry> _entries = [];

    /// <summary>How long the clock has run, in seconds.</summary>
    public double Now { get; private set; }

    /// <summary>Calls back after some seconds, but never before the next frame.</summary>
    public void After(float seconds, Action call) => _entries.Add(new(call, Now + seconds, -1));
    /// <summary>Calls back repeatedly; with an interval of 0, in every frame.</summary>
    public void Every(float seconds, Action call) => _entries.Add(new(call, Now + seconds, seconds));

    public void Cancel(Action call)
    {
        foreach (var entry in _entries) entry.IsOver |= entry.Call == call;
    }

    public void Advance(float seconds)
    {
        Now += seconds;
        for (int i = 0, count = _entries.Count; i < count; i++)
        {
            var entry = _entries[i];
            if (entry.IsOver || entry.Due > Now + 1e-6) continue;
            if (entry.Interval < 0) entry.IsOver = true;
            else entry.Due = Math.Max(entry.Due + entry.Interval, Now);
            try
            {
                entry.Call();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
        _entries.RemoveAll(static entry => entry.IsOver);
    }
}
