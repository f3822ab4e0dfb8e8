using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Cinderhold.Interpreter;

/// <summary>
/// What scripts may reach: only what is allowed here and not denied. A new domain allows a safe part of the class library.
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

    /// <summary>Allows every public type of these assemblies.</summary>
    public ScriptBindings Allow(params Assembly[] assemblies)
    {
        foreach (var assembly in assemblies) Allow(assembly.GetExportedTypes());
        return this;
    }

    /// <summary>Allows these types with all their public members. A generic type stands for all its instances.</summary>
    public ScriptBindings Allow(params Type[] types)
    {
        foreach (var type in types)
        {
            _types[ClassLibrary.NameOf(type)] = type;
            _onlyMembers.Remove(type);
        }
        return this;
    }

    /// <summary>Allows only these members of a type, by name; ".ctor" is a constructor, "get_X" and "set_X" are a property's halves.</summary>
    public ScriptBindings Allow(Type type, string member, params string[] more)
    {
        if (_types.TryAdd(ClassLibrary.NameOf(type), type)) _onlyMembers[type] = [];
        if (_onlyMembers.TryGetValue(type, out var only)) only.UnionWith([member, .. more]);
        return this;
    }

    /// <summary>Denies these types and all that lies within them, whatever allows them.</summary>
    public ScriptBindings Deny(params Type[] types)
    {
        _deniedTypes.UnionWith(types);
        return this;
    }

    /// <summary>Denies these members of a type, whatever allows them.</summary>
    public ScriptBindings Deny(Type type, string member, params string[] more)
    {
        if (!_deniedMembers.TryGetValue(type, out var denied)) _deniedMembers[type] = denied = [];
        denied.UnionWith([member, .. more]);
        return this;
    }

    /// <summary>Denies these methods and constructors, and leaves others of the same name.</summary>
    public ScriptBindings Deny(params MethodBase[] methods)
    {
        foreach (var method in methods) Deny(method.DeclaringType!, SignatureText.Of(method));
        return this;
    }

    /// <summary>The type that scripts know by this name, "Outer+Inner" for a nested one; null if it is not theirs to use.</summary>
    internal Type? Find(string name)
    {
        if (!_types.TryGetValue(name, out var type)) return null;
        for (var outer = type; outer != null; outer = outer.DeclaringType)
        {
            if (_deniedTypes.Contains(outer)) return null;
        }
        return type;
    }

    /// <summary>All types that scripts can name.</summary>
    public IEnumerable<Type> Types => _types.Keys.Select(Find).OfType<Type>();

    /// <summary>The methods, constructors and fields that scripts can reach through a type, the inherited ones too.</summary>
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
    /// Types of these assemblies that allowed members take or give, and that scripts cannot name: such members cannot be
    /// called. To be asked by a test.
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

    /// <summary>True if scripts can name a type and no member of it is kept from them.</summary>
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

    /// <summary>By name alone, or by the text of the whole signature.</summary>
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
