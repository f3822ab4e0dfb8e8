using System;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Cinderhold.Desktop;

/// <summary>Functions of the window library and the display that Raylib-cs does not provide.</summary>
internal static class WindowLibrary
{
    private static readonly nint _raylib = NativeLibrary.Load(Raylib.NativeLibName, typeof(Raylib).Assembly, null);

    /// <summary>Whether a display is available. Without one Raylib would end the process.</summary>
    public static bool HasDisplay()
    {
        if (!OperatingSystem.IsLinux()) return true;
        try
        {
            nint display = X11.XOpenDisplay(null);
            if (display != 0) X11.XCloseDisplay(display);
            return display != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    /// <summary>Returns the address of an OpenGL function. Raylib has loaded it when it opened the window.</summary>
    public static nint FindGlCall(string name) => Marshal.ReadIntPtr(NativeLibrary.GetExport(_raylib, "glad_" + name));
}
