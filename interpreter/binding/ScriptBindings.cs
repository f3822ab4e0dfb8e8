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
    /// <exception cref="InvalidOperationException">A type is limited to a list of members.</exception>
    public ScriptBindings Allow(params Type[] types)
    {
        foreach (var type in types)
        {
            if (_onlyMembers.ContainsKey(type)) throw new InvalidOperationException($"only some members of {type} are allowed already");
            _types[ClassLibrary.NameOf(type)] = type;
        }
        return this;
    }

    /// <summary>
    /// Allows only the named members of a type. ".ctor" stands for the constructors, "get_X" and "set_X" for the accessors of a
    /// property. Derived types inherit none but these.
    /// </summary>
    /// <exception cref="InvalidOperationException">The type is allowed with all its members, so a list would not limit it.</exception>
    public ScriptBindings Allow(Type type, string member, params string[] more)
    {
        if (_types.TryAdd(ClassLibrary.NameOf(type), type)) _onlyMembers[type] = [];
        if (!_onlyMembers.TryGetValue(type, out var only))
            throw new InvalidOperationException($"all members of {type} are allowed already");
        only.UnionWith([member, .. more]);
        return this;
    }

    /// <summary>Denies these types and their nested types, even if other calls allow them.</summary>
    public ScriptBindings Deny(params Type[] types)
    {
        _deniedTypes.UnionWith(types);
        return this;
    }

    /// <summary>Denies the named members of a type and of all types derived from it, even if other calls allow them.</summary>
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
    public IEnumerable<MemberInfo> MembersOf(Type type) =>
        type.GetMembers(NativeMembers.All)
            .Concat(StandIns.MethodsFor(type)?.GetMethods(NativeMembers.All | BindingFlags.DeclaredOnly) ?? [])
            .Where(member => Allows(type, member) && !UnnamedIn(member).Any());

    /// <summary>
    /// Finds types of these assemblies that occur in the signatures of allowed members but are not allowed themselves, so that
    /// scripts cannot call these members. Used by tests.
    /// </summary>
    public IEnumerable<Type> FindUnnamed(params Assembly[] assemblies)
    {
        var unnamed =
            from type in Types
            where assemblies.Contains(type.Assembly)
            from member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly)
            where Allows(type, member)
            from part in UnnamedIn(member)
            select part;
        return unnamed.Distinct().Where(type => assemblies.Contains(type.Assembly));
    }

    /// <summary>Whether scripts may use all types in the signature of a member, as its generic definition declares it.</summary>
    internal bool Names(MemberInfo member) => !UnnamedIn(member).Any();

    /// <summary>
    /// Returns the types in the signature of a member that scripts may not use. If there are any, scripts cannot use the member either.
    /// </summary>
    private IEnumerable<Type> UnnamedIn(MemberInfo member)
    {
        return (member switch
        {
            MethodInfo method => method.GetParameters().Select(p => p.ParameterType).Append(method.ReturnType),
            ConstructorInfo constructor => constructor.GetParameters().Select(p => p.ParameterType),
            FieldInfo field => [field.FieldType],
            _ => Type.EmptyTypes,
        }).SelectMany(Unnamed);

        IEnumerable<Type> Unnamed(Type type)
        {
            if (type.HasElementType) return Unnamed(type.GetElementType()!);
            if (type.IsGenericParameter || type == typeof(VariableReference)) return [];
            var arguments = type.GetGenericArguments().SelectMany(Unnamed);
            return Find(ClassLibrary.NameOf(DefinitionOf(type))) == null ? arguments.Prepend(type) : arguments;
        }
    }

    /// <summary>Whether scripts may use a type with all its public members.</summary>
    public bool AllowsWhole(Type type)
    {
        type = DefinitionOf(type);
        return Find(ClassLibrary.NameOf(type)) == type
            && !_onlyMembers.Keys.Concat(_deniedMembers.Keys).Any(limited => limited.IsAssignableFrom(type));
    }

    /// <summary>Whether scripts may create objects of a type.</summary>
    public bool AllowsNew(Type type) => Find(ClassLibrary.NameOf(DefinitionOf(type))) != null
        && type.GetConstructors(NativeMembers.All & ~BindingFlags.Static).Any(constructor => Allows(type, constructor));

    /// <summary>Whether scripts may use a method, constructor or field as a member of this type, which declares or inherits it.</summary>
    public bool Allows(Type type, MemberInfo member)
    {
        bool isOpen = member is MethodBase method ? NativeMembers.IsOpen(method)
            : member is FieldInfo { IsPrivate: false, IsAssembly: false, IsFamilyAndAssembly: false };
        return isOpen && Lists(type, member) && !IsDenied(type, member);
    }

    // A list also limits what derived types inherit, even where they are allowed with all their members.
    private bool Lists(Type type, MemberInfo member) => Lists(type, member.Name) && Lists(member.DeclaringType!, member.Name);

    private bool Lists(Type type, string member) => !_onlyMembers.TryGetValue(DefinitionOf(type), out var only) || only.Contains(member);

    private bool IsDenied(Type type, MemberInfo member)
    {
        for (var t = type; t != null; t = t.BaseType)
        {
            if (_deniedMembers.TryGetValue(DefinitionOf(t), out var denied) && (t == type || member is not ConstructorInfo)
                && (denied.Contains(member.Name) || member is MethodBase method && denied.Contains(SignatureText.Of(method)))) return true;
        }
        return false;
    }

    private static Type DefinitionOf(Type type) => type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type;
}
