namespace Cinderhold.Engine;

/// <summary>How a packed value begins.</summary>
public enum ValueKind : byte
{
    Null, False, True,
    /// <summary>A whole number; enums too.</summary>
    Whole,
    Float,
    Double,
    Text,
    /// <summary>A count and the items: a list, or the members of a record in their order.</summary>
    List,
    /// <summary>The name of a class, or "" for the one that the member has, a count, and members by name.</summary>
    Record,
    /// <summary>A scene object of the same template, by its number, and 0, or the number of one of its components and 1.</summary>
    Part,
    /// <summary>An asset: its packed file and its name there, each "" for its own file and for the main one.</summary>
    Asset,
}
