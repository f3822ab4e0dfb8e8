using System.Diagnostics;

namespace Cinderhold.Engine;

/// <summary>The clocks of the game. All but <see cref="SinceStartup"/> stand still within a frame.</summary>
public static class Time
{
    private static readonly long _start = Stopwatch.GetTimestamp();

    /// <summary>A hitch never counts for more than this many seconds of game time.</summary>
    public const float LongestFrame = 0.333f;

    public static int FrameCount { get; private set; }

    /// <summary>How fast game time runs: 1 as real time does, 0 stands still.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds of game time that the last frame took.</summary>
    public static float DeltaTime { get; private set; }
    public static float UnscaledDeltaTime { get; private set; }
    /// <summary>The frame time without its jitter.</summary>
    public static float SmoothDeltaTime { get; private set; }

    /// <summary>The length of a fixed step.</summary>
    public const float FixedDeltaTime = 0.02f;

    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }
    public static double UnscaledNow { get; private set; }

    /// <summary>Seconds since the program started, read afresh at each call; a stepped clock moves only with its steps.</summary>
    public static double SinceStartup => IsStepped ? UnscaledNow : Stopwatch.GetElapsedTime(_start).TotalSeconds;

    /// <summary>The clock moves only as it is told to: in tests and in pictures of scenes.</summary>
    public static bool IsStepped { get; set; }

    internal static void Advance(float seconds)
    {
        FrameCount++;
        UnscaledDeltaTime = seconds;
        UnscaledNow += seconds;
        DeltaTime = (seconds > LongestFrame ? LongestFrame : seconds) * Scale;
        Now += DeltaTime;
        SmoothDeltaTime = SmoothDeltaTime == 0 ? DeltaTime : SmoothDeltaTime + (DeltaTime - SmoothDeltaTime) * 0.2f;
    }

    internal static void Reset()
    {
        (FrameCount, Scale, DeltaTime, UnscaledDeltaTime, SmoothDeltaTime, Now, UnscaledNow) = (0, 1, 0, 0, 0, 0, 0);
    }
}
