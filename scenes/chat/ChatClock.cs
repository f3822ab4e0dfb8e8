using System;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>
/// The clock of a chat room that runs with the engine's time. It raises no timer events, so the owner must update the room.
/// </summary>
public sealed class ChatClock : TimeProvider
{
    private static readonly DateTimeOffset _start = new(2030, 1, 12, 18, 40, 0, TimeSpan.Zero);

    /// <summary>The number of seconds by which the clock has been put forward.</summary>
    public int Skipped { get; set; }

    public override DateTimeOffset GetUtcNow() => _start.AddSeconds(Time.Now + Skipped);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        System.CreateTimer(static _ => { }, null, dueTime, period);
}
