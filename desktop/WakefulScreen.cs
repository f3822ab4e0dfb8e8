using System;
using System.Runtime.InteropServices;
using Cinderhold.Engine;

namespace Cinderhold.Desktop;

/// <summary>Keeps the screen from going dark on Linux: whoever waits or watches touches nothing for minutes.</summary>
internal sealed class WakefulScreen : IDisposable
{
    private const double SecondsBetween = 20;

    private IntPtr _display;
    private double _next;

    /// <summary>Called every frame.</summary>
    public void Update()
    {
        if (!Screen.NeverSleeps || Time.SinceStartup < _next) return;
        _next = Time.SinceStartup + SecondsBetween;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            if (_display == 0) _display = XOpenDisplay(null);
            if (_display == 0) return;
            XResetScreenSaver(_display); // as if a key had been pressed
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

    [DllImport("libX11.so.6")] private static extern IntPtr XOpenDisplay(string? name);
    [DllImport("libX11.so.6")] private static extern int XCloseDisplay(IntPtr display);
    [DllImport("libX11.so.6")] private static extern int XResetScreenSaver(IntPtr display);
    [DllImport("libX11.so.6")] private static extern int XFlush(IntPtr display);
}
