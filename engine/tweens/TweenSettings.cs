using System;

namespace Cinderhold.Engine;

/// <summary>
/// Settings of a tween, which can be chained: <c>icon.TweenScale(1.2f, 0.1f).WithEase(Ease.OutBack).WithLoops(2,
/// LoopKind.Yoyo).OnComplete(Close)</c>.
/// </summary>
public static class TweenSettings
{
    public static T WithDelay<T>(this T tween, float seconds) where T : Tween
    {
        tween.SetDelay(seconds);
        return tween;
    }

    /// <param name="overshoot">How far the Back and Elastic eases go beyond the end; for Flash, the number of flashes.</param>
    /// <param name="period">The duration of one swing of Elastic, in seconds.</param>
    public static T WithEase<T>(this T tween, Ease ease, float overshoot = Easing.DefaultOvershoot, float period = 0) where T : Tween
    {
        tween.Ease = ease;
        tween.Overshoot = overshoot;
        tween.Period = period;
        tween.Curve = null;
        return tween;
    }

    /// <summary>Uses a drawn curve as the ease, from 0 to 1 in time and value. Null changes nothing.</summary>
    public static T WithEase<T>(this T tween, AnimationCurve? curve) where T : Tween => curve == null ? tween : tween.WithEase(curve.Evaluate);

    public static T WithEase<T>(this T tween, Func<float, float> curve) where T : Tween
    {
        tween.Curve = curve;
        return tween;
    }

    /// <param name="count">The number of passes; -1 for no end.</param>
    public static T WithLoops<T>(this T tween, int count, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        (tween.LoopCount, tween.LoopKind) = (count < 0 ? -1 : Math.Max(1, count), kind);
        return tween;
    }

    /// <summary>Sets an id by which the tween can be found and killed.</summary>
    public static T WithId<T>(this T tween, object id) where T : Tween
    {
        tween.IdValue = id;
        return tween;
    }

    /// <summary>Sets the target, by which the tween can be killed. The tween ends when the target is destroyed.</summary>
    public static T WithTarget<T>(this T tween, object? target) where T : Tween
    {
        tween.TargetValue = Tweens.TargetOf(target);
        tween.Link = target as EngineObject;
        return tween;
    }

    /// <summary>Ends the tween when this object is destroyed.</summary>
    public static T WithLink<T>(this T tween, EngineObject link) where T : Tween
    {
        tween.Link = link;
        return tween;
    }

    /// <summary>Runs the tween in real time, regardless of the time scale.</summary>
    public static T Unscaled<T>(this T tween, bool unscaled = true) where T : Tween
    {
        tween.IsUnscaled = unscaled;
        return tween;
    }

    /// <summary>Keeps the tween after its end, so that it can be rewound or restarted.</summary>
    public static T Kept<T>(this T tween, bool kept = true) where T : Tween
    {
        tween.IsKept = kept;
        return tween;
    }

    /// <summary>Does not start the tween until it is played.</summary>
    public static T Paused<T>(this T tween) where T : Tween
    {
        tween.Pause();
        return tween;
    }

    /// <summary>Called once, after the delay and before the first change.</summary>
    public static T OnStart<T>(this T tween, Action call) where T : Tween
    {
        tween.Starting += call;
        return tween;
    }

    /// <summary>Called when the tween begins to move, also after each pause.</summary>
    public static T OnPlay<T>(this T tween, Action call) where T : Tween
    {
        tween.Playing += call;
        return tween;
    }

    public static T OnUpdate<T>(this T tween, Action call) where T : Tween
    {
        tween.Updated += call;
        return tween;
    }

    /// <summary>Called at the end of each pass.</summary>
    public static T OnStep<T>(this T tween, Action call) where T : Tween
    {
        tween.Stepped += call;
        return tween;
    }

    public static T OnComplete<T>(this T tween, Action call) where T : Tween
    {
        tween.Completed += call;
        return tween;
    }

    /// <summary>Called when the tween is removed: after its end, when it was killed, or when its target was destroyed.</summary>
    public static T OnKill<T>(this T tween, Action call) where T : Tween
    {
        tween.Killed += call;
        return tween;
    }
}
