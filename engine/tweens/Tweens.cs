using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Creates, runs and finds tweens. Extension methods create those of transforms, sprites, widgets and materials.</summary>
public static class Tweens
{
    /// <summary>The ease of tweens that name none.</summary>
    public const Ease DefaultEase = Ease.OutQuad;

    // A cascade has hundreds of tweens at once, so an update allocates nothing. The tweens themselves are not pooled, since screens
    // keep references and kill tweens long after their end, which must not hit a reused one.
    private static readonly List<Tween> _live = [];

    /// <summary>Tweens a value from its state at the start of the tween to an end value.</summary>
    public static ValueTween<T> To<T>(Func<T> get, Action<T> set, T to, float duration) where T : struct =>
        new(new Access<T>(get, set), static access => ((Access<T>)access).Get(), static (access, value) => ((Access<T>)access).Set(value), to, duration);

    /// <summary>Passes the values between two ends to a setter.</summary>
    public static ValueTween<T> Between<T>(T from, T to, float duration, Action<T> set) where T : struct => To(() => from, set, to, duration);

    public static TweenSequence Sequence() => new();

    /// <summary>Calls a method after some seconds, unless the tween is killed.</summary>
    public static TweenSequence Call(float delay, Action call, bool unscaled = false) =>
        Sequence().AppendInterval(delay).AppendCallback(call).Unscaled(unscaled);

    /// <summary>Kills all tweens with this target or id, including parts of sequences, and returns their number.</summary>
    /// <param name="complete">Whether each tween jumps to its end first.</param>
    public static int Kill(object targetOrId, bool complete = false)
    {
        targetOrId = TargetOf(targetOrId)!;
        int killed = 0;
        // Tweens that are started by the callbacks are not killed.
        for (int i = 0, count = _live.Count; i < count && i < _live.Count; i++)
            if (_live[i].Whole == null)
                killed += _live[i].KillAll(targetOrId, complete);
        return killed;
    }

    public static void KillAll(bool complete = false, params ReadOnlySpan<object> exceptIds)
    {
        for (int i = 0, count = _live.Count; i < count && i < _live.Count; i++)
        {
            var tween = _live[i];
            bool spared = false;
            foreach (var id in exceptIds) spared |= id.Equals(tween.IdValue);
            if (!spared && tween.Whole == null) tween.Kill(complete);
        }
    }

    public static void Pause(object targetOrId)
    {
        foreach (var tween in Find(targetOrId)) tween.Pause();
    }

    public static void Play(object targetOrId)
    {
        foreach (var tween in Find(targetOrId)) tween.Play();
    }

    /// <summary>Finds all tweens with this target or id that are not part of a sequence.</summary>
    public static List<Tween> Find(object targetOrId)
    {
        targetOrId = TargetOf(targetOrId)!;
        return _live.FindAll(tween => tween.IsAlive && tween.Whole == null && tween.Concerns(targetOrId));
    }

    /// <summary>The number of tweens that have not ended. A sequence counts as one.</summary>
    public static int Count => _live.FindAll(static tween => tween.IsAlive && tween.Whole == null).Count;

    internal static void Add(Tween tween) => _live.Add(tween);

    // An object and its transform count as the same target.
    internal static object? TargetOf(object? target) => target is Transform transform ? transform.SceneObject : target;

    internal static void Run()
    {
        // Tweens that start now wait for the next update.
        for (int i = 0, count = _live.Count; i < count && i < _live.Count; i++)
        {
            var tween = _live[i];
            if (!tween.IsAlive || tween.Whole != null) continue;
            float seconds = tween.PlayedIn == Time.FrameCount ? 0 : tween.IsUnscaled ? Time.UnscaledDeltaTime : Time.DeltaTime;
            try
            {
                tween.Advance(seconds);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
                tween.Kill();
            }
        }
        _live.RemoveAll(static tween => !tween.IsAlive || tween.Whole != null);
    }

    internal static void Clear() => _live.Clear();

    private sealed record Access<T>(Func<T> Get, Action<T> Set);
}
