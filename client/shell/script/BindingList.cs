using System;
using System.Collections.Generic;
using System.Reflection;
using Cinderhold.Interpreter;

namespace Cinderhold;

/// <summary>A named list of the types and members that scripts may use. The order of the calls does not matter.</summary>
public sealed class BindingList(string name, ScriptBindings bindings)
{
    private readonly List<Type> _types = [];

    public string Name => name;

    /// <summary>The types that this list mentions.</summary>
    public IReadOnlyList<Type> Types => _types;

    /// <summary>Allows all public and protected members of a type, and its nested types.</summary>
    public void Whole(Type type)
    {
        _types.Add(type);
        bindings.Allow(type);
        foreach (var nested in type.GetNestedTypes()) Whole(nested);
    }

    /// <summary>
    /// Allows a method with its overloads, a field or a property. ".ctor" stands for the constructors, "get_X" for the getter of a
    /// property.
    /// </summary>
    public void Only(Type type, string member)
    {
        _types.Add(type);
        bindings.Allow(type, member, "get_" + member, "set_" + member);
    }

    /// <summary>Allows variables and parameters of a type, but none of its members.</summary>
    public void PassOn(Type type) => Only(type, "none");

    /// <summary>Denies a member, even if another call allows it.</summary>
    public void Except(Type type, string member) => bindings.Deny(type, member, "get_" + member, "set_" + member);

    /// <summary>Denies single overloads; other overloads of the same name are not affected.</summary>
    public void Except(params MethodBase[] overloads) => bindings.Deny(overloads);
}
