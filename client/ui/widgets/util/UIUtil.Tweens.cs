/*
 * Starts tweens that change a widget's color, opacity or width. The overloads without a start
 * value read the current one and pass it on, and the calls all end in Between, which runs a
 * progress value from 0 to 1 and lets a callback turn it into the property's value.
 */
using System;
using Cinderhold.Engine;

namespace Cinderhold;

// Animates the color, the opacity and the width of widgets. Callers can add an ease, a delay and callbacks to the returned tween.
public static partial class UIUtil
{
    public static Tween DOColor(TextureWidget textureWidget, Color to, float during) => DOColor(textureWidget, textureWidget.color, to, during);
    public static Tween DOColor(TextureWidget textureWidget, Color from, Color to, float during) => FadeColor(textureWidget, from, to, during);

    public static Tween DOColor(SpriteWidget sprite, Color32 to, float during) => FadeColor(sprite, sprite.color, to, during);
    public static Tween DOColor(SpriteWidget sprite, Color from, Color to, float during) => FadeColor(sprite, from, to, during);

    /// <summary>
    /// The start value is read at this call, so a change made during a delay added later is not
    /// taken into account.
    /// </summary>
    public static Tween DOAlpha(Widget widget, float to, float during) => DOAlpha(widget, widget.alpha, to, during);
    public static Tween DOAlpha(Widget widget, float from, float to, float during) => Between(widget, during, t => widget.alpha = from + (to - from) * t);

    public static Tween DOWidth(Widget widget, float to, float during) => DOWidth(widget, widget.width, to, during);
    /// <summary>
    /// The cast cuts off the fraction: from 100 to 105, half the progress gives 102.5 and thus a
    /// width of 102.
    /// </summary>
    public static Tween DOWidth(Widget widget, float from, float to, float during) =>
        Between(widget, during, t => widget.width = (int)(from + (to - from) * t));

    private static Tween FadeColor(Widget widget, Color from, Color to, float during) => Between(widget, during, t => widget.color = Color.Lerp(from, to, t));

    private static Tween Between(Widget widget, float during, Action<float> set) => Tweens.Between(0f, 1f, during, set).WithTarget(widget);
}
