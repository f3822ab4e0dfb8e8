using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

/// <summary>Base of tables that are stored as an array of rows. Each row is an object with a member for each column.</summary>
public abstract class ZTableReader<TId, TEntry>(string file) : ZTableInterface
    where TId : notnull
    where TEntry : ZTableRow, new()
{
    private readonly Dictionary<TId, TEntry> _entryByID = [];

    /// <summary>All rows in the order of the text, including rows with the same id. A search by id returns the last of them.</summary>
    public List<TEntry> entries { get; } = [];

    public string GetInstanceFile() => file;

    public TEntry? GetEntryByID(TId id) => _entryByID.GetValueOrDefault(id);

    public void LoadTable(string content)
    {
        entries.Clear();
        _entryByID.Clear();

        JsonElement table;
        try
        {
            table = ZTableJson.Parse(content);
        }
        catch (JsonException error)
        {
            OutputLogger.Error(error.Message);
            return;
        }
        if (table.ValueKind != JsonValueKind.Array)
            throw ZTableException.ErrorReader("Invalid Input data error, not valid json array! type is {0}", ZTableJson.KindName(table));

        foreach (var source in table.EnumerateArray())
        {
            var entry = new TEntry();
            try
            {
                entry.Load(source);
            }
            catch (ZTableException error)
            {
                throw new ZTableException($"{file}, row {entries.Count + 1}, {error.Message}");
            }
            _entryByID[IdOf(entry)] = entry;
            entries.Add(entry);
        }
    }

    protected abstract TId IdOf(TEntry entry);
}
