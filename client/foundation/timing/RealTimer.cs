using System.Diagnostics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The real time since the start of the game, independent of the frames.</summary>
public static class RealTimer
{
    private static Stopwatch? _watcher;
    private static float timeOffset;

    public static float elapsedSeconds => timeOffset + (float)(_watcher?.Elapsed.TotalSeconds ?? 0);

    /// <summary>Includes only the whole seconds of the offset, so it can be behind <see cref="elapsedSeconds"/>.</summary>
    public static long elapsedMilliseconds => (_watcher?.ElapsedMilliseconds ?? 0) + (int)timeOffset * 1000L;

    public static void Reset()
    {
        _watcher = Stopwatch.StartNew();
        Synchronize();
    }

    /// <summary>Synchronizes the clock with the engine's, which may have continued while the game was suspended.</summary>
    public static void UpdateTimeOffset()
    {
        if (_watcher == null) return;
        Synchronize();
        if (timeOffset < 0) Log.Error("timeOffset < 0");
    }

    public static void ResetStatic() => Reset();

    private static void Synchronize() => timeOffset = (float)(Time.SinceStartup - _watcher!.Elapsed.TotalSeconds);
}
