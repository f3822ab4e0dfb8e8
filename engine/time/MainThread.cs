using System;
using System.Collections.Concurrent;
using System.Threading;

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

    /// <summary>Where code goes on after an <c>await</c> in game code: here, in a later frame.</summary>
    internal static SynchronizationContext Context { get; } = new FrameContext();

    private sealed class FrameContext : SynchronizationContext
    {
        public override void Post(SendOrPostCallback call, object? state) => MainThread.Post(() => call(state));
        public override SynchronizationContext CreateCopy() => this;
    }
}
