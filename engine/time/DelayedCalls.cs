using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>The methods that components have asked to be called by name after a delay.</summary>
internal static class DelayedCalls
{
    private static readonly List<(Component Target, string Method, double Due, float Interval)> _waiting = [];

    public static void Add(Component target, string method, float delay, float interval) =>
        _waiting.Add((target, method, Time.Now + delay, interval));

    public static void Cancel(Component target, string? method) =>
        _waiting.RemoveAll(call => ReferenceEquals(call.Target, target) && (method == null || call.Method == method));

    public static bool IsWaiting(Component target, string method) =>
        _waiting.Any(call => ReferenceEquals(call.Target, target) && call.Method == method);

    public static void Run()
    {
        if (_waiting.Count == 0) return;
        foreach (var call in _waiting.Where(call => call.Due <= Time.Now + 1e-6).ToArray())
        {
            int at = _waiting.IndexOf(call);
            if (at < 0) continue; // an earlier call has cancelled this one
            if (call.Interval > 0) _waiting[at] = call with { Due = call.Due + call.Interval };
            else _waiting.RemoveAt(at);
            try
            {
                if (!Methods.Call(call.Target, call.Method)) Log.Error($"{call.Target}: no method is named {call.Method}");
            }
            catch (Exception exception)
            {
                Log.Exception(exception, call.Target);
            }
        }
    }

    public static void Clear() => _waiting.Clear();
}
