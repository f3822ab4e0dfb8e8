using System;
using System.Collections.Generic;
using System.Linq;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Cinderhold.Engine;

/// <summary>
/// Copies the value of an authored member. Lists and records are copied; references into the copied tree lead to the new tree.
/// </summary>
internal static class ValueCopy
{
    public static bool HoldsReferences(Type type) =>
        !type.IsValueType || (bool)typeof(RuntimeHelpers).GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!.MakeGenericMethod(type)
            .Invoke(null, null)!;

    /// <summary>Returns the expression that copies the value of another expression.</summary>
    public static Expression Of(Expression value)
    {
        var type = value.Type;
        string? method =
            AuthoredType.ItemOf(type) is not null ? type.IsArray ? nameof(CopyArray) : nameof(CopyList)
            : typeof(EngineObject).IsAssignableFrom(type) ? IsOfScene(type) ? nameof(Turn) : null
            : AuthoredType.IsRecord(type) && HoldsReferences(type) ? type.IsValueType ? nameof(CopyStruct) : nameof(CopyRecord)
            : null;
        if (method == null) return value;
        return Expression.Call(typeof(ValueCopy)
            .GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(AuthoredType.ItemOf(type) ?? type), value);
    }

    /// <summary>Returns the expression that copies the items into a list that cannot be replaced.</summary>
    public static Expression Refill(Expression list, Expression items) =>
        Expression.Call(typeof(ValueCopy).GetMethod(nameof(FillList),
            BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(AuthoredType.ItemOf(list.Type)!), list, items);

    private static void FillList<T>(List<T> list, List<T> items)
    {
        list.Clear();
        list.AddRange(items);
    }

    /// <summary>Assets are shared by all copies. Scene objects and components may be part of the copied tree.</summary>
    private static bool IsOfScene(Type type) => type == typeof(EngineObject) || type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    private static T? Turn<T>(T? value) where T : EngineObject => value?.CopyInMaking as T ?? value;

    private static T[]? CopyArray<T>(T[]? from)
    {
        if (from == null || from.Length == 0) return from;
        var copy = (T[])from.Clone();
        if (Item<T>.Copy is { } copyItem)
            for (int i = 0; i < copy.Length; i++) copy[i] = copyItem(copy[i]);
        return copy;
    }

    private static List<T>? CopyList<T>(List<T>? from)
    {
        if (from == null) return null;
        var copy = new List<T>(from);
        if (Item<T>.Copy is { } copyItem)
            for (int i = 0; i < copy.Count; i++) copy[i] = copyItem(copy[i]);
        return copy;
    }

    internal static T? CopyRecord<T>(T? from) where T : class
    {
        if (from == null) return null;
        var type = AuthoredType.Of(from.GetType());
        object copy = type.Make();
        type.Copy(from, copy);
        return (T)copy;
    }

    private static T CopyStruct<T>(T from) where T : struct
    {
        object copy = from;
        AuthoredType.Of(typeof(T)).Copy(copy, copy);
        return (T)copy;
    }

    /// <summary>How an item of a list is copied; null when the value itself can be used.</summary>
    private static class Item<T>
    {
        public static readonly Func<T, T>? Copy = Make();

        private static Func<T, T>? Make()
        {
            var value = Expression.Parameter(typeof(T));
            var copy = Of(value);
            return copy == value ? null : Expression.Lambda<Func<T, T>>(copy, value).Compile();
        }
    }
}
