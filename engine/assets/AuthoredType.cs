using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Linq.Expressions;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>The members that templates can set on a class of components, data assets or records, and the code that copies them.</summary>
public sealed class AuthoredType
{
    private static readonly ConcurrentDictionary<Type, AuthoredType> _known = new();

    private readonly Dictionary<string, AuthoredMember> _byName = new(StringComparer.OrdinalIgnoreCase);
    private readonly Type _type;
    private readonly Lazy<Action<object, object>> _copy;

    private AuthoredType(Type type)
    {
        var members = new List<AuthoredMember>();
        for (var owner = type; owner != null && owner != typeof(object); owner = owner.BaseType)
            members.InsertRange(0, owner.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(IsAuthored).Select(info => new AuthoredMember(info)).Where(member => _byName.TryAdd(member.Name, member)).ToArray());
        Members = members;
        _type = type;
        _copy = new(() => Compile(type, members));
    }

    /// <summary>The members, those of base classes first.</summary>
    public IReadOnlyList<AuthoredMember> Members { get; }

    public static AuthoredType Of(Type type) => _known.GetOrAdd(type, static t => new AuthoredType(t));

    /// <summary>Finds a member by its name in the code, ignoring case.</summary>
    public AuthoredMember? Find(string name) => _byName.GetValueOrDefault(name);

    /// <summary>Whether content can set a member of this type. Public fields of other types are runtime state.</summary>
    public static bool CanHold(Type type)
    {
        if (ItemOf(type) is { } item) return CanHold(item);
        if (typeof(EngineObject).IsAssignableFrom(type) || type == typeof(string)) return true;
        return IsRecord(type) || type.IsValueType && !type.IsPointer && !ValueCopy.HoldsReferences(type);
    }

    public static bool IsRecord(Type type) => type.IsDefined(typeof(AuthoredAttribute), inherit: true);

    /// <summary>The type of the items in an array or list; null for any other type.</summary>
    public static Type? ItemOf(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    internal object Make() => Activator.CreateInstance(_type, nonPublic: true)!;

    /// <summary>Compiles the copying code ahead of its first use.</summary>
    internal void Prepare() => _ = _copy.Value;

    /// <summary>Copies the authored values from one object to another of the same class.</summary>
    internal void Copy(object from, object to) => _copy.Value(from, to);

    private static bool IsAuthored(MemberInfo info) => info switch
    {
        FieldInfo field => (field.IsPublic && !field.IsInitOnly && !field.IsDefined(typeof(NotAuthoredAttribute)) || field.IsDefined(typeof(AuthoredAttribute)))
            && CanHold(field.FieldType),
        PropertyInfo property => property.IsDefined(typeof(AuthoredAttribute)),
        _ => false,
    };

    // Boards and maps copy thousands of templates, so each class gets compiled code that assigns one member after another.
    private static Action<object, object> Compile(Type type, List<AuthoredMember> members)
    {
        if (members.Count == 0) return static (_, _) => { };
        ParameterExpression from = Expression.Parameter(typeof(object)), to = Expression.Parameter(typeof(object));
        var copies = members.Select(member => member.IsFixedList
            ? ValueCopy.Refill(Access(to, type, member), ValueCopy.Of(Access(from, type, member)))
            : Expression.Assign(Access(to, type, member), ValueCopy.Of(Access(from, type, member))));
        return Expression.Lambda<Action<object, object>>(Expression.Block(typeof(void), copies), from, to).Compile();
    }

    private static MemberExpression Access(Expression of, Type type, AuthoredMember member) =>
        Expression.MakeMemberAccess(type.IsValueType ? Expression.Unbox(of, type) : Expression.Convert(of, member.Info.DeclaringType!), member.Info);
}
