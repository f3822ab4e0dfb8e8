using System;

namespace Cinderhold;

public static partial class ClientConfig
{
    /// <summary>The server's time at the last synchronization, in milliseconds since 1970; before it, this machine's.</summary>
    public static long serverBaseTime = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>What <see cref="RealTimer"/> showed at that moment.</summary>
    public static long lastSyncOffset;

    /// <summary>The server's clock, in milliseconds since 1970.</summary>
    public static long serverTime => serverBaseTime + RealTimer.elapsedMilliseconds - lastSyncOffset;
}
