using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.Json;

namespace Cinderhold;

/// <summary>
/// Base of table rows. <see cref="Read"/> parses the columns of a row; the text of each column that it reads is stored too.
/// </summary>
public abstract class ZTableRow
{
    private readonly Dictionary<string, string> strDic = [];
    private JsonElement _source;

    /// <summary>
    /// Returns the text of a column. It is empty when the member is missing or not a string, and null when the table doesn't have
    /// the column.
    /// </summary>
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

    /// <summary>Reads a whole number. Returns 0 for any other value, including 5.0 and "5".</summary>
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

    /// <summary>Reads the name of an enumeration member. The column must contain a valid one.</summary>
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
