using System;
using System.Collections.Generic;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>A type as scripts see it: one of their own, or a native one.</summary>
public sealed partial class ScriptType
{
    public ScriptDomain Domain => throw new NotImplementedException();

    public string Name => throw new NotImplementedException();

    /// <summary>With its namespace; nested types are joined by "/".</summary>
    public string FullName => throw new NotImplementedException();

    public ScriptType? BaseType => throw new NotImplementedException();

    /// <summary>The nearest native class that a script class derives from.</summary>
    public Type? NativeBaseType => throw new NotImplementedException();

    /// <summary>The native interfaces that a script class implements, in the order it names them.</summary>
    public IReadOnlyList<Type> NativeInterfaces => throw new NotImplementedException();

    /// <summary>What <c>typeof</c> gives scripts for this type.</summary>
    public Type ReflectionType => throw new NotImplementedException();

    /// <summary>The first method of this name and number of parameters, here or in a script base class; never a native one.</summary>
    public ScriptMethod? GetMethod(string name, int parameterCount) => throw new NotImplementedException();

    /// <summary>The first method of this name that the class itself declares.</summary>
    public ScriptMethod? GetMethod(string name) => throw new NotImplementedException();

    /// <summary>The method with exactly these types, here or in a script base class.</summary>
    public ScriptMethod? GetMethod(string name, Type[] parameters, Type result) => throw new NotImplementedException();

    /// <summary>What a script class runs for a virtual native method; null where it leaves it to the native body.</summary>
    public ScriptMethod? GetOverride(MethodInfo nativeMethod) => throw new NotImplementedException();

    /// <summary>A field the class itself declares, for reading and writing by name.</summary>
    public ScriptField? GetField(string name) => throw new NotImplementedException();

    public ScriptProperty? GetProperty(string name) => throw new NotImplementedException();

    /// <summary>Makes an instance and runs its constructor.</summary>
    public ScriptObject CreateInstance(params object?[] args) => throw new NotImplementedException();

    /// <summary>
    /// Makes an instance whose native half is there already, as when the engine created a component. The caller binds
    /// the half to it in <paramref name="bind"/>, which runs before the constructor.
    /// </summary>
    public ScriptObject CreateInstance(object nativeInstance, Action<ScriptObject> bind, params object?[] args) => throw new NotImplementedException();
}
