using System.Diagnostics;

namespace Cinderhold.Engine;

/// <summary>The game's clocks. All except <see cref="SinceStartup"/> keep their value during a frame.</summary>
public static class Time
{
    private static readonly long _start = Stopwatch.GetTimestamp();

    /// <summary>The longest game time of a single frame, in seconds, however long the frame took.</summary>
    public const float LongestFrame = 0.333f;

    public static int FrameCount { get; private set; }

    /// <summary>The speed of game time: 1 is real time, and 0 stops it.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The game time of the last frame, in seconds.</summary>
    public static float DeltaTime { get; private set; }
    public static float UnscaledDeltaTime { get; private set; }
    /// <summary>The frame time, averaged over several frames.</summary>
    public static float SmoothDeltaTime { get; private set; }

    /// <summary>The length of a fixed step, in seconds.</summary>
    public const float FixedDeltaTime = 0.02f;

    /// <summary>The game time since the start, in seconds.</summary>
    public static double Now { get; private set; }
    public static double UnscaledNow { get; private set; }

    /// <summary>
    /// The real time since the start of the program, in seconds, measured at each call. A stepped clock advances only with its
    /// steps.
    /// </summary>
    public static double SinceStartup => IsStepped ? UnscaledNow : Stopwatch.GetElapsedTime(_start).TotalSeconds;

    /// <summary>Whether the clock advances only by the steps of the game loop, as in tests and scene pictures.</summary>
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
        FrameCount = 0;
        Scale = 1;
        DeltaTime = 0;
        UnscaledDeltaTime = 0;
        SmoothDeltaTime = 0;
        Now = 0;
        UnscaledNow = 0;
    }
}
