using System.Collections.Generic;
using System.IO;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>
/// A text file with a table: the first line contains the names of the columns, and cells are separated by tabs. Lines and columns
/// that begin with # are comments.
/// </summary>
public sealed class SheetFile
{
    private readonly Dictionary<string, int> _columns = [];
    private readonly string _path;
    private int _width;

    private SheetFile(string path, string shownPath)
    {
        _path = shownPath;
        Name = Path.GetFileNameWithoutExtension(path);
        int number = 0;
        foreach (string line in File.ReadLines(path))
        {
            number++;
            if (line.Trim() == "" || line.StartsWith('#')) continue;
            string[] cells = line.Split('\t');
            if (Columns.Count == 0) ReadColumns(cells);
            else Rows.Add(new SheetRow(this, number, cells));
            if (cells.Length > _width) Faults.Add($"{_path}:{number}: expected at most {_width} cells, got {cells.Length}");
        }
        if (Columns.Count == 0) Faults.Add($"{_path}:1: expected the names of the columns, got nothing");
    }

    public string Name { get; }
    public List<string> Columns { get; } = [];
    public List<SheetRow> Rows { get; } = [];
    public List<string> Faults { get; } = [];

    /// <param name="folder">The content folder. Positions in messages are relative to it.</param>
    public static SheetFile Read(string folder, string path) => new(path, Path.GetRelativePath(folder, path).Replace('\\', '/'));

    public string Place(int line) => $"{_path}:{line}";

    /// <summary>Returns the table in the form that the table writer takes. Empty cells are null.</summary>
    public string?[][] ToCells() =>
    [
        [.. Columns],
        .. Rows.Select(row => Columns.Select(column => row[column] is "" ? null : row[column]).ToArray()),
    ];

    internal int IndexOf(string column) => _columns.GetValueOrDefault(column, -1);

    private void ReadColumns(string[] names)
    {
        _width = names.Length;
        for (int i = 0; i < names.Length; i++)
        {
            if (names[i].StartsWith('#')) continue;
            if (names[i] == "" || !_columns.TryAdd(names[i], i)) Faults.Add($"{_path}:1: column {i + 1} '{names[i]}' needs a name of its own");
            else Columns.Add(names[i]);
        }
    }
}
