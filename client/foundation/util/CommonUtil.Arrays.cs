using System;
using System.Collections.Generic;
using System.Globalization;

namespace Cinderhold;

// Parses arrays from texts such as "1:2|3:4". The tables are read again and again, so most arrays are created only once for each
// text. They are shared and must not be changed.
public static partial class CommonUtil
{
    private static readonly Dictionary<string, float[]?[]> m_flotTwoArray = [];
    private static readonly Dictionary<string, string[]?[]> m_stringTwoArray = [];
    private static readonly int[] m_intArrayEmpty = [];
    private static readonly Dictionary<string, int[]> m_intArray = [];
    private static readonly float[] m_floatArrayEmpty = [];
    private static readonly Dictionary<string, float[]> m_floatArray = [];
    private static readonly string[] m_stringArrayEmpty = [];
    private static readonly Dictionary<string, string[]> m_stringArray = [];

    /// <summary>Parses rows of items; an empty row is null.</summary>
    public static int[]?[]? StrToIntTwoArr(string? text) => Rows(text, SplitStringToIntArray);

    public static float[]?[]? StrToFloatTwoArr(string? text) =>
        string.IsNullOrEmpty(text) ? null : Cached(m_flotTwoArray, text, static t => Rows(t, SplitStringToFloatArray)!);

    public static string[]?[]? StrToStringTwoArr(string? text) =>
        string.IsNullOrEmpty(text) ? null : Cached(m_stringTwoArray, text, static t => Rows(t, SplitString)!);

    /// <summary>An item that is not a number counts as 0.</summary>
    public static int[] StrToIntOneArr(string? text) => string.IsNullOrEmpty(text)
        ? m_intArrayEmpty
        : Cached(m_intArray, text, static t => Array.ConvertAll(t.Split(lineSeparator), part => GetIntValue(part, 0)));

    public static int[]? StrToIntOneArr(string? text, char separator) => SplitStringToIntArray(text, separator);

    public static float[] StrToFloatOneArr(string? text) =>
        string.IsNullOrEmpty(text) ? m_floatArrayEmpty : Cached(m_floatArray, text, static t => SplitStringToFloatArray(t, lineSeparator)!);

    public static string[] StrToStringOneArr(string? text) =>
        string.IsNullOrEmpty(text) ? m_stringArrayEmpty : Cached(m_stringArray, text, static t => t.Split(lineSeparator));

    private static T[]?[]? Rows<T>(string? text, Func<string?, char, T[]?> read) =>
        Convert(SplitString(text, lineSeparator), row => read(row, colonseparator));

    private static T Cached<T>(Dictionary<string, T> cache, string text, Func<string, T> read)
    {
        if (!cache.TryGetValue(text, out var array)) cache.Add(text, array = read(text));
        return array;
    }
}
