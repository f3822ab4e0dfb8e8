/*
 * Wraps a delegate in a struct, so that += and -= keep its callbacks free of duplicates. The
 * operators pass the delegate to Held, and the one that comes back is converted implicitly to a
 * new struct, which the caller has to assign. The three structs differ only in the number of
 * parameters, so a change to one usually belongs in the others too.
 */
using System;

namespace EventUtils;

/// <summary>A list of callbacks without duplicates, which are called in the order in which they were added.</summary>
public struct SafeAction(Action? act) : IDisposable
{
    /// <summary>
    /// Null is the empty list, which a default struct has as well.
    /// </summary>
    private Action? act = act;

    public readonly bool IsNull => act == null;

    public static implicit operator SafeAction(Action? callback) => new(callback);

    public static implicit operator Action?(SafeAction holder) => holder.act;

    /// <summary>
    /// Adding A to the list A, B gives B, A: the old entry is removed before the new one is
    /// appended.
    /// </summary>
    public static SafeAction operator +(SafeAction holder, Action callback) =>
        Held.Add(holder.act, callback);

    /// <summary>
    /// Delegates are compared by target and method, so a new delegate for the same method of the
    /// same object also matches.
    /// </summary>
    public static SafeAction operator -(SafeAction holder, Action callback) =>
        Held.Remove(holder.act, callback);

    public readonly void SafeInvoke() => EventsExtension.SafeInvoke(act);

    /// <summary>
    /// Not readonly, since it sets the field to null. A second call then finds nothing to count or
    /// clear.
    /// </summary>
    public void Dispose() => Held.Forget(ref act);
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T>(Action<T>? act) : IDisposable
{
    private Action<T>? act = act;

    public readonly bool IsNull => act == null;

    public static implicit operator SafeAction<T>(Action<T>? callback) => new(callback);

    /// <summary>
    /// Delegates are immutable, so the returned one does not see later additions or removals.
    /// </summary>
    public static implicit operator Action<T>?(SafeAction<T> holder) => holder.act;

    public static SafeAction<T> operator +(SafeAction<T> holder, Action<T> callback) =>
        Held.Add(holder.act, callback);

    /// <summary>
    /// When the last callback goes, Delegate.Remove returns null, and IsNull becomes true.
    /// </summary>
    public static SafeAction<T> operator -(SafeAction<T> holder, Action<T> callback) =>
        Held.Remove(holder.act, callback);

    public readonly void SafeInvoke(T param) => EventsExtension.SafeInvoke(act, param);

    public void Dispose() => Held.Forget(ref act);
}

/// <inheritdoc cref="SafeAction"/>
public struct SafeAction<T1, T2>(Action<T1, T2>? act) : IDisposable
{
    private Action<T1, T2>? act = act;

    public readonly bool IsNull => act == null;

    /// <summary>
    /// Assigning a plain delegate replaces the whole list and bypasses Held, so HandlerCount does
    /// not change.
    /// </summary>
    public static implicit operator SafeAction<T1, T2>(Action<T1, T2>? callback) => new(callback);

    public static implicit operator Action<T1, T2>?(SafeAction<T1, T2> holder) => holder.act;

    public static SafeAction<T1, T2> operator +(SafeAction<T1, T2> holder, Action<T1, T2> callback) =>
        Held.Add(holder.act, callback);

    public static SafeAction<T1, T2> operator -(SafeAction<T1, T2> holder, Action<T1, T2> callback) =>
        Held.Remove(holder.act, callback);

    public readonly void SafeInvoke(T1 param, T2 param2) => EventsExtension.SafeInvoke(act, param, param2);

    public void Dispose() => Held.Forget(ref act);
}
