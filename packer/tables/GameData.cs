using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>All tables and texts of the content folder.</summary>
public sealed class GameData
{
    private readonly Dictionary<(string Table, string Column), HashSet<string>> _values = [];

    public GameData(string contentFolder)
    {
        Folder = contentFolder;
        Tables = Read("tables").ToDictionary(sheet => sheet.Name);
        Texts = Read("texts");
    }

    public string Folder { get; }
    public Dictionary<string, SheetFile> Tables { get; }
    public List<SheetFile> Texts { get; }

    /// <summary>The languages: all columns of the text files except for the key.</summary>
    public IEnumerable<string> Languages => Texts.SelectMany(sheet => sheet.Columns).Where(column => column != "key").Distinct();

    public IEnumerable<SheetRow> Rows(string table) => Tables.TryGetValue(table, out var sheet) ? sheet.Rows : [];

    /// <summary>Whether a table has a row with the given value in a column.</summary>
    public bool Has(string table, string column, string value)
    {
        if (!_values.TryGetValue((table, column), out var values))
            _values.Add((table, column), values = Rows(table).Select(row => row[column]).ToHashSet(StringComparer.Ordinal));
        return values.Contains(value);
    }

    private List<SheetFile> Read(string folder)
    {
        string path = Path.Combine(Folder, folder);
        return Directory.Exists(path)
            ? [.. Directory.GetFiles(path, "*.tsv").Order(StringComparer.Ordinal).Select(file => SheetFile.Read(Folder, file))]
            : [];
    }
}
