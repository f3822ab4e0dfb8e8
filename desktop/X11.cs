using System;
using System.Runtime.InteropServices;

namespace Cinderhold.Desktop;

/// <summary>Functions of the X server on Linux. Callers must check the operating system and catch a missing library.</summary>
internal static unsafe class X11
{
    private const string Library = "libX11.so.6";

    [DllImport(Library)] public static extern IntPtr XOpenDisplay(string? name);
    [DllImport(Library)] public static extern int XCloseDisplay(IntPtr display);
    [DllImport(Library)] public static extern IntPtr XDefaultRootWindow(IntPtr display);
    [DllImport(Library)] public static extern bool XQueryExtension(IntPtr display, string name, int* opcode, int* firstEvent, int* firstError);
    [DllImport(Library)] public static extern int XPending(IntPtr display);
    [DllImport(Library)] public static extern int XNextEvent(IntPtr display, byte* next);
    [DllImport(Library)] public static extern bool XGetEventData(IntPtr display, byte* cookie);
    [DllImport(Library)] public static extern void XFreeEventData(IntPtr display, byte* cookie);
    [DllImport(Library)] public static extern int XFlush(IntPtr display);
    [DllImport(Library)] public static extern int XResetScreenSaver(IntPtr display);
}
