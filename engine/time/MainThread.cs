using System;
using System.Collections.Concurrent;
using System.Threading;

namespace Cinderhold.Engine;

/// <summary>Passes work from other threads to the main thread.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> _waiting = new();

    /// <summary>Runs an action on the main thread before the next frame. Can be called from any thread.</summary>
    public static void Post(Action action) => _waiting.Enqueue(action);

    internal static void Run()
    {
        // Actions posted from now on wait for the next frame.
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

    /// <summary>Continues game code after an <c>await</c> on the main thread, in a later frame.</summary>
    internal static FrameContext Context { get; } = new();

    internal sealed class FrameContext : SynchronizationContext
    {
        public FrameContext() => SetWaitNotificationRequired();

        /// <summary>The context around the frame. It learns when the frame waits for another thread.</summary>
        public SynchronizationContext? Outside { get; set; }

        public override void Post(SendOrPostCallback call, object? state) => MainThread.Post(() => call(state));
        public override SynchronizationContext CreateCopy() => this;

        public override int Wait(nint[] waitHandles, bool waitAll, int millisecondsTimeout) =>
            Outside?.Wait(waitHandles, waitAll, millisecondsTimeout) ?? base.Wait(waitHandles, waitAll, millisecondsTimeout);
    }
}
