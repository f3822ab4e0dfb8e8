using System;
using System.Collections;
using System.Collections.Generic;

namespace Cinderhold.Interpreter;

/// <summary>
/// Implements "OfType" and "Cast" for script types, since native code cannot distinguish the classes of script objects.
/// </summary>
internal static class TypedSequence
{
    private delegate object Maker(IEnumerable source, ScriptType type, bool isCast);

    public static object Make(object? source, ScriptType type, bool isCast)
    {
        var sequence = SlotAccess.ToNative<IEnumerable>(source) ?? throw new ArgumentNullException(nameof(source));
        var make = typeof(TypedSequence).GetMethod(nameof(Filter))!.MakeGenericMethod(type.Clr).CreateDelegate<Maker>();
        return make(sequence, type, isCast);
    }

    public static IEnumerable<T> Filter<T>(IEnumerable source, ScriptType type, bool isCast)
    {
        foreach (object? item in source)
        {
            object? value = SlotAccess.ToScript(item);
            if (value == null ? isCast : type.IsInstance(value)) yield return SlotAccess.ToNative<T>(value);
            else if (isCast) throw new InvalidCastException($"{value} is no {type}");
        }
    }
}
