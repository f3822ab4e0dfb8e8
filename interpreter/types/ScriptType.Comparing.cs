using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Interpreter;

// Finds the methods by which a class declares to compare its objects. A native collection looks for IEquatable and IComparable of its
// element type, but all script classes share that type, so the objects themselves choose the method.
public sealed partial class ScriptType
{
    private Comparing[]? _equalities, _orders;

    /// <summary>The Equals method for objects of the other class that belongs to the nearest IEquatable; null if there is none.</summary>
    internal ScriptMethod? EqualityWith(ScriptType other) => MethodFor(other, _equalities ??= Declared(typeof(IEquatable<>)));

    /// <summary>The CompareTo method for objects of the other class; null if there is none.</summary>
    internal ScriptMethod? OrderWith(ScriptType other) =>
        MethodFor(other, _orders ??= [.. Declared(typeof(IComparable<>)), .. Declared(typeof(IComparable))]);

    /// <summary>
    /// Tells why native code could call another implementation of an interface than the one that is meant; null if it cannot. This is
    /// asked before the host has registered its adaptors, so the native types of classes are not known yet.
    /// </summary>
    internal string? InterfaceFault
    {
        get
        {
            if (IsInterface || IsDelegate) return null;
            var shared = AllInterfaces.Where(i => i.IsOfScripts && i.Module == null && !(IsScriptClass && i.IsComparing)).ToArray();
            foreach (var one in shared)
            {
                if (Array.Find(shared, i => i != one && i.SharesClrWith(one)) is { } other)
                    return $"native code cannot tell {one} from {other}, and {FullName} implements both";
            }
            if (!IsScriptClass) return null;

            var equalities = Array.FindAll(Declared(typeof(IEquatable<>)), c => IsKindOf(c.Taken));
            if (equalities.Length > 0
                && (NativeBase != null || equalities[0].Taken.IsInterface && Resolve(Domain.Root.EqualsMethod) == null))
                return $"native collections compare {FullName} by Equals(object), not by {equalities[0].Method}";
            foreach (var declared in (Comparing[][])[equalities, Array.FindAll(Declared(typeof(IComparable<>)), c => IsKindOf(c.Taken))])
            {
                // A record is sound: it overrides what its base record compares by.
                if (Array.Find(declared, c => !c.Method.DeclaringType.IsDerivedFrom(declared[0].Method.DeclaringType)) is { } other)
                    return $"native collections cannot tell whether to compare {FullName} by {declared[0].Method} or by {other.Method}";
            }
            return null;
        }
    }

    private bool IsComparing => Definition?.Clr == typeof(IEquatable<>) || Definition?.Clr == typeof(IComparable<>);

    private bool SharesClrWith(ScriptType other) => Definition == other.Definition
        && Arguments.Zip(other.Arguments).All(p => p.First == p.Second || p.First.MayShareItsClr && p.Second.MayShareItsClr);

    private bool IsKindOf(ScriptType other) => IsDerivedFrom(other) || other.IsInterface && Array.IndexOf(AllInterfaces, other) >= 0;

    private static ScriptMethod? MethodFor(ScriptType other, Comparing[] declared)
    {
        foreach (var comparing in declared)
        {
            if (other.IsKindOf(comparing.Taken)) return comparing.Method;
        }
        return null;
    }

    // Returns the methods that implement these interfaces. Those of the class itself come before those of its base classes.
    private Comparing[] Declared(Type definition)
    {
        var found = new List<Comparing>();
        var method = definition.GetMethods()[0];
        foreach (var named in AllInterfaces.Where(i => i.Module == null && (i.Definition ?? i).Clr == definition))
        {
            var taken = named.Arguments.Length > 0 ? named.Arguments[0] : Domain.Types.Native(typeof(object));
            if (taken.Module == null && !taken.IsObject) continue;
            if (Resolve(new ScriptMethod(named, method, [taken], Domain.Types.Native(method.ReturnType), [])) is { } body)
                found.Add(new Comparing(taken, body));
        }
        return [.. found];
    }

    private sealed record Comparing(ScriptType Taken, ScriptMethod Method);
}
