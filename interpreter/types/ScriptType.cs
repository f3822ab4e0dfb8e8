using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>A type as scripts see it: one of their own, or a native one.</summary>
public sealed partial class ScriptType
{
    private readonly ConcurrentDictionary<ScriptMethod, ScriptMethod?> _targets = new();
    private ScriptMethod[]? _methods;

    public ScriptDomain Domain { get; }

    public string Name => Module == null ? Clr.Name : Module.NameOf(Handle);

    /// <summary>With its namespace; nested types are joined by "/".</summary>
    public string FullName { get; }

    public ScriptType? BaseType => Base;

    /// <summary>The nearest native class that a script class derives from.</summary>
    public Type? NativeBaseType => NativeBase?.Clr;

    /// <summary>The native interfaces that a script class implements, in the order it names them.</summary>
    public IReadOnlyList<Type> NativeInterfaces => AllInterfaces.Where(i => i.Module == null).Select(i => i.Clr).ToArray();

    /// <summary>The type that native code sees in its place: what native collections of it hold.</summary>
    public Type NativeType => Clr;

    /// <summary>What a generic type is made for; the element of an array.</summary>
    public IReadOnlyList<ScriptType> GenericArguments => IsArray ? [Element!] : Arguments;

    /// <summary>The fields that the type itself declares, constants excepted.</summary>
    public IReadOnlyList<ScriptField> DeclaredFields => Array.FindAll(Fields, f => !f.IsConstant);

    /// <summary>The properties that the type itself declares.</summary>
    public IReadOnlyList<ScriptProperty> DeclaredProperties =>
        Module == null ? [] : Module.PropertiesOf(Handle).Select(GetProperty).OfType<ScriptProperty>().ToArray();

    /// <summary>What <c>typeof</c> gives scripts for this type.</summary>
    public Type ReflectionType => IsScriptClass ? Storage : Clr;

    /// <summary>One of the scripts' own, or a native one made for such a type.</summary>
    public bool IsOfScripts { get; }

    /// <summary>The first method of this name and number of parameters, here or in a script base class; never a native one.</summary>
    public ScriptMethod? GetMethod(string name, int parameterCount) =>
        FindMethod(m => m.Name == name && m.ParameterCount == parameterCount);

    /// <summary>The first method of this name that the class itself declares.</summary>
    public ScriptMethod? GetMethod(string name) => Array.Find(Methods, m => m.Name == name);

    /// <summary>The method with exactly these types, here or in a script base class.</summary>
    public ScriptMethod? GetMethod(string name, Type[] parameters, Type result) =>
        FindMethod(m => m.Name == name && m.Result.Clr == result && m.Parameters.Select(p => p.Clr).SequenceEqual(parameters));

    /// <summary>What a script class runs for a virtual native method; null where it leaves it to the native body.</summary>
    public ScriptMethod? GetOverride(MethodInfo nativeMethod)
    {
        var parameters = nativeMethod.GetParameters().Select(p => p.ParameterType).ToArray();
        return FindMethod(m => m.IsVirtual && m.Name == nativeMethod.Name && m.Parameters.Select(p => p.Clr).SequenceEqual(parameters));
    }

    /// <summary>A field the class itself declares, for reading and writing by name.</summary>
    public ScriptField? GetField(string name) => Array.Find(Fields, f => f.Name == name);

    /// <summary>A property the class itself declares.</summary>
    public ScriptProperty? GetProperty(string name)
    {
        var getter = GetMethod("get_" + name);
        var setter = GetMethod("set_" + name);
        return getter == null && setter == null ? null : new ScriptProperty(name, getter, setter);
    }

    /// <summary>Makes an instance and runs its constructor.</summary>
    public ScriptObject CreateInstance(params object?[] args) => Construct(NewObject(), args);

    /// <summary>
    /// Makes an instance whose native half is there already, as when the engine created a component.
    /// <paramref name="bind"/> ties the half to it before the constructor runs.
    /// </summary>
    public ScriptObject CreateInstance(object nativeInstance, Action<ScriptObject> bind, params object?[] args)
    {
        var instance = NewObject(nativeInstance);
        bind(instance);
        return Construct(instance, args);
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
