using System;
using System.Runtime.InteropServices;
using System.Threading;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>
/// Plays the output of the engine's mixer through PulseAudio, or PipeWire in its place. SDL could do so too, but it crashes when the
/// server has no device, and is full of gaps on a busy machine.
/// </summary>
internal static unsafe class SoundServer
{
    private const string Library = "libpulse-simple.so.0";
    private const int Playback = 1, Float32 = 5, Frames = Mixer.Rate / 200, BytesPerFrame = 2 * sizeof(float);

    /// <summary>Plays until the game ends, or until the server or its device has gone. False if there was none.</summary>
    public static bool Play(ManualResetEventSlim isOver)
    {
        if (!NativeLibrary.TryLoad(Library, out _)) return false;
        var format = new Format(Float32, Mixer.Rate, 2);
        // With less than 50 ms, a busy machine is heard as gaps. With more, the sound of a click comes late.
        var buffer = new Buffering(-1, Mixer.Rate / 20 * BytesPerFrame, -1, -1, -1);
        nint stream = pa_simple_new(null, "Cinderhold", Playback, null, "game", &format, 0, &buffer, null);
        if (stream == 0) return false;
        Mixer.HasDevice = true;
        float* samples = stackalloc float[Frames * 2];
        do Mixer.Mix(new Span<float>(samples, Frames * 2));
        while (pa_simple_write(stream, samples, Frames * BytesPerFrame, null) == 0 && !isOver.IsSet);
        Mixer.HasDevice = false;
        pa_simple_free(stream);
        return true;
    }

    [DllImport(Library)]
    private static extern nint pa_simple_new(string? server, string program, int direction, string? device, string stream,
        Format* format, nint channels, Buffering* buffer, int* error);

    [DllImport(Library)]
    private static extern int pa_simple_write(nint stream, void* samples, nint bytes, int* error);

    [DllImport(Library)]
    private static extern void pa_simple_free(nint stream);

    private readonly record struct Format(int Kind, int Rate, byte Channels);

    /// <summary>Numbers of bytes; -1 leaves one to the server.</summary>
    private readonly record struct Buffering(int Most, int Wanted, int BeforeStart, int LeastRequest, int Recording);
}
