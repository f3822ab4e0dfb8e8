using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>A type that scripts can use: a script type or a native one.</summary>
public sealed partial class ScriptType
{
    private readonly ConcurrentDictionary<ScriptMethod, ScriptMethod?> _targets = new();
    private ScriptMethod[]? _methods;

    public ScriptDomain Domain { get; }

    public string Name => Module == null ? Clr.Name : Module.NameOf(Handle);

    /// <summary>The name with its namespace. Nested types are separated by "/".</summary>
    public string FullName { get; }

    public ScriptType? BaseType => Base;

    /// <summary>The nearest native base class of a script class.</summary>
    public Type? NativeBaseType => NativeBase?.Clr;

    /// <summary>The native interfaces that a script class implements, in the order of their declaration.</summary>
    public IReadOnlyList<Type> NativeInterfaces => AllInterfaces.Where(i => i.Module == null).Select(i => i.Clr).ToArray();

    /// <summary>The type that represents this one in native code, for example as the element type of collections.</summary>
    public Type NativeType => Clr;

    /// <summary>The type arguments of a generic type, or the element type of an array.</summary>
    public IReadOnlyList<ScriptType> GenericArguments => IsArray ? [Element!] : Arguments;

    /// <summary>The fields that the type declares itself, except for constants.</summary>
    public IReadOnlyList<ScriptField> DeclaredFields => Array.FindAll(Fields, f => !f.IsConstant);

    /// <summary>The properties that the type declares itself.</summary>
    public IReadOnlyList<ScriptProperty> DeclaredProperties =>
        Module == null ? [] : Module.PropertiesOf(Handle).Select(GetProperty).OfType<ScriptProperty>().ToArray();

    /// <summary>The result of <c>typeof</c> in a script.</summary>
    public Type ReflectionType => IsScriptClass || IsOwnInterface ? Storage : Clr;

    /// <summary>Whether this is a script type, or a native type with a script type as an argument or element.</summary>
    public bool IsOfScripts { get; }

    /// <summary>
    /// Finds the first method with this name and number of parameters in this class or its script base classes. Generic methods do not
    /// count, since the caller has no type arguments for them.
    /// </summary>
    public ScriptMethod? GetMethod(string name, int parameterCount) =>
        FindMethod(m => m.Name == name && m.ParameterCount == parameterCount && m.GenericCount == 0);

    /// <summary>Finds the first method with this name that the class declares itself.</summary>
    public ScriptMethod? GetMethod(string name) => Array.Find(Methods, m => m.Name == name);

    /// <summary>Finds the method with exactly these types in this class or its script base classes.</summary>
    public ScriptMethod? GetMethod(string name, Type[] parameters, Type result) =>
        FindMethod(m => m.Name == name && m.Result.Clr == result && m.Parameters.Select(p => p.Clr).SequenceEqual(parameters));

    /// <summary>Finds the script method that overrides a virtual native method; null if there is none.</summary>
    public ScriptMethod? GetOverride(MethodInfo nativeMethod)
    {
        var parameters = nativeMethod.GetParameters().Select(p => p.ParameterType).ToArray();
        return FindMethod(m => m.IsVirtual && m.Name == nativeMethod.Name && m.Parameters.Select(p => p.Clr).SequenceEqual(parameters));
    }

    /// <summary>Finds a field that the class declares itself, to read or write it by name.</summary>
    public ScriptField? GetField(string name) => Array.Find(Fields, f => f.Name == name);

    /// <summary>Finds a property that the class declares itself.</summary>
    public ScriptProperty? GetProperty(string name)
    {
        var getter = GetMethod("get_" + name);
        var setter = GetMethod("set_" + name);
        return getter == null && setter == null ? null : new ScriptProperty(name, getter, setter);
    }

    /// <summary>Creates an instance and runs its constructor.</summary>
    public ScriptObject CreateInstance(params object?[] args) => Construct(NewObject(), args);

    /// <summary>
    /// Makes an instance whose adaptor instance exists already, as when the engine created a component.
    /// <paramref name="bind"/> connects the two before the constructor runs.
    /// </summary>
    public ScriptObject CreateInstance(object nativeInstance, Action<ScriptObject> bind, params object?[] args)
    {
        var instance = NewObject(nativeInstance);
        bind(instance);
        return Construct(instance, args);
    }

    /// <summary>Completes an instance that native code has created, and runs its constructor.</summary>
    internal void ConstructNative(ScriptObject instance)
    {
        if (_prototype == null) MakePrototype(); // this also finds the adaptor
        instance.SetType(this);
        Construct(instance, []);
    }

    public override string ToString() => FullName;

    private ScriptObject Construct(ScriptObject instance, object?[] args)
    {
        var constructor = Array.Find(Methods, m => m.Name == ".ctor" && m.ParameterCount == args.Length)
            ?? throw new MissingMethodException(FullName, $".ctor with {args.Length} parameters");
        Domain.Invoke(constructor, instance, args);
        return instance;
    }

    private ScriptMethod? FindMethod(Predicate<ScriptMethod> fits)
    {
        for (var type = this; type?.Module != null; type = type.Base)
        {
            if (Array.Find(type.Methods, fits) is { } method) return method;
        }
        return null;
    }
}
