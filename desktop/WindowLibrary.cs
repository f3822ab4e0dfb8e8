using System;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Cinderhold.Desktop;

/// <summary>What the game must know of the window's library and display, and Raylib-cs does not tell.</summary>
internal static class WindowLibrary
{
    private static readonly nint _raylib = NativeLibrary.Load(Raylib.NativeLibName, typeof(Raylib).Assembly, null);

    /// <summary>False when no display answers. Raylib would go on without one and end the process.</summary>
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

    /// <summary>The address of an OpenGL call, as the loader of the open window has found it in the driver.</summary>
    public static nint FindGlCall(string name) => Marshal.ReadIntPtr(NativeLibrary.GetExport(_raylib, "glad_" + name));
}
