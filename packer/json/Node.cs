using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Cinderhold.Packer;

public enum NodeKind { Null, Bool, Number, Text, List, Object }

/// <summary>A value of a content file, with its position in the file.</summary>
public sealed class Node(Place place, NodeKind kind, string text)
{
    public Place Place => place;
    public NodeKind Kind => kind;

    /// <summary>The text of a string, number or bool, as written in the file.</summary>
    public string Text => text;

    public List<Node> Items { get; init; } = [];
    public List<(string Key, Node Value)> Members { get; init; } = [];

    public Node? this[string key] => Members.FirstOrDefault(member => member.Key == key).Value;

    public double Number => kind == NodeKind.Number ? double.Parse(text, CultureInfo.InvariantCulture)
        : throw new FaultException(place, $"expected a number, got {this}");

    public bool Flag => kind == NodeKind.Bool ? text == "true" : throw new FaultException(place, $"expected true or false, got {this}");

    /// <summary>The items of a list; throws a fault if the value is not a list.</summary>
    public List<Node> List => kind == NodeKind.List ? Items : throw new FaultException(place, $"expected a list, got {this}");

    public Fault Fault(string what) => new(place, what);

    public override string ToString() => kind switch
    {
        NodeKind.Text => $"\"{text}\"",
        NodeKind.List => "a list",
        NodeKind.Object => "an object",
        _ => text,
    };
}

/// <summary>A line in a content file.</summary>
public readonly record struct Place(string File, int Line)
{
    public override string ToString() => Line > 0 ? $"{File}:{Line}" : File;
}

/// <summary>An error in the content that must be corrected before players see it.</summary>
public readonly record struct Fault(Place Place, string What)
{
    public FaultException Thrown() => new(Place, What);

    public override string ToString() => $"{Place}: {What}";
}

/// <summary>Stops the packing of the current file.</summary>
public sealed class FaultException(Place place, string what) : Exception($"{place}: {what}")
{
    public Fault Fault => new(place, what);
}
