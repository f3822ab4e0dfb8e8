using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>The same parts as <see cref="Gui"/>, placed below each other from the upper left corner on.</summary>
public static class GuiLayout
{
    private const float Margin = 10, Gap = 8;
    private static float _nextY = Margin;

    static GuiLayout() => GameLoop.OverlayStarting += static () => _nextY = Margin;

    public static void Label(string text, GuiStyle? style = null) => Gui.Label(Next(text, style ?? GuiStyle.Label, Vector2.Zero), text, style);

    public static bool Button(string text, GuiStyle? style = null) => Gui.Button(Next(text, style ?? GuiStyle.Button, new Vector2(24, 12)), text, style);

    private static Rect Next(string text, GuiStyle style, Vector2 padding)
    {
        var size = GuiPainter.Measure(text, style) + padding;
        var place = new Rect(Margin, _nextY, MathF.Ceiling(size.X), MathF.Ceiling(size.Y));
        _nextY += place.Height + Gap;
        return place;
    }
}
