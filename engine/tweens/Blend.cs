/*
 * Supplies the arithmetic that tweens need for each supported value type. The static constructor
 * picks one set of delegates by the type of T, once per T, and callers then use the fields without
 * testing the type again.
 */
using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Interpolates between two values. Some eases also request parts below 0 and above 1.</summary>
internal delegate T TweenWay<T>(T from, T to, float part);

/// <summary>The interpolation of all types that can be tweened.</summary>
internal static class Blend<T> where T : struct
{
    /// <summary>
    /// Parts are not clamped, so an ease can overshoot. Whole numbers are rounded, halves to even:
    /// int 0 to 10 at part 0.25 gives 2.5 and so 2.
    /// </summary>
    public static readonly TweenWay<T> Mix;
    public static readonly Func<T, T, T> Add, Subtract;
    public static readonly Func<T, T, float> Distance;

    /// <summary>
    /// An unsupported T throws here, which callers see as a TypeInitializationException at each use
    /// of Blend for that type.
    /// </summary>
    static Blend()
    {
        (Delegate mix, Delegate add, Delegate subtract, Delegate distance) = default(T) switch
        {
            float => Kind<float>((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b, (a, b) => MathF.Abs(b - a)),
            double => Kind<double>((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b, (a, b) => (float)Math.Abs(b - a)),
            int => Kind<int>((a, b, t) => (int)Math.Round(a + ((double)b - a) * t), (a, b) => a + b, (a, b) => a - b, (a, b) => Math.Abs((float)b - a)),
            // At the end, the exact value is returned, since a double cannot represent every long.
            long => Kind<long>((a, b, t) => t == 1 ? b : a + (long)Math.Round(((double)b - a) * t), (a, b) => a + b,
                (a, b) => a - b, (a, b) => Math.Abs((float)b - a)),
            Vector2 => Kind<Vector2>((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b, Vector2.Distance),
            Vector3 => Kind<Vector3>((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b, Vector3.Distance),
            Vector4 => Kind<Vector4>((a, b, t) => a + (b - a) * t, (a, b) => a + b, (a, b) => a - b, Vector4.Distance),
            Color => Kind<Color>(Color.LerpUnclamped, (a, b) => a + b, (a, b) => a - b, (a, b) => Vector4.Distance(a, b)),
            _ => throw new NotSupportedException($"a {typeof(T).Name} cannot be tweened"),
        };
        // These casts hold because the arm that matches default(T) was built with that same type.
        Mix = (TweenWay<T>)mix;
        Add = (Func<T, T, T>)add;
        Subtract = (Func<T, T, T>)subtract;
        Distance = (Func<T, T, float>)distance;
    }

    /// <summary>
    /// Gives the lambdas their concrete types and returns them as plain delegates, so that all arms
    /// of the switch share one type.
    /// </summary>
    private static (Delegate, Delegate, Delegate, Delegate) Kind<TValue>(
        TweenWay<TValue> mix, Func<TValue, TValue, TValue> add, Func<TValue, TValue, TValue> subtract, Func<TValue, TValue, float> distance) =>
        (mix, add, subtract, distance);
}
