using System.Diagnostics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The real time since the game started, whatever the frames do.</summary>
public static class RealTimer
{
    private static Stopwatch? _watcher;
    private static float timeOffset;

    public static float elapsedSeconds => timeOffset + (float)(_watcher?.Elapsed.TotalSeconds ?? 0);

    /// <summary>Counts whole seconds of the offset only, so it may lag behind <see cref="elapsedSeconds"/>.</summary>
    public static long elapsedMilliseconds => (_watcher?.ElapsedMilliseconds ?? 0) + (int)timeOffset * 1000L;

    public static void Reset()
    {
        _watcher = Stopwatch.StartNew();
        Synchronize();
    }

    /// <summary>Brings the clock in step with the engine's, which may have gone on while the game slept.</summary>
    public static void UpdateTimeOffset()
    {
        if (_watcher == null) return;
        Synchronize();
        if (timeOffset < 0) Log.Error("timeOffset < 0");
    }

    public static void ResetStatic() => Reset();

    private static void Synchronize() => timeOffset = (float)(Time.SinceStartup - _watcher!.Elapsed.TotalSeconds);
}
