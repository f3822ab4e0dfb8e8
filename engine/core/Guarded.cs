using System;

namespace Cinderhold.Engine;

/// <summary>
/// Calls listeners one by one without allocating. An exception in one is logged and does not keep the others from being called.
/// </summary>
internal static class Guarded
{
    public static void Call(Action? listeners) => Call(listeners, 0, static (listener, _) => listener());

    public static void Call<T>(Action<T>? listeners, T argument, object? about = null) =>
        Call(listeners, argument, static (listener, argument) => listener(argument), about);

    /// <param name="failed">Receives the exceptions; without it they are logged.</param>
    public static void Call<TListener, T>(TListener? listeners, T arguments, Action<TListener, T> call, object? about = null, Action<Exception>? failed = null)
        where TListener : Delegate
    {
        // Enumerates the listeners of this moment, since a listener may add or remove others.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, arguments);
            }
            catch (Exception exception)
            {
                if (failed != null) failed(exception);
                else Log.Exception(exception, about);
            }
        }
    }
}
