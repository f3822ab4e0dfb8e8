using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>
/// The native types and members that scripts may use: all that are allowed and not denied. A new domain allows a safe part of the
/// class library.
/// </summary>
/// <example>
/// <code>
/// domain.Bindings
///     .Allow(typeof(SceneObject).Assembly, typeof(AppLaunch).Assembly)
///     .Deny(typeof(FileManager), typeof(Settings))
///     .Deny(typeof(PlatformManager), "Run");
/// </code>
/// </example>
public sealed class ScriptBindings
{
    private readonly Dictionary<string, Type> _types = [];
    private readonly Dictionary<Type, HashSet<string>> _onlyMembers = [];
    private readonly Dictionary<Type, HashSet<string>> _deniedMembers = [];
    private readonly HashSet<Type> _deniedTypes = [];

    internal ScriptBindings() => ClassLibrary.AllowIn(this);

    /// <summary>Allows all public types of these assemblies.</summary>
    public ScriptBindings Allow(params Assembly[] assemblies)
    {
        foreach (var assembly in assemblies) Allow(assembly.GetExportedTypes());
        return this;
    }

    /// <summary>Allows all public members of these types. A generic type definition stands for all its instances.</summary>
    public ScriptBindings Allow(params Type[] types)
    {
        foreach (var type in types)
        {
            _types[ClassLibrary.NameOf(type)] = type;
            _onlyMembers.Remove(type);
        }
        return this;
    }

    /// <summary>
    /// Allows only the named members of a type. ".ctor" stands for the constructors, "get_X" and "set_X" for the accessors of a
    /// property.
    /// </summary>
    public ScriptBindings Allow(Type type, string member, params string[] more)
    {
        if (_types.TryAdd(ClassLibrary.NameOf(type), type)) _onlyMembers[type] = [];
        if (_onlyMembers.TryGetValue(type, out var only)) only.UnionWith([member, .. more]);
        return this;
    }

    /// <summary>Denies these types and their nested types, even if other calls allow them.</summary>
    public ScriptBindings Deny(params Type[] types)
    {
        _deniedTypes.UnionWith(types);
        return this;
    }

    /// <summary>Denies the named members of a type, even if other calls allow them.</summary>
    public ScriptBindings Deny(Type type, string member, params string[] more)
    {
        if (!_deniedMembers.TryGetValue(type, out var denied)) _deniedMembers[type] = denied = [];
        denied.UnionWith([member, .. more]);
        return this;
    }

    /// <summary>Denies single methods and constructors; overloads with the same name are not affected.</summary>
    public ScriptBindings Deny(params MethodBase[] methods)
    {
        foreach (var method in methods) Deny(method.DeclaringType!, SignatureText.Of(method));
        return this;
    }

    /// <summary>Finds a type by its full name ("Outer+Inner" for a nested type); null if scripts may not use it.</summary>
    internal Type? Find(string name)
    {
        if (!_types.TryGetValue(name, out var type)) return null;
        for (var outer = type; outer != null; outer = outer.DeclaringType)
        {
            if (_deniedTypes.Contains(outer)) return null;
        }
        return type;
    }

    /// <summary>All types that scripts may use.</summary>
    public IEnumerable<Type> Types => _types.Keys.Select(Find).OfType<Type>();

    /// <summary>Returns the methods, constructors and fields of a type that scripts may use, including inherited ones.</summary>
    public IEnumerable<MemberInfo> MembersOf(Type type)
    {
        const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static
            | BindingFlags.FlattenHierarchy;
        return type.GetMembers(All).Where(member => Allows(type, member.Name) && member switch
        {
            MethodBase method => NativeMembers.IsOpen(method) && !IsDenied(type, SignatureText.Of(method)),
            FieldInfo field => (field.IsPublic || field.IsFamily || field.IsFamilyOrAssembly) && Allows(field.DeclaringType!, field.Name),
            _ => false,
        });
    }

    /// <summary>
    /// Finds types of these assemblies that occur in the signatures of allowed members but are not allowed themselves, so that
    /// scripts cannot call these members. Used by tests.
    /// </summary>
    public IEnumerable<Type> FindUnnamed(params Assembly[] assemblies)
    {
        var known = _types.Values.Where(type => !_deniedTypes.Contains(type)).ToHashSet();
        var signatures =
            from type in known
            where assemblies.Contains(type.Assembly)
            from member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly)
            where Allows(type, member.Name)
            from part in member switch
            {
                MethodInfo method => method.GetParameters().Select(p => p.ParameterType).Append(method.ReturnType),
                ConstructorInfo constructor => constructor.GetParameters().Select(p => p.ParameterType),
                FieldInfo field => [field.FieldType],
                _ => Type.EmptyTypes,
            }
            from name in NamesIn(part)
            select name;
        return signatures.Distinct().Where(type => assemblies.Contains(type.Assembly) && !type.IsGenericParameter && !known.Contains(type));

        static IEnumerable<Type> NamesIn(Type type) =>
            type.HasElementType ? NamesIn(type.GetElementType()!)
            : type.IsConstructedGenericType ? type.GetGenericArguments().SelectMany(NamesIn).Append(type.GetGenericTypeDefinition())
            : [type];
    }

    /// <summary>Whether scripts may use a type with all its public members.</summary>
    public bool AllowsWhole(Type type)
    {
        if (type.IsConstructedGenericType) type = type.GetGenericTypeDefinition();
        return Find(ClassLibrary.NameOf(type)) == type && !_onlyMembers.ContainsKey(type)
            && !_deniedMembers.Keys.Any(denying => denying.IsAssignableFrom(type));
    }

    public bool Allows(Type type, string member)
    {
        if (type.IsConstructedGenericType) type = type.GetGenericTypeDefinition();
        return (!_onlyMembers.TryGetValue(type, out var only) || only.Contains(member)) && !IsDenied(type, member);
    }

    /// <summary>Whether a member is denied. The text is its name or its full signature.</summary>
    internal bool IsDenied(Type type, string member)
    {
        for (var t = type; t != null; t = t.BaseType)
        {
            var definition = t.IsConstructedGenericType ? t.GetGenericTypeDefinition() : t;
            if (_deniedMembers.TryGetValue(definition, out var denied) && denied.Contains(member)
                && (t == type || !member.StartsWith(".ctor", StringComparison.Ordinal))) return true;
        }
        return false;
    }
}
