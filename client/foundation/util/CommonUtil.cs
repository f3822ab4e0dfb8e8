using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Parses texts from the tables, whose parts are separated by "|", "," and ":". Numbers have the same format in all languages; an
/// invalid number is an error.
/// </summary>
public static partial class CommonUtil
{
    public const int ONE_DAY_SECONDS = 86400;
    public const int ONE_HOUR_SECONDS = 3600;
    public const int ONE_MINUTE_SENONDS = 60;

    public static char colonseparator = ':';
    public static char commaSeparator = ',';
    public static char lineSeparator = '|';

    /// <summary>Stored for scripts only.</summary>
    public static int mainThreadId;

    public static string[]? SplitString(string? text, char separator) =>
        string.IsNullOrEmpty(text) ? null : text.Split(separator);

    public static List<string>? SplitStrToList(string? text, char separator) => SplitString(text, separator)?.ToList();

    public static byte[]? SplitStringToByteArray(string? text, char separator) =>
        Convert(SplitString(text, separator), part => byte.Parse(part, CultureInfo.InvariantCulture));

    public static int[]? SplitStringToIntArray(string? text, char separator) => Convert(SplitString(text, separator), ParseInt);

    public static HashSet<int>? SplitStringToIntSet(string? text, char separator) =>
        SplitStringToIntArray(text, separator)?.ToHashSet();

    public static float[]? SplitStringToFloatArray(string? text, char separator) =>
        Convert(SplitString(text, separator), ParseFloat);

    public static long[]? SplitStringToLongArray(string? text, char separator) =>
        Convert(SplitString(text, separator), part => long.Parse(part, CultureInfo.InvariantCulture));

    /// <summary>
    /// Returns a zero vector unless the text has exactly two parts. The next two methods do the same with three and four.
    /// </summary>
    public static Vector2 SplitStringToVector2(string? text, char separator) =>
        SplitString(text, separator) is [var x, var y] ? new Vector2(ParseFloat(x), ParseFloat(y)) : default;

    public static Vector3 SplitStringToVector3(string? text, char separator) =>
        SplitString(text, separator) is [var x, var y, var z] ? new Vector3(ParseFloat(x), ParseFloat(y), ParseFloat(z)) : default;

    public static Vector4 SplitStringToVector4(string? text, char separator) =>
        SplitString(text, separator) is [var x, var y, var z, var w]
            ? new Vector4(ParseFloat(x), ParseFloat(y), ParseFloat(z), ParseFloat(w))
            : default;

    /// <summary>Splits a text into parts and their fields. Empty parts are skipped.</summary>
    public static List<List<string>> ParseAttributeToList(string? text, char first, char second) =>
        [.. (SplitString(text, first) ?? []).Where(part => part.Length > 0).Select(part => part.Split(second).ToList())];

    /// <summary>Adds the numbers of each part to a list; an empty part adds null.</summary>
    public static void ParseAttributeToList(string? text, char first, char second, List<int[]?> list)
    {
        foreach (var part in SplitString(text, first) ?? []) list.Add(SplitStringToIntArray(part, second));
    }

    /// <summary>Parses a size such as "2|3"; without one, the size is 1 by 1.</summary>
    public static Vector2Int GetVector2IntSize(string? size)
    {
        if (string.IsNullOrEmpty(size)) return Vector2Int.One;
        var parts = size.Split('|');
        return new Vector2Int(ParseInt(parts[0]), ParseInt(parts[1]));
    }

    /// <summary>The cells of a grid of this size, row by row.</summary>
    public static Vector2Int[] GetVector2IntArrBySize(string? size)
    {
        if (string.IsNullOrEmpty(size)) return [];
        var grid = GetVector2IntSize(size);
        var cells = new Vector2Int[grid.X * grid.Y];
        for (var i = 0; i < cells.Length; i++) cells[i] = new Vector2Int(i % grid.X, i / grid.X);
        return cells;
    }

    private static int ParseInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static float ParseFloat(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    private static T[]? Convert<T>(string[]? parts, Converter<string, T> read) =>
        parts == null ? null : Array.ConvertAll(parts, read);
}
