/*
 * Gives callbacks with a result the same duplicate-free list that SafeAction has, for one to three
 * parameters. The operators let Held build a new delegate, which is converted implicitly to a new
 * struct, and SafeInvoke passes the stored delegate to EventsExtension. Since the last callback
 * determines the result, the order of additions matters here beyond the order of the calls.
 */
using System;

namespace EventUtils;

/// <summary>Like <see cref="SafeAction"/>, for callbacks with a result. The result of the last one is returned.</summary>
public struct SafeFunc<T, TResult>(Func<T, TResult>? act) : IDisposable
{
    /// <summary>
    /// Each copy of the struct has its own field, so a list that is changed through one copy stays
    /// as it was in the others.
    /// </summary>
    private Func<T, TResult>? act = act;

    public readonly bool IsNull => act == null;

    public static implicit operator SafeFunc<T, TResult>(Func<T, TResult>? callback) => new(callback);

    public static implicit operator Func<T, TResult>?(SafeFunc<T, TResult> holder) => holder.act;

    /// <summary>
    /// Adding a callback again also makes it the one whose result counts: F, G plus F becomes G, F,
    /// and F now gives the result.
    /// </summary>
    public static SafeFunc<T, TResult> operator +(SafeFunc<T, TResult> holder, Func<T, TResult> callback) =>
        Held.Add(holder.act, callback);

    public static SafeFunc<T, TResult> operator -(SafeFunc<T, TResult> holder, Func<T, TResult> callback) =>
        Held.Remove(holder.act, callback);

    public readonly TResult? SafeInvoke(T param) => EventsExtension.SafeInvoke(act, param);

    /// <summary>
    /// Call this on the variable that holds the list. On a copy, or through a readonly field, only
    /// the copy would be cleared.
    /// </summary>
    public void Dispose() => Held.Forget(ref act);
}

/// <inheritdoc cref="SafeFunc{T,TResult}"/>
public struct SafeFunc<T1, T2, TResult>(Func<T1, T2, TResult>? act) : IDisposable
{
    private Func<T1, T2, TResult>? act = act;

    public readonly bool IsNull => act == null;

    public static implicit operator SafeFunc<T1, T2, TResult>(Func<T1, T2, TResult>? callback) => new(callback);

    public static implicit operator Func<T1, T2, TResult>?(SafeFunc<T1, T2, TResult> holder) => holder.act;

    public static SafeFunc<T1, T2, TResult> operator +(SafeFunc<T1, T2, TResult> holder, Func<T1, T2, TResult> callback) =>
        Held.Add(holder.act, callback);

    /// <summary>
    /// Removing a callback that is not in the list leaves the list as it is, but HandlerCount still
    /// goes down.
    /// </summary>
    public static SafeFunc<T1, T2, TResult> operator -(SafeFunc<T1, T2, TResult> holder, Func<T1, T2, TResult> callback) =>
        Held.Remove(holder.act, callback);

    public readonly TResult? SafeInvoke(T1 param, T2 param2) => EventsExtension.SafeInvoke(act, param, param2);

    public void Dispose() => Held.Forget(ref act);
}

/// <inheritdoc cref="SafeFunc{T,TResult}"/>
public struct SafeFunc<T1, T2, T3, TResult>(Func<T1, T2, T3, TResult>? act) : IDisposable
{
    private Func<T1, T2, T3, TResult>? act = act;

    public readonly bool IsNull => act == null;

    public static implicit operator SafeFunc<T1, T2, T3, TResult>(Func<T1, T2, T3, TResult>? callback) => new(callback);

    /// <summary>
    /// Hands out the bare delegate, or null for an empty list, so a caller that invokes it directly
    /// must check for null.
    /// </summary>
    public static implicit operator Func<T1, T2, T3, TResult>?(SafeFunc<T1, T2, T3, TResult> holder) => holder.act;

    public static SafeFunc<T1, T2, T3, TResult> operator +(SafeFunc<T1, T2, T3, TResult> holder, Func<T1, T2, T3, TResult> callback) =>
        Held.Add(holder.act, callback);

    /// <summary>
    /// If the last callback is removed, the one before it gives the result from then on.
    /// </summary>
    public static SafeFunc<T1, T2, T3, TResult> operator -(SafeFunc<T1, T2, T3, TResult> holder, Func<T1, T2, T3, TResult> callback) =>
        Held.Remove(holder.act, callback);

    public readonly TResult? SafeInvoke(T1 param, T2 param2, T3 param3) => EventsExtension.SafeInvoke(act, param, param2, param3);

    public void Dispose() => Held.Forget(ref act);
}
