using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Cinderhold;

/// <summary>
/// The table of the elements' reactions to messages, with a row for each group and a column for each message key. Two additional
/// rows specify which messages are passed on to the other layers of a cell and to its neighbors.
/// </summary>
public sealed class ZTableM3Msg : ZTableInterface
{
    private readonly Dictionary<string, Entry> _entryByID = [];

    // An array by group, since each message looks up the rows of all elements in its cells.
    private readonly Entry?[] _entryByGroup = new Entry?[ZEraseDefine.ZElementGroupCount];

    public Entry? GetEntryByID(string id) => _entryByID.GetValueOrDefault(id);

    public Entry? GetEntryByGroup(ZElementGroup group) =>
        _entryByGroup[(int)group] ??= GetEntryByID(ZEraseDefine.GetGroupString(group));

    public void LoadTable(string content)
    {
        _entryByID.Clear();
        Array.Clear(_entryByGroup);
        var table = Parse(content);
        if (table.ValueKind != JsonValueKind.Array)
            throw new ZTableException($"m3_msg: expected a list of rows, got {ZTableJson.KindName(table)}");

        // The rows are stored only after all of them were read, so that an invalid text doesn't leave an incomplete table.
        var rows = new List<Entry>();
        foreach (var source in table.EnumerateArray()) rows.Add(ReadRow(source, rows.Count + 1));
        foreach (var row in rows)
        {
            string id = row.GetValue("id") ?? throw new ZTableException($"m3_msg, row {rows.IndexOf(row) + 1}: no id");
            _entryByID[id] = row;
        }
    }

    private static JsonElement Parse(string content)
    {
        try
        {
            return ZTableJson.Parse(content);
        }
        catch (JsonException error)
        {
            throw new ZTableException($"m3_msg: {error.Message}");
        }
    }

    private static Entry ReadRow(JsonElement source, int row)
    {
        if (source.ValueKind != JsonValueKind.Object)
            throw new ZTableException($"m3_msg, row {row}: expected an object of texts, got {ZTableJson.KindName(source)}");

        var texts = new Dictionary<string, string?>();
        foreach (var member in source.EnumerateObject())
            texts[member.Name] = member.Value.ValueKind is JsonValueKind.String or JsonValueKind.Null
                ? member.Value.GetString()
                : throw new ZTableException($"m3_msg, row {row}, '{member.Name}': expected a text, got {member.Value.GetRawText()}");
        return new Entry(texts);
    }

    public sealed class Entry(Dictionary<string, string?> texts)
    {
        private readonly Dictionary<string, string?> strDic = texts;

        /// <summary>Returns the reaction to a message key, or null when the group ignores the message.</summary>
        public string? GetValue(string key) => strDic.GetValueOrDefault(key);
    }
}
