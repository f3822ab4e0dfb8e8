using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// A column whose cells name rows of another table, by id unless the target says "Table.column"; or texts, when there is
/// no target.
/// </summary>
internal sealed record Reference(string Table, string Column, string? Target)
{
    /// <summary>What parts the entries of a cell that names several rows.</summary>
    public string Entries { get; init; } = "";

    /// <summary>What parts an entry into its name and other things, and which part is the name.</summary>
    public string Parts { get; init; } = "";
    public int Part { get; init; }

    /// <summary>A cell that the row must have for this to hold.</summary>
    public (string Column, string Value)? Where { get; init; }

    public string TargetTable => Target!.Split('.')[0];
    public string TargetColumn => Target!.Contains('.') ? Target.Split('.')[1] : "id";

    public IEnumerable<string> Names(SheetRow row)
    {
        if (Where is var (column, value) && row[column] != value) return [];
        return Split(row[Column], Entries).Select(entry => Split(entry, Parts).ElementAtOrDefault(Part) ?? "").Where(name => name != "");
    }

    // An empty separator leaves the text whole.
    private static string[] Split(string text, string separator) => text.Split(separator, StringSplitOptions.None);
}
