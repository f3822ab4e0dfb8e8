using System;
using System.Numerics;

namespace Cinderhold.Engine;

/// <summary>Tweens that move, rotate and scale an object from its state at the start of the tween.</summary>
public static class TransformTweens
{
    public static ValueTween<Vector3> TweenPosition(this Transform transform, Vector3 to, float duration) => Position(transform, to, duration);
    public static ValueTween<Vector3> TweenLocalPosition(this Transform transform, Vector3 to, float duration) => LocalPosition(transform, to, duration);

    /// <summary>Moves in x and y only; z can be changed by others meanwhile.</summary>
    public static ValueTween<Vector2> TweenLocalPosition(this Transform transform, Vector2 to, float duration) => Make<Vector2>(transform, to, duration,
        static t => ((Transform)t).LocalPosition.XY(), static (t, value) => ((Transform)t).LocalPosition = new(value, ((Transform)t).LocalPosition.Z));

    public static ValueTween<float> TweenLocalX(this Transform transform, float to, float duration) => Make(transform, to, duration,
        static t => ((Transform)t).LocalPosition.X, static (t, value) => ((Transform)t).LocalPosition = ((Transform)t).LocalPosition with { X = value });
    public static ValueTween<float> TweenLocalY(this Transform transform, float to, float duration) => Make(transform, to, duration,
        static t => ((Transform)t).LocalPosition.Y, static (t, value) => ((Transform)t).LocalPosition = ((Transform)t).LocalPosition with { Y = value });
    public static ValueTween<float> TweenLocalZ(this Transform transform, float to, float duration) => Make(transform, to, duration,
        static t => ((Transform)t).LocalPosition.Z, static (t, value) => ((Transform)t).LocalPosition = ((Transform)t).LocalPosition with { Z = value });

    public static ValueTween<Vector3> TweenScale(this Transform transform, Vector3 to, float duration) => Scale(transform, to, duration);
    public static ValueTween<Vector3> TweenScale(this Transform transform, float to, float duration) => Scale(transform, new(to), duration);

    /// <summary>Rotates to the given angles in degrees, by the shortest way.</summary>
    /// <param name="fullTurn">Whether to rotate through all angles in between, even several turns.</param>
    public static ValueTween<Vector3> TweenLocalRotation(this Transform transform, Vector3 to, float duration, bool fullTurn = false) =>
        LocalAngles(transform, to, duration, fullTurn ? null : ShortestTurn);

    /// <summary>Rotates by some degrees, about the world's axes or the object's own.</summary>
    public static ValueTween<Vector3> TweenTurn(this Transform transform, Vector3 by, float duration, bool ownAxes = false) =>
        new ValueTween<Vector3>(new Turn(transform, ownAxes), static turn => ((Turn)turn).Begin(),
            static (turn, value) => ((Turn)turn).Set(value), by, duration).WithTarget(transform);

    /// <summary>Jumps to a position in the parent's space, with the given height of each jump.</summary>
    public static ValueTween<Vector3> TweenLocalJump(this Transform transform, Vector3 to, float height, int count, float duration) =>
        LocalPosition(transform, to, duration, Hops(height, count)).WithEase(Ease.Linear);

    /// <summary>Moves along a curve that begins at the current position.</summary>
    public static ValueTween<Vector3> TweenLocalPath(this Transform transform, TweenPath path, float duration) =>
        LocalPosition(transform, path.End, duration, path.Place);

    /// <summary>Changes the scale by the given amount and lets it swing back.</summary>
    /// <param name="vibrato">The number of swings in a second.</param>
    /// <param name="elasticity">How far it swings to the other side, from 0 to 1.</param>
    public static ValueTween<Vector3> TweenPunchScale(this Transform transform, Vector3 punch, float duration, int vibrato = 10, float elasticity = 1) =>
        Scale(transform, default, duration, TweenSwings.Punch(punch, duration, vibrato, elasticity)).WithEase(Ease.Linear);

    /// <summary>Shakes the object about its position, to which it returns at the end.</summary>
    /// <param name="strength">The greatest distance on each axis.</param>
    /// <param name="vibrato">The number of swings in a second.</param>
    /// <param name="randomness">The greatest angle between two swings, in degrees.</param>
    public static ValueTween<Vector3> TweenShakePosition(this Transform transform, float duration, Vector3 strength,
        int vibrato = 10, float randomness = 90, bool fadeOut = true) =>
        LocalPosition(transform, default, duration, TweenSwings.Shake(strength, duration, vibrato, randomness, fadeOut)).WithEase(Ease.Linear);

    private static ValueTween<Vector3> Position(Transform transform, Vector3 to, float duration, TweenWay<Vector3>? way = null) =>
        Make(transform, to, duration, static t => ((Transform)t).Position, static (t, value) => ((Transform)t).Position = value, way);
    private static ValueTween<Vector3> LocalPosition(Transform transform, Vector3 to, float duration, TweenWay<Vector3>? way = null) =>
        Make(transform, to, duration, static t => ((Transform)t).LocalPosition, static (t, value) => ((Transform)t).LocalPosition = value, way);
    private static ValueTween<Vector3> Scale(Transform transform, Vector3 to, float duration, TweenWay<Vector3>? way = null) =>
        Make(transform, to, duration, static t => ((Transform)t).LocalScale, static (t, value) => ((Transform)t).LocalScale = value, way);
    private static ValueTween<Vector3> LocalAngles(Transform transform, Vector3 to, float duration, TweenWay<Vector3>? way) =>
        Make(transform, to, duration, static t => ((Transform)t).LocalEulerAngles, static (t, value) => ((Transform)t).LocalEulerAngles = value, way);

    private static ValueTween<T> Make<T>(Transform transform, T to, float duration, Func<object, T> get,
        Action<object, T> set, TweenWay<T>? way = null) where T : struct =>
        new ValueTween<T>(transform, get, set, to, duration, way).WithTarget(transform);

    private static Vector3 ShortestTurn(Vector3 from, Vector3 to, float part)
    {
        var way = to - from;
        return from + new Vector3(Shortest(way.X), Shortest(way.Y), Shortest(way.Z)) * part;
    }

    private static float Shortest(float degrees) => degrees - 360 * MathF.Round(degrees / 360);

    private static TweenWay<Vector3> Hops(float height, int count) => (from, to, part) =>
    {
        float hop = part * Math.Max(1, count);
        hop -= MathF.Floor(hop);
        return from + (to - from) * part + new Vector3(0, 4 * height * hop * (1 - hop), 0);
    };

    private sealed class Turn(Transform transform, bool ownAxes)
    {
        private Quaternion _start;

        public Vector3 Begin()
        {
            _start = transform.Rotation;
            return default;
        }

        public void Set(Vector3 degrees)
        {
            var turned = Rotation.FromEuler(degrees);
            transform.Rotation = ownAxes ? _start * turned : turned * _start;
        }
    }
}
