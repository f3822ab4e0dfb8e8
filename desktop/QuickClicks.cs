using System;
using System.Runtime.InteropServices;
using static Cinderhold.Desktop.X11;

namespace Cinderhold.Desktop;

/// <summary>
/// Counts presses of the left mouse button on Linux. Raylib only reports the state of the button in each frame and would miss a
/// short tap on a touchpad; the X server reports every press.
/// </summary>
internal sealed unsafe class QuickClicks : IDisposable
{
    private const int RawButtonPress = 15, AllMasterDevices = 1, GenericEvent = 35;

    private IntPtr _display;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _display = XOpenDisplay(null);
            if (_display == 0) return;
            int major = 2, minor = 0, opcode, firstEvent, firstError;
            if (!XQueryExtension(_display, "XInputExtension", &opcode, &firstEvent, &firstError) || XIQueryVersion(_display, &major, &minor) != 0)
            {
                Dispose();
                return;
            }
            int mask = 1 << RawButtonPress;
            var wanted = new EventMask { Device = AllMasterDevices, Length = sizeof(int), Mask = (IntPtr)(&mask) };
            XISelectEvents(_display, XDefaultRootWindow(_display), &wanted, 1);
            XFlush(_display);
        }
        catch (DllNotFoundException)
        {
            _display = 0; // without the library only the presses that Raylib reports are counted
        }
    }

    /// <summary>Returns the number of presses since the last call, anywhere on the screen.</summary>
    public int Take()
    {
        int presses = 0;
        if (_display == 0) return presses;
        var next = stackalloc byte[192];
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, next);
            if (*(int*)next != GenericEvent || !XGetEventData(_display, next)) continue;
            var data = *(byte**)(next + 48);
            if (*(int*)(data + 36) == RawButtonPress && *(int*)(data + 56) == 1) presses++;
            XFreeEventData(_display, next);
        }
        return presses;
    }

    public void Dispose()
    {
        if (_display != 0) XCloseDisplay(_display);
        _display = 0;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device, Length;
        public IntPtr Mask;
    }

    [DllImport("libXi.so.6")] private static extern int XIQueryVersion(IntPtr display, int* major, int* minor);
    [DllImport("libXi.so.6")] private static extern int XISelectEvents(IntPtr display, IntPtr window, EventMask* masks, int count);
}
