using System;

namespace Cinderhold.Engine;

/// <summary>Computes the progress of a movement from its time.</summary>
public static class Easing
{
    /// <summary>Goes beyond the end by a tenth of the way.</summary>
    public const float DefaultOvershoot = 1.70158f;

    /// <param name="overshoot">How far the Back and Elastic eases go beyond the end; for Flash, the number of flashes.</param>
    /// <param name="period">For Elastic, the duration of one swing in seconds, where 0 is three tenths of the whole. For Flash, how
    /// much the last flashes have faded, from 0 to 1.</param>
    public static float Evaluate(Ease ease, float time, float duration, float overshoot = DefaultOvershoot, float period = 0) =>
        Part(ease, duration <= 0 ? 1 : time / duration, overshoot, duration <= 0 || ease >= Ease.Flash ? period : period / duration);

    /// <param name="t">The elapsed share of the time, from 0 to 1.</param>
    /// <param name="period">Like the period of <see cref="Evaluate"/>, as a share of the whole time.</param>
    public static float Part(Ease ease, float t, float overshoot = DefaultOvershoot, float period = 0)
    {
        if (ease == Ease.Linear) return t;
        if (ease >= Ease.Flash) return Flash(ease, t, overshoot, period);
        if (t <= 0) return 0;
        if (t >= 1) return 1;
        // The eases are listed in groups of three: one curve, the same curve reversed, and both joined.
        int curve = ((int)ease - 1) / 3;
        if (period <= 0) period = 0.3f;
        switch (((int)ease - 1) % 3)
        {
            case 0: return In(curve, t, overshoot, period);
            case 1: return 1 - In(curve, 1 - t, overshoot, period);
            default:
                overshoot *= 1.525f;
                period *= 1.5f;
                return t < 0.5f ? In(curve, 2 * t, overshoot, period) / 2 : 1 - In(curve, 2 - 2 * t, overshoot, period) / 2;
        }
    }

    private static float In(int curve, float t, float overshoot, float period) => curve switch
    {
        0 => 1 - MathF.Cos(t * MathF.PI / 2),
        1 => t * t,
        2 => t * t * t,
        3 => t * t * t * t,
        4 => t * t * t * t * t,
        5 => MathF.Pow(2, 10 * (t - 1)),
        6 => 1 - MathF.Sqrt(1 - t * t),
        7 => Elastic(t, overshoot, period),
        8 => t * t * ((overshoot + 1) * t - overshoot),
        _ => 1 - Bounce(1 - t),
    };

    private static float Elastic(float t, float overshoot, float period)
    {
        float height = MathF.Max(1, overshoot / (1.525f * DefaultOvershoot));
        float shift = period / (2 * MathF.PI) * MathF.Asin(1 / height);
        return -height * MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - shift) * 2 * MathF.PI / period);
    }

    // Four bounces, each lower than the one before.
    private static float Bounce(float t)
    {
        const float steep = 7.5625f, span = 2.75f;
        if (t < 1 / span) return steep * t * t;
        if (t < 2 / span) return steep * (t -= 1.5f / span) * t + 0.75f;
        if (t < 2.5f / span) return steep * (t -= 2.25f / span) * t + 0.9375f;
        return steep * (t -= 2.625f / span) * t + 0.984375f;
    }

    private static float Flash(Ease ease, float t, float flashes, float fade)
    {
        int count = Math.Max(1, (int)flashes), flash = Math.Clamp((int)(t * count), 0, count - 1);
        float part = Math.Clamp(t * count - flash, 0f, 1f);
        if (flash % 2 == 1) part = 1 - part;
        part = ease switch
        {
            Ease.InFlash => part * part,
            Ease.OutFlash => part * (2 - part),
            Ease.InOutFlash => part * part * (3 - 2 * part),
            _ => part,
        };
        return part * (1 - fade * t);
    }
}
