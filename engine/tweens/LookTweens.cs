/*
 * Each extension method pairs a getter and a setter for one property and hands them to a
 * ValueTween, with the animated object as the tween's target. Most go through Make with static
 * lambdas, which capture nothing and get the object as an argument; the material tween captures
 * its property instead.
 */
using System;

namespace Cinderhold.Engine;

/// <summary>Tweens for the color and opacity of widgets, renderers and materials.</summary>
public static class LookTweens
{
    public static ValueTween<Color> TweenColor(this SpriteRenderer sprite, Color to, float duration) => Make(sprite, to, duration,
        static s => ((SpriteRenderer)s).Color, static (s, value) => ((SpriteRenderer)s).Color = value);
    /// <summary>
    /// The setter reads the color again at each step and replaces only its alpha, so changes to
    /// red, green and blue by others persist.
    /// </summary>
    public static ValueTween<float> TweenAlpha(this SpriteRenderer sprite, float to, float duration) => Make(sprite, to, duration,
        static s => ((SpriteRenderer)s).Color.A, static (s, value) => ((SpriteRenderer)s).Color = ((SpriteRenderer)s).Color.WithAlpha(value));

    public static ValueTween<Color> TweenColor(this Light light, Color to, float duration) => Make(light, to, duration,
        static l => ((Light)l).Color, static (l, value) => ((Light)l).Color = value);

    public static ValueTween<Color> TweenColor(this Widget widget, Color to, float duration) => Make(widget, to, duration,
        static w => ((Widget)w).color, static (w, value) => ((Widget)w).color = value);

    public static ValueTween<Color> TweenColor(this CanvasGraphic graphic, Color to, float duration) => Make(graphic, to, duration,
        static g => ((CanvasGraphic)g).Color, static (g, value) => ((CanvasGraphic)g).Color = value);

    /// <summary>
    /// The getter and setter need the property as well as the material, so they are closures.
    /// </summary>
    public static ValueTween<float> TweenFloat(this Material material, ShaderProperty property, float to, float duration) =>
        Tweens.To(() => material.GetFloat(property), value => material.SetFloat(property, value), to, duration).WithTarget(material);

    /// <summary>
    /// The target is typed as object for the accessors, so each caller's lambdas must cast to the
    /// type it passes here.
    /// </summary>
    private static ValueTween<T> Make<T>(EngineObject target, T to, float duration, Func<object, T> get, Action<object, T> set) where T : struct =>
        new ValueTween<T>(target, get, set, to, duration).WithTarget(target);
}
