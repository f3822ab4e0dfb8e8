using System;
using System.Collections;
using System.Globalization;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Cinderhold;

/// <summary>
/// Inserts the values of a record into texts: {$level}, {$bonus:p1} for a percentage, {$rewards[0].count} for an element of a list.
/// </summary>
public static partial class ConfigUtil
{
    public const string DEFAULT_LANGUAGE = "Chinese (PRC)";

    public static bool ifShowConfFileLoadInfo;

    private const BindingFlags Members = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    /// <summary>A placeholder found in a text.</summary>
    public class ReplacePattern
    {
        public string text = "";
        public string fieldName = "";
        public string? format;
        public bool list;
        public int index;
        public string? memberFieldName;
    }

    [GeneratedRegex(@"\{\$([^\}]+)\}")]
    private static partial Regex Placeholder { get; }

    [GeneratedRegex(@"(.+)\[(\d+)\]\.(\w+)")]
    private static partial Regex ListMember { get; }

    [GeneratedRegex(@"^[fF](\d*)(,\d+)?$")]
    private static partial Regex FixedPoint { get; }

    [GeneratedRegex(@"^[pP\%](\d*)(,\d+)?$")]
    private static partial Regex Percentage { get; }

    /// <summary>Replaces all placeholders. One whose value cannot be read is left as it is.</summary>
    public static string Format(object obj, string content) => Format(obj, content, static _ => { });

    /// <param name="check">Called with each object before one of its members is read.</param>
    internal static string Format(object obj, string content, Action<object?> check)
    {
        foreach (var pattern in Placeholder.Matches(content).Select(Parse).ToArray())
        {
            check(obj);
            object? owner = pattern.list ? GetItem(obj, pattern.fieldName, pattern.index) : obj;
            check(owner);
            string? value = GetFieldValue(owner, pattern.list ? pattern.memberFieldName! : pattern.fieldName);
            if (value != null) content = content.Replace(pattern.text, GetFormatValue(value, pattern.format));
        }
        return content;
    }

    public static string? GetFieldValue(object? obj, string fieldName)
    {
        try
        {
            return ReadMember(obj, fieldName)?.ToString();
        }
        catch (Exception)
        {
            return null;
        }
    }

    public static T? GetFieldValue<T>(object? obj, string fieldName) => ReadMember(obj, fieldName) is { } value ? (T)value : default;

    public static string? GetListFieldMemberValue(object obj, string fieldName, int memberIndex, string memberFieldName) =>
        GetFieldValue(GetItem(obj, fieldName, memberIndex), memberFieldName);

    private static object? GetItem(object obj, string fieldName, int index)
    {
        try
        {
            return obj.GetType().GetField(fieldName, Members)?.GetValue(obj) is IList list && index < list.Count ? list[index] : null;
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// Formats a number: "f2" with two decimals, "p1" or "%1" as a percentage with one decimal. Other formats change nothing.
    /// </summary>
    public static string GetFormatValue(string value, string? format)
    {
        if (string.IsNullOrEmpty(format)) return value;
        bool percentage = format[0] is 'p' or 'P' or '%';
        var match = (percentage ? Percentage : FixedPoint).Match(format);
        if (!match.Success) return value;
        decimal number = decimal.Parse(value, NumberStyles.Float | NumberStyles.AllowThousands, CultureInfo.InvariantCulture);

        // Without a number of decimals, there are none.
        string digits = match.Groups[1].Value == "" ? "0" : match.Groups[1].Value;
        string text = (percentage ? number * 100 : number).ToString("F" + digits, CultureInfo.InvariantCulture);
        return percentage ? text + "%" : text;
    }

    // These functions are for developers. They have no effect in the released game.
    public static void Log(string text)
    {
    }

    public static void LogWarning(string text)
    {
    }

    public static void LogError(string text)
    {
    }

    public static void RemoveAsset(string name)
    {
    }

    private static ReplacePattern Parse(Match match)
    {
        string body = match.Groups[1].Value;
        int colon = body.IndexOf(':');
        var pattern = new ReplacePattern
        {
            text = match.Value,
            fieldName = colon < 0 ? body : body[..colon],
            format = colon < 0 ? null : body[(colon + 1)..],
        };
        var member = ListMember.Match(pattern.fieldName);
        if (!member.Success) return pattern;
        pattern.list = true;
        pattern.fieldName = member.Groups[1].Value;
        pattern.index = int.Parse(member.Groups[2].Value, CultureInfo.InvariantCulture);
        pattern.memberFieldName = member.Groups[3].Value;
        return pattern;
    }

    /// <summary>Reads the public field of this name, or the property if the field is missing or null.</summary>
    private static object? ReadMember(object? obj, string name)
    {
        var type = obj?.GetType();
        return type?.GetField(name, Members)?.GetValue(obj) ?? type?.GetProperty(name, Members)?.GetValue(obj);
    }
}
