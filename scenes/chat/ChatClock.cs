using System;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>The time of a chat room that runs with the engine's clock. Its timers never fire: the room's owner calls the room.</summary>
public sealed class ChatClock : TimeProvider
{
    private static readonly DateTimeOffset _start = new(2030, 1, 12, 18, 40, 0, TimeSpan.Zero);

    /// <summary>Seconds that pass at once.</summary>
    public int Skipped { get; set; }

    public override DateTimeOffset GetUtcNow() => _start.AddSeconds(Time.Now + Skipped);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        System.CreateTimer(static _ => { }, null, dueTime, period);
}
