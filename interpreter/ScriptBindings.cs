using System;
using System.Collections.Generic;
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
    private readonly HashSet<Assembly> _assemblies = [];
    private readonly HashSet<Type> _types = [];
    private readonly HashSet<Type> _deniedTypes = [];
    private readonly HashSet<(Type, string)> _members = [];
    private readonly HashSet<(Type, string)> _deniedMembers = [];

    internal ScriptBindings()
    {
    }

    /// <summary>Allows every public type of these assemblies.</summary>
    public ScriptBindings Allow(params Assembly[] assemblies)
    {
        _assemblies.UnionWith(assemblies);
        return this;
    }

    /// <summary>Allows these types with all their public members. A generic type stands for all its instances.</summary>
    public ScriptBindings Allow(params Type[] types)
    {
        _types.UnionWith(types);
        return this;
    }

    /// <summary>Allows only these members of a type, by name; ".ctor" is a constructor, "get_X" and "set_X" are a property's halves.</summary>
    public ScriptBindings Allow(Type type, params string[] members)
    {
        foreach (string member in members) _members.Add((type, member));
        return this;
    }

    /// <summary>Denies these types, whatever allows them.</summary>
    public ScriptBindings Deny(params Type[] types)
    {
        _deniedTypes.UnionWith(types);
        return this;
    }

    /// <summary>Denies these members of a type, whatever allows them.</summary>
    public ScriptBindings Deny(Type type, params string[] members)
    {
        foreach (string member in members) _deniedMembers.Add((type, member));
        return this;
    }
}
