namespace Cinderhold.Engine;

/// <summary>The first byte of a packed value, which tells its kind.</summary>
public enum ValueKind : byte
{
    Null, False, True,
    /// <summary>A whole number or an enum.</summary>
    Whole,
    Float,
    Double,
    Text,
    /// <summary>The number of items and the items: a list, or the members of a record in their order.</summary>
    List,
    /// <summary>The name of a class, or "" for the class of the member; the number of members; and the members by name.</summary>
    Record,
    /// <summary>
    /// A scene object of the same template by its number, followed by 0, or by the number of one of its components plus 1.
    /// </summary>
    Part,
    /// <summary>An asset by its packed file and its name in that file. Each is "" for the file itself and for the main asset.</summary>
    Asset,
}
