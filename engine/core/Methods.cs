using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>Finds methods by name, for templates, timelines and messages between objects.</summary>
public static class Methods
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<(Type, string, int), MethodInfo?> _known = new();

    /// <summary>Finds a method, whatever its access; one of the type itself comes before those of its base types.</summary>
    public static MethodInfo? Find(Type type, string name, Type[] arguments)
    {
        for (var owner = type; owner != null && owner != typeof(object); owner = owner.BaseType)
            if (owner.GetMethod(name, Own, arguments) is { IsAbstract: false } method && method.ReturnType == typeof(void)) return method;
        return null;
    }

    /// <summary>Calls a method by name, with the argument if it takes one. False when there is no such method.</summary>
    public static bool Call(object target, string name, object? argument = null)
    {
        var method = Known(target.GetType(), name, 1);
        if (method == null || !Takes(method, argument)) method = Known(target.GetType(), name, 0);
        if (method == null) return false;
        method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, method.GetParameters().Length == 0 ? null : [argument], null);
        return true;
    }

    /// <summary>As <see cref="Call"/>, for a call that a template, a clip or a timeline asks for.</summary>
    public static bool CallWired(Component target, string name, object? argument) =>
        !target.GetType().IsDefined(typeof(NotWiredAttribute), inherit: true) && Call(target, name, argument);

    /// <summary>Finds the type of a method's single argument, or null when it takes none. False when there is no such method.</summary>
    public static bool TryGetArgument(Type type, string name, out Type? argument)
    {
        argument = Known(type, name, 1)?.GetParameters()[0].ParameterType;
        return argument != null || Known(type, name, 0) != null;
    }

    /// <summary>All methods of this name, including private ones of base types; those of the type itself come first.</summary>
    internal static IEnumerable<MethodInfo> Named(Type type, string name)
    {
        for (var owner = type; owner != null && owner != typeof(object); owner = owner.BaseType)
            foreach (var method in owner.GetMethods(Own))
                if (method.Name == name) yield return method;
    }

    private static bool Takes(MethodInfo method, object? argument)
    {
        var type = method.GetParameters()[0].ParameterType;
        return argument == null ? !type.IsValueType : type.IsInstanceOfType(argument);
    }

    private static MethodInfo? Known(Type type, string name, int arguments) =>
        _known.GetOrAdd((type, name, arguments), static key => Named(key.Item1, key.Item2).FirstOrDefault(m => m.GetParameters().Length == key.Item3));
}
