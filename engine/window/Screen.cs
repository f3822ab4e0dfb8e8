using System;

namespace Cinderhold.Engine;

/// <summary>The drawing area of the window.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1080;
    public static int Height { get; private set; } = 1920;
    public static float Dpi { get; private set; } = 96;

    /// <summary>The size of the whole display in pixels.</summary>
    public static Vector2Int DisplaySize { get; set; } = new(1080, 1920);

    /// <summary>The title of the window.</summary>
    public static string Title { get; set; } = "Cinderhold";

    /// <summary>Whether the display stays on while there is no input.</summary>
    public static bool NeverSleeps { get; set; }

    /// <summary>The area without notches, which on a desktop is the whole screen.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Raised between two frames after the size has changed, for everything that depends on it.</summary>
    public static event Action? Resized;

    public static void SetSize(int width, int height, float dpi = 96)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height)); // a minimized window has the size 0
        Dpi = dpi > 0 ? dpi : 96;
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Guarded.Call(Resized);
    }
}
