using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Cinderhold;

/// <summary>
/// Base of a table's rows. A row reads its columns one by one in <see cref="Read"/>; every column that it asks for is
/// then also there as text.
/// </summary>
public abstract class ZTableRow
{
    private readonly Dictionary<string, string> strDic = [];
    private JsonElement _source;

    /// <summary>A column's text: empty where the member is missing or no text, null where the table has no such column.</summary>
    public string? GetValue(string column) => strDic.GetValueOrDefault(column);

    public void Load(JsonElement source)
    {
        _source = source;
        Read();
        _source = default;
    }

    protected abstract void Read();

    protected string Text(string column)
    {
        string text = Member(column) is { ValueKind: JsonValueKind.String } member ? member.GetString()! : "";
        strDic[column] = text;
        return text;
    }

    /// <summary>A whole number; 0 for anything else, also for 5.0 and "5".</summary>
    protected int Int(string column)
    {
        Text(column);
        return Member(column) is { ValueKind: JsonValueKind.Number } member
            && long.TryParse(member.GetRawText(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number)
                ? unchecked((int)number)
                : 0;
    }

    protected float Float(string column)
    {
        Text(column);
        return Member(column) is { ValueKind: JsonValueKind.Number } member ? (float)member.GetDouble() : 0;
    }

    /// <summary>The enumeration member that a column must name.</summary>
    protected T Named<T>(string column) where T : struct, Enum
    {
        Text(column);
        var member = Member(column);
        if (member is { } value && ZTableJson.TryGetEnum(value, out T named)) return named;
        string found = member is { } other ? other.GetRawText() : "nothing";
        throw new ZTableException($"column '{column}': expected the name of a {typeof(T).Name}, got {found}");
    }

    protected JsonElement? Member(string column) =>
        ZTableJson.TryGetMember(_source, column, out var member) ? member : null;
}
