using System;

namespace Cinderhold.Engine;

/// <summary>
/// What a tween can be told before it starts, one after another:
/// <c>icon.TweenScale(1.2f, 0.1f).WithEase(Ease.OutBack).WithLoops(2, LoopKind.Yoyo).OnComplete(Close)</c>.
/// </summary>
public static class TweenSettings
{
    public static T WithDelay<T>(this T tween, float seconds) where T : Tween
    {
        tween.SetDelay(seconds);
        return tween;
    }

    /// <param name="overshoot">How far Back and Elastic go beyond the end; the number of flashes of the Flash eases.</param>
    /// <param name="period">Seconds of a swing of Elastic.</param>
    public static T WithEase<T>(this T tween, Ease ease, float overshoot = Easing.DefaultOvershoot, float period = 0) where T : Tween
    {
        (tween.Ease, tween.Overshoot, tween.Period, tween.Curve) = (ease, overshoot, period, null);
        return tween;
    }

    /// <summary>Eased by a drawn curve, from 0 to 1 in both time and value; without one as it was.</summary>
    public static T WithEase<T>(this T tween, AnimationCurve? curve) where T : Tween => curve == null ? tween : tween.WithEase(curve.Evaluate);

    public static T WithEase<T>(this T tween, Func<float, float> curve) where T : Tween
    {
        tween.Curve = curve;
        return tween;
    }

    /// <param name="count">How many passes; -1 for without end.</param>
    public static T WithLoops<T>(this T tween, int count, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        (tween.LoopCount, tween.LoopKind) = (count < 0 ? -1 : Math.Max(1, count), kind);
        return tween;
    }

    /// <summary>A name by which it can be found and stopped.</summary>
    public static T WithId<T>(this T tween, object id) where T : Tween
    {
        tween.IdValue = id;
        return tween;
    }

    /// <summary>What it is said to move: it can be stopped by it, and ends when it is destroyed.</summary>
    public static T WithTarget<T>(this T tween, object? target) where T : Tween
    {
        tween.TargetValue = Tweens.TargetOf(target);
        tween.Link = target as EngineObject;
        return tween;
    }

    /// <summary>Ends when this object is destroyed, whatever it moves.</summary>
    public static T WithLink<T>(this T tween, EngineObject link) where T : Tween
    {
        tween.Link = link;
        return tween;
    }

    /// <summary>Runs in real time, whatever the speed of the game.</summary>
    public static T Unscaled<T>(this T tween, bool unscaled = true) where T : Tween
    {
        tween.IsUnscaled = unscaled;
        return tween;
    }

    /// <summary>Stays alive at its end, to be rewound or started again.</summary>
    public static T Kept<T>(this T tween, bool kept = true) where T : Tween
    {
        tween.IsKept = kept;
        return tween;
    }

    /// <summary>Waits until it is told to play.</summary>
    public static T Paused<T>(this T tween) where T : Tween
    {
        tween.Pause();
        return tween;
    }

    /// <summary>Once, after its delay, before anything moves.</summary>
    public static T OnStart<T>(this T tween, Action call) where T : Tween
    {
        tween.Starting += call;
        return tween;
    }

    /// <summary>When it begins to move, also after each pause.</summary>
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

    /// <summary>At the end of each pass.</summary>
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

    /// <summary>When it is gone: after its end, when it was stopped, or because its object is no more.</summary>
    public static T OnKill<T>(this T tween, Action call) where T : Tween
    {
        tween.Killed += call;
        return tween;
    }
}
