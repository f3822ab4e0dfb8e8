using System;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// An object or class of the phone's Java side. Methods and fields are accessed by name, with boxed arguments. On a desktop the
/// classes in platform/desktop/ replace those of the phone, with methods of the same names.
/// </summary>
public abstract class JavaObject : IDisposable
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public;

    public void Call(string method, params object?[] arguments) => Invoke(method, arguments);

    public T Call<T>(string method, params object?[] arguments) => (T)Invoke(method, arguments)!;

    public T Get<T>(string field)
    {
        var property = GetType().GetProperty(field, Members) ?? throw new JavaException($"{GetType().Name} has no field {field}");
        return (T)property.GetValue(this)!;
    }

    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>Sends an answer to the game as a phone would: never within the call that asked for it, but on a later frame.</summary>
    // A timer that starts early in a frame is due in the same frame, so a second one follows it.
    protected static void AnswerLater(Action answer, float delay = 0) => Timers.Start(() => Timers.Start(answer), delay);

    private object? Invoke(string method, object?[] arguments)
    {
        var found = GetType().GetMethods(Members).FirstOrDefault(m => m.Name == method && m.GetParameters().Length == arguments.Length)
            ?? throw new JavaException($"{GetType().Name} has no method {method} with {arguments.Length} arguments");
        return found.Invoke(this, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}

/// <summary>Thrown when the game calls a method that the Java side does not have.</summary>
public sealed class JavaException(string message) : Exception(message);
