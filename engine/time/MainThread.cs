using System;
using System.Collections.Concurrent;

namespace Cinderhold.Engine;

/// <summary>Brings the answers of other threads to the main one, between frames.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> _waiting = new();

    /// <summary>Runs it on the main thread before the next frame begins. May be called from any thread.</summary>
    public static void Post(Action action) => _waiting.Enqueue(action);

    internal static void Run()
    {
        // What is posted from here on waits for the next frame.
        for (int left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var action); left--)
        {
            try
            {
                action();
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }

    internal static void Clear() => _waiting.Clear();
}
