using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The interface to the system's text field, which exists only on iOS. On this platform the methods do nothing.</summary>
public static class TextField
{
    private static readonly bool _enable = false;
    private static bool _done;

    public static bool enable => _enable;
    public static bool done { get => _done; set => _done = value; }

    public static void ResetStatic() => _done = false;

    public static void init() { }
    public static void destroy() { }

    /// <summary>Sets the position and size in pixels from the upper left corner of the screen.</summary>
    public static void setFrame(float x, float y, float w, float h) { }

    public static void setActive(bool active) { }
    public static void setText(string? text) { }
    public static void setDefaultText(string? text) { }
    public static Rect frame() => default;
    public static bool active() => false;
    public static bool keyboardWillShow() => false;
    public static bool keyboardWillHide() => false;
    public static float keyboardHeight() => 0;
    public static string? text() => null;
}
