using System;
using Cinderhold;

namespace EventUtils;

/// <summary>
/// Adds and removes the callbacks of <see cref="SafeAction"/> and its relatives. <see cref="MathUtil.HandlerCount"/> counts every
/// change, including those without effect.
/// </summary>
internal static class Held
{
    /// <summary>A callback that is already in the list moves to the end.</summary>
    public static T? Add<T>(T? held, T callback) where T : Delegate
    {
        MathUtil.HandlerCount++;
        return (T?)Delegate.Combine(Delegate.Remove(held, callback), callback);
    }

    public static T? Remove<T>(T? held, T callback) where T : Delegate
    {
        MathUtil.HandlerCount--;
        return (T?)Delegate.Remove(held, callback);
    }

    public static void Forget<T>(ref T? held) where T : Delegate
    {
        if (held != null) MathUtil.HandlerCount--;
        held = null;
    }
}
