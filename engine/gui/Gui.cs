using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>
/// An interface without objects, for tools and developers: a component's OnDebugGui calls these in every frame, and each
/// call draws over the picture. Places are in pixels from the upper left corner, with y downwards.
/// </summary>
public static class Gui
{
    private static Vector2? _pressedAt;

    static Gui() => GameLoop.OverlayStarting += ReadTouch;

    /// <summary>Where the pointer is.</summary>
    public static Vector2 Pointer => new(Input.PointerPosition.X, Screen.Height - Input.PointerPosition.Y);

    public static void Label(Rect place, string text, GuiStyle? style = null) => GuiPainter.AddText(place, text, style ?? GuiStyle.Label);

    /// <summary>True in the frame in which it was pressed and let go.</summary>
    public static bool Button(Rect place, string text, GuiStyle? style = null)
    {
        bool isHeld = _pressedAt is { } point && place.Contains(point), isOver = place.Contains(Pointer);
        GuiPainter.AddBox(place, new Color(0.1f, 0.18f, 0.2f, isHeld && isOver ? 0.95f : 0.75f));
        GuiPainter.AddText(place, text, style ?? GuiStyle.Button);
        return isHeld && isOver && Input.TouchCount > 0 && Input.Touches[0].IsOver;
    }

    private static void ReadTouch()
    {
        if (Input.TouchCount == 0) _pressedAt = null;
        else if (Input.Touches[0].Phase == TouchPhase.Began) _pressedAt = Pointer;
    }
}
