using System;
using Cinderhold.Engine;
using static Cinderhold.Desktop.X11;

namespace Cinderhold.Desktop;

/// <summary>Prevents the screen saver on Linux, since the player may watch for minutes without any input.</summary>
internal sealed class WakefulScreen : IDisposable
{
    private const double SecondsBetween = 20;

    private IntPtr _display;
    private double _next;

    /// <summary>Resets the timer of the screen saver now and then. Called every frame.</summary>
    public void Update()
    {
        if (!Screen.NeverSleeps || Time.SinceStartup < _next) return;
        _next = Time.SinceStartup + SecondsBetween;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            if (_display == 0) _display = XOpenDisplay(null);
            if (_display == 0) return;
            XResetScreenSaver(_display); // has the same effect as a key press
            XFlush(_display);
        }
        catch (DllNotFoundException)
        {
            _next = double.MaxValue;
        }
    }

    public void Dispose()
    {
        if (_display != 0) XCloseDisplay(_display);
        _display = 0;
    }
}
