using System;

namespace Cinderhold.Engine;

/// <summary>The part of the window that the game draws in.</summary>
public static class Screen
{
    public static int Width { get; private set; } = 1080;
    public static int Height { get; private set; } = 1920;
    public static float Dpi { get; private set; } = 96;

    /// <summary>The pixels of the whole display that the window opened on.</summary>
    public static Vector2Int DisplaySize { get; set; } = new(1080, 1920);

    /// <summary>Keeps it lit while nobody touches anything.</summary>
    public static bool NeverSleeps { get; set; }

    /// <summary>The part that no notch covers: on a desktop, all of it.</summary>
    public static Rect SafeArea => new(0, 0, Width, Height);

    /// <summary>Raised between two frames when the size changed: what was computed from it is computed again.</summary>
    public static event Action? Resized;

    public static void SetSize(int width, int height, float dpi = 96)
    {
        (width, height) = (Math.Max(1, width), Math.Max(1, height)); // a minimized window has no size at all
        Dpi = dpi > 0 ? dpi : 96;
        if (width == Width && height == Height) return;
        (Width, Height) = (width, height);
        Guarded.Call(Resized);
    }
}
