using System;
using System.Collections.Generic;
using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>Takes the entries of one list of what scripts may reach. Their order does not matter.</summary>
public sealed class BindingList(string name, ScriptBindings bindings)
{
    private readonly List<Type> _types = [];

    public string Name => name;

    /// <summary>The types that this list lets scripts name.</summary>
    public IReadOnlyList<Type> Types => _types;

    /// <summary>Allows all public and protected members of a type, and its nested types.</summary>
    public void Whole(Type type)
    {
        _types.Add(type);
        bindings.Allow(type);
        foreach (var nested in type.GetNestedTypes()) Whole(nested);
    }

    /// <summary>Allows a method with its overloads, a field or a property. ".ctor" is a constructor, "get_X" half a property.</summary>
    public void Only(Type type, string member)
    {
        _types.Add(type);
        bindings.Allow(type, member, "get_" + member, "set_" + member);
    }

    /// <summary>Lets scripts hold values of a type and pass them on, without reaching any of its members.</summary>
    public void PassOn(Type type) => Only(type, "none");

    /// <summary>Denies a member, whatever allows it.</summary>
    public void Except(Type type, string member) => bindings.Deny(type, member, "get_" + member, "set_" + member);

    /// <summary>Denies these overloads, and leaves the others of their name.</summary>
    public void Except(params MethodBase[] overloads) => bindings.Deny(overloads);
}
