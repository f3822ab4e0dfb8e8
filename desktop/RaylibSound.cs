using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Cinderhold.Engine;
using Raylib_cs;

namespace Cinderhold.Desktop;

/// <summary>Plays the output of the engine's mixer. Without a sound device the game runs silently.</summary>
internal sealed unsafe class RaylibSound : IDisposable
{
    private AudioStream _stream;
    private bool _playing;

    public void Start()
    {
        QuietAlsa();
        // PulseAudio and PipeWire would buffer 19 ms of sound, and a busy machine would be heard as gaps. A click's sound must not come
        // late either: with this buffer it takes 52 ms. Environment.SetEnvironmentVariable does not reach native libraries.
        if (OperatingSystem.IsLinux()) setenv("PULSE_LATENCY_MSEC", "35", overwrite: 0);
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("no sound device: the game is silent");
            return;
        }
        _stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.SetAudioStreamVolume(_stream, 16 / 11f); // Raylib plays a stream that is centered at 11/16 of its volume
        Mixer.HasDevice = _playing = true;
        Raylib.PlayAudioStream(_stream);
    }

    public void Dispose()
    {
        if (_playing)
        {
            Mixer.HasDevice = _playing = false;
            Raylib.UnloadAudioStream(_stream);
        }
        if (Raylib.IsAudioDeviceReady()) Raylib.CloseAudioDevice();
    }

    /// <summary>Turns off the error output of ALSA, which prints many messages on a machine without a sound card.</summary>
    private static void QuietAlsa()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            snd_lib_error_set_handler(&SayNothing);
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            // ALSA is not installed, so there is no output to turn off.
        }
    }

    [DllImport("libc")]
    private static extern int setenv(string name, string value, int overwrite);

    [DllImport("libasound.so.2")]
    private static extern int snd_lib_error_set_handler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void SayNothing()
    {
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames) => Mixer.Mix(new Span<float>(buffer, (int)frames * 2));
}
