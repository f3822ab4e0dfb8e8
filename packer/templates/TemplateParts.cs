using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>An object in a template file, with its components and children.</summary>
public sealed class TemplatePart
{
    public required Node Node { get; init; }
    public required TemplatePart? Parent { get; init; }
    public required int Number { get; init; }
    public required string Name { get; init; }
    public Type Transform { get; set; } = typeof(Transform);
    public IReadOnlyList<(string Key, Node Value)> TransformValues { get; set; } = [];
    public List<(Type Type, Node Values)> Components { get; } = [];
    public List<TemplatePart> Children { get; } = [];
}

/// <summary>All objects of a template, parents before their children. Resolves references between them.</summary>
public sealed class TemplateParts
{
    private readonly Dictionary<string, TemplatePart> _byId = [];

    public List<TemplatePart> All { get; } = [];

    /// <summary>The object whose values are being written. Relative paths start at this object.</summary>
    public TemplatePart Current { get; set; } = null!;

    public void Add(TemplatePart part, Node? id)
    {
        All.Add(part);
        if (id != null && !_byId.TryAdd(id.Text, part)) throw id.Fault($"the id '{id.Text}' is taken by another object").Thrown();
    }

    /// <summary>
    /// Resolves a reference to another object of the template: "@id", "." for the object itself, "./child/part", "../sister" or
    /// "/path/from/root". Null for any other text, which refers to an asset. The first component that fits the type is used, unless
    /// "@id:Class" names another.
    /// </summary>
    public (int Number, int Component)? Find(Type type, Node reference)
    {
        string text = reference.Text;
        if (text[0] is not ('@' or '.' or '/')) return null;
        int colon = text.LastIndexOf(':');
        string? wanted = colon < 0 ? null : text[(colon + 1)..];
        if (colon >= 0) text = text[..colon];

        var part = text[0] == '@' ? _byId.GetValueOrDefault(text[1..]) : Follow(text);
        if (part == null) throw reference.Fault($"no object here is meant by '{text}'").Thrown();
        if (type == typeof(SceneObject) || type == typeof(EngineObject) && wanted == null) return (part.Number, 0);
        int component = part.Components.FindIndex(entry => type.IsAssignableFrom(entry.Type) && (wanted == null || entry.Type.Name == wanted));
        if (component >= 0) return (part.Number, component + 2);
        return type.IsAssignableFrom(part.Transform) && (wanted == null || part.Transform.Name == wanted)
            ? (part.Number, 1) : throw reference.Fault($"'{part.Name}' has no {wanted ?? type.Name}").Thrown();
    }

    /// <summary>Returns the class of the component that a reference leads to; null if it leads to an object or an asset.</summary>
    public Type? FindClass(Type type, Node reference) => Find(type, reference) switch
    {
        (var number, > 0 and var component) => component == 1 ? All[number].Transform : All[number].Components[component - 2].Type,
        _ => null,
    };

    private TemplatePart? Follow(string path)
    {
        var at = path[0] == '/' ? All[0] : Current;
        foreach (var step in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            if (step == ".") continue;
            at = step == ".." ? at.Parent : at.Children.FirstOrDefault(child => child.Name == step);
            if (at == null) return null;
        }
        return at;
    }
}
