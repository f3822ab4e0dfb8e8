using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer;

/// <summary>An object of a template file: what is written on it, and what hangs under it.</summary>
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

/// <summary>All objects of a template, parents before their children, and how they refer to each other.</summary>
public sealed class TemplateParts
{
    private readonly Dictionary<string, TemplatePart> _byId = [];

    public List<TemplatePart> All { get; } = [];

    /// <summary>The object whose values are being written: paths begin there.</summary>
    public TemplatePart Current { get; set; } = null!;

    public void Add(TemplatePart part, Node? id)
    {
        All.Add(part);
        if (id != null && !_byId.TryAdd(id.Text, part)) throw id.Fault($"the id '{id.Text}' is taken by another object").Thrown();
    }

    /// <summary>
    /// "@id", "." for the object itself, "./child/part", "../sister" or "/path/from/root"; null for anything else, which
    /// is an asset. The component is the first that fits the type; "@id:Class" names another.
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

    /// <summary>The class of the component that a reference means; null when it means something else.</summary>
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
