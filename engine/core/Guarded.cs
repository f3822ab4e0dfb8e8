using System;

namespace Cinderhold.Engine;

/// <summary>Calls listeners one by one, without garbage. An exception in one is logged and ends that call only.</summary>
internal static class Guarded
{
    public static void Call(Action? listeners) => Call(listeners, 0, static (listener, _) => listener());

    public static void Call<T>(Action<T>? listeners, T argument, object? about = null) =>
        Call(listeners, argument, static (listener, argument) => listener(argument), about);

    /// <param name="failed">Takes exceptions in place of the log.</param>
    public static void Call<TListener, T>(TListener? listeners, T arguments, Action<TListener, T> call, object? about = null, Action<Exception>? failed = null)
        where TListener : Delegate
    {
        // The list as it is now: listeners may come and go meanwhile.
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
