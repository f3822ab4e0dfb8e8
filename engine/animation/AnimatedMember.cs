/*
 * Turns a type and a path such as "color.a" into a compiled setter, so that members are searched
 * by reflection at lookup and not at each write. Find asks a shared cache and calls Make on a
 * miss. Make resolves the names through FindMember and builds a delegate that takes the object and
 * a float, or the object and a Sprite. A path that cannot be animated gives null, and that null is
 * cached as well.
 */
using System;
using System.Collections.Concurrent;
using System.Linq;
using System.Linq.Expressions;
using System.Reflection;

namespace Cinderhold.Engine;

/// <summary>
/// A member of a component that animation clips can change: a number, a part of one such as "color.a", or the sprite of a renderer.
/// </summary>
public sealed class AnimatedMember
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<(Type, string), AnimatedMember?> _known = new();

    /// <summary>
    /// Make fills either this or SetSprite and leaves the other null.
    /// </summary>
    internal Action<object, float>? Set { get; private init; }
    internal Action<object, Sprite?>? SetSprite { get; private init; }

    public bool IsSprite => SetSprite != null;

    /// <summary>Null when the type has no such member, or when the member is not a number.</summary>
    public static AnimatedMember? Find(Type type, string path) => _known.GetOrAdd((type, path), static key => Make(key.Item1, key.Item2));

    // Clips set their values in every frame, so each member gets compiled code of its own.
    private static AnimatedMember? Make(Type type, string path)
    {
        var names = path.Split('.');
        if (names.Length > 2) return null;
        ParameterExpression of = Expression.Parameter(typeof(object)), number = Expression.Parameter(typeof(float)),
            sprite = Expression.Parameter(typeof(Sprite));
        if (FindMember(type, names[0]) is not { } info) return null;
        var member = Expression.MakeMemberAccess(Expression.Convert(of, info.DeclaringType!), info);
        if (names.Length == 1)
        {
            if (member.Type == typeof(Sprite))
                return new() { SetSprite = Expression.Lambda<Action<object, Sprite?>>(Expression.Assign(member, sprite), of, sprite).Compile() };
            if (!member.Type.IsPrimitive && !member.Type.IsEnum) return null;
            return new() { Set = Expression.Lambda<Action<object, float>>(Expression.Assign(member, FromNumber(number, member.Type)), of, number).Compile() };
        }
        // Only a float field of a struct can be a part: a class member, a property or an int field
        // inside the struct gives null.
        if (!member.Type.IsValueType || FindMember(member.Type, names[1]) is not FieldInfo { FieldType: var part } field || part != typeof(float)) return null;
        // The struct is read into a variable, changed there and written back, because a property
        // hands out a copy. For "color.a" the other channels therefore keep their present values.
        var whole = Expression.Variable(member.Type);
        return new()
        {
            Set = Expression.Lambda<Action<object, float>>(Expression.Block([whole],
                Expression.Assign(whole, member), Expression.Assign(Expression.Field(whole, field), number), Expression.Assign(member, whole)),
                of, number).Compile(),
        };
    }

    private static MemberInfo? FindMember(Type type, string name)
    {
        // The search goes from the type up through its bases, because DeclaredOnly shows one level
        // at a time and private members of a base would otherwise be missed. The most derived
        // match wins.
        for (var owner = type; owner != null && owner != typeof(object); owner = owner.BaseType)
        {
            // Case is ignored, so "LocalPosition.x" also finds a field named X. Properties need a
            // getter too, since writing a part reads the whole first. Non-public members count
            // only when marked Authored.
            var found = owner.GetMembers(Own).FirstOrDefault(member => member.Name.Equals(name, StringComparison.OrdinalIgnoreCase)
                && member is FieldInfo { IsInitOnly: false } or PropertyInfo { CanRead: true, CanWrite: true }
                && (member.IsDefined(typeof(AuthoredAttribute)) || member is FieldInfo { IsPublic: true }
                    || member is PropertyInfo { SetMethod.IsPublic: true }));
            if (found != null) return found;
        }
        return null;
    }

    private static Expression FromNumber(Expression number, Type type)
    {
        if (type == typeof(bool)) return Expression.GreaterThan(number, Expression.Constant(0.5f));
        if (type == typeof(float) || type == typeof(double)) return Expression.Convert(number, type);
        // Rounding comes before the conversion, which would cut off the fraction: 2.9 becomes 3,
        // not 2. Halves go to the even neighbour, so 2.5 becomes 2.
        var whole = Expression.Call(typeof(MathF), nameof(MathF.Round), null, number);
        return type.IsEnum ? Expression.Convert(Expression.Convert(whole, typeof(int)), type) : Expression.Convert(whole, type);
    }
}
