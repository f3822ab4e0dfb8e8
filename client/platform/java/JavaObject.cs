using System;
using System.Linq;
using System.Reflection;

namespace Cinderhold;

/// <summary>
/// An object or class of the phone's Java side, as the game calls it: methods and fields by name, arguments boxed. The
/// game believes that it runs on a phone; on a desktop the classes in platform/desktop/ answer, each method under its
/// Java name.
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

    private object? Invoke(string method, object?[] arguments)
    {
        var found = GetType().GetMethods(Members).FirstOrDefault(m => m.Name == method && m.GetParameters().Length == arguments.Length)
            ?? throw new JavaException($"{GetType().Name} has no method {method} with {arguments.Length} arguments");
        return found.Invoke(this, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}

/// <summary>A call to the Java side that it does not know.</summary>
public sealed class JavaException(string message) : Exception(message);
