/*
 * Indexes the concrete engine objects and records of the given assemblies by name, so that a class
 * named in a content file can be found. Find narrows the matches to the wanted kind and accepts
 * exactly one; none or several become a fault at the place of the name.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>Finds the classes that content files name. The namespace is needed only if two classes have the same name.</summary>
public sealed class Classes
{
    private readonly ILookup<string, Type> _byName;

    public Classes(params IEnumerable<Assembly> assemblies)
    {
        var types = assemblies.SelectMany(assembly => assembly.GetTypes())
            .Where(type => !type.IsGenericTypeDefinition && !type.IsAbstract
                && (typeof(EngineObject).IsAssignableFrom(type) || AuthoredType.IsRecord(type))).ToList();
        // A class outside any namespace has equal names and is entered once; a second entry would
        // make Find call it ambiguous.
        _byName = types.Select(type => (type.Name, type)).Concat(types.Where(type => type.FullName != type.Name).Select(type => (Name: type.FullName!, type)))
            .ToLookup(entry => entry.Name, entry => entry.type);
    }

    public Type Find(string name, Type kind, Place place)
    {
        // Filtering by kind comes before counting, so a component and a record may share a name.
        var found = _byName[name].Where(kind.IsAssignableFrom).ToList();
        return found.Count switch
        {
            1 => found[0],
            0 => throw new FaultException(place, $"no {Word(kind)} is named {name}"),
            _ => throw new FaultException(place, $"{name} may be {string.Join(" or ", found.Select(type => type.FullName))}: write which"),
        };
    }

    /// <summary>Returns the name under which the game finds the class.</summary>
    public static string PackedName(Type type) => $"{type.FullName}, {type.Assembly.GetName().Name}";

    private static string Word(Type kind) => kind == typeof(Component) ? "component" : kind == typeof(EngineObject) ? "asset class" : kind.Name;
}
