using System;
using Cinderhold;

namespace EventUtils;

/// <summary>The callback lists of the holders. <see cref="MathUtil.HandlerCount"/> counts every change, also one in vain.</summary>
internal static class Held
{
    /// <summary>A callback that is there already moves to the end.</summary>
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
