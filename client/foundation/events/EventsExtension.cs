/*
 * Lets callers raise a delegate without checking for subscribers, since an extension method can be
 * called on a null receiver. Only null is handled: an exception from a subscriber reaches the
 * caller and keeps later subscribers from running.
 */
using System;

namespace EventUtils;

/// <summary>
/// Within this namespace this type takes precedence over System.Action with five parameters. The
/// two are distinct types without an implicit conversion, so the five-parameter SafeInvoke accepts
/// only this one.
/// </summary>
public delegate void Action<T1, T2, T3, T4, T5>(T1 param, T2 param2, T3 param3, T4 param4, T5 param5);

public delegate void Action<T1, T2, T3, T4, T5, T6>(T1 param, T2 param2, T3 param3, T4 param4, T5 param5, T6 param6);

/// <summary>Calls a callback if it is not null. A missing function returns the default value.</summary>
public static class EventsExtension
{
    public static void SafeInvoke(this Action? evt) => evt?.Invoke();

    public static void SafeInvoke<T>(this Action<T>? evt, T param) => evt?.Invoke(param);

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? evt, T1 param, T2 param2) => evt?.Invoke(param, param2);

    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? evt, T1 param, T2 param2, T3 param3) =>
        evt?.Invoke(param, param2, param3);

    public static void SafeInvoke<T1, T2, T3, T4>(this Action<T1, T2, T3, T4>? evt, T1 param, T2 param2, T3 param3, T4 param4) =>
        evt?.Invoke(param, param2, param3, param4);

    public static void SafeInvoke<T1, T2, T3, T4, T5>(this Action<T1, T2, T3, T4, T5>? evt, T1 param, T2 param2, T3 param3, T4 param4, T5 param5) =>
        evt?.Invoke(param, param2, param3, param4, param5);

    /// <summary>
    /// With several subscribers, all run but only the last one's result is returned. A missing
    /// function gives 0 for int or null for a class, which callers cannot distinguish from a real
    /// result of that value.
    /// </summary>
    public static TResult? SafeInvoke<TResult>(this Func<TResult>? evt) => evt == null ? default : evt();

    public static TResult? SafeInvoke<T, TResult>(this Func<T, TResult>? evt, T param) => evt == null ? default : evt(param);

    public static TResult? SafeInvoke<T1, T2, TResult>(this Func<T1, T2, TResult>? evt, T1 param, T2 param2) =>
        evt == null ? default : evt(param, param2);

    public static TResult? SafeInvoke<T1, T2, T3, TResult>(this Func<T1, T2, T3, TResult>? evt, T1 param, T2 param2, T3 param3) =>
        evt == null ? default : evt(param, param2, param3);

    public static TResult? SafeInvoke<T1, T2, T3, T4, TResult>(this Func<T1, T2, T3, T4, TResult>? evt, T1 param, T2 param2, T3 param3, T4 param4) =>
        evt == null ? default : evt(param, param2, param3, param4);
}
