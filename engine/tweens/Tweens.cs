using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Makes, runs and finds tweens. Those of transforms, sprites, widgets and materials are begun on the thing itself.</summary>
public static class Tweens
{
    /// <summary>Holds where none is named.</summary>
    public const Ease DefaultEase = Ease.OutQuad;

    // A cascade has hundreds alive at once, so an update allocates nothing. The tweens themselves are not pooled:
    // screens keep them and stop them long after their end, which must not hit another one's.
    private static readonly List<Tween> _live = [];

    /// <summary>Moves any value from where it is when the tween starts to an end.</summary>
    public static ValueTween<T> To<T>(Func<T> get, Action<T> set, T to, float duration) where T : struct =>
        new(new Access<T>(get, set), static access => ((Access<T>)access).Get(), static (access, value) => ((Access<T>)access).Set(value), to, duration);

    /// <summary>Hands over the values between two ends.</summary>
    public static ValueTween<T> Between<T>(T from, T to, float duration, Action<T> set) where T : struct => To(() => from, set, to, duration);

    public static TweenSequence Sequence() => new();

    /// <summary>Calls once after some seconds; killed, it never does.</summary>
    public static TweenSequence Call(float delay, Action call, bool unscaled = false) =>
        Sequence().AppendInterval(delay).AppendCallback(call).Unscaled(unscaled);

    /// <summary>Stops all with this target or id, also those within sequences, and tells how many.</summary>
    /// <param name="complete">Each jumps to its end first.</param>
    public static int Kill(object targetOrId, bool complete = false)
    {
        targetOrId = TargetOf(targetOrId)!;
        int killed = 0;
        // What their callbacks begin anew is not meant.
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

    /// <summary>All with this target or id that are not part of a sequence.</summary>
    public static List<Tween> Find(object targetOrId)
    {
        targetOrId = TargetOf(targetOrId)!;
        return _live.FindAll(tween => tween.IsAlive && tween.Whole == null && tween.Concerns(targetOrId));
    }

    /// <summary>How many are alive, playing or paused; a sequence counts as one.</summary>
    public static int Count => _live.FindAll(static tween => tween.IsAlive && tween.Whole == null).Count;

    internal static void Add(Tween tween) => _live.Add(tween);

    // An object and its transform are one thing to move.
    internal static object? TargetOf(object? target) => target is Transform transform ? transform.SceneObject : target;

    internal static void Run()
    {
        // What starts meanwhile waits for the next update.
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
