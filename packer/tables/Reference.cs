using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// A column whose cells refer to rows of another table, by id unless the target has the form "Table.column". Without a target they
/// refer to texts.
/// </summary>
internal sealed record Reference(string Table, string Column, string? Target)
{
    /// <summary>The separator between several references in a cell; "" if there is only one.</summary>
    public string Entries { get; init; } = "";

    /// <summary>The separator between the parts of an entry, and the number of the part that contains the reference.</summary>
    public string Parts { get; init; } = "";
    public int Part { get; init; }

    /// <summary>Restricts the check to rows with this value in this column.</summary>
    public (string Column, string Value)? Where { get; init; }

    public string TargetTable => Target!.Split('.')[0];
    public string TargetColumn => Target!.Contains('.') ? Target.Split('.')[1] : "id";

    public IEnumerable<string> Names(SheetRow row)
    {
        if (Where is var (column, value) && row[column] != value) return [];
        return Split(row[Column], Entries).Select(entry => Split(entry, Parts).ElementAtOrDefault(Part) ?? "").Where(name => name != "");
    }

    // Splits a text. An empty separator returns the whole text.
    private static string[] Split(string text, string separator) => text.Split(separator, StringSplitOptions.None);
}
