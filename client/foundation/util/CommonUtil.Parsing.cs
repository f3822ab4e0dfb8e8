/*
 * Turns the texts of table cells into arrays, vectors, lists and dictionaries, reading numbers the
 * same way under every system culture. The plain splitters go through Split and make a new array
 * for each call, while most of the StrTo readers go through Cached, which keeps one array per text
 * in a static dictionary for that result type. The dictionary parsers loop over Pairs, which drops
 * broken pairs, and differ in how they treat equal keys and a text with a single pair.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

/// <content>
/// Readers for the texts in table cells: lists such as "1|2|3", pairs such as "10001:5|10002:3". Numbers that cannot be
/// read are errors unless a reader says otherwise.
/// </content>
public static partial class CommonUtil
{
    /// <summary>
    /// Accepts a sign, a decimal point, an exponent and grouping commas, so "1,234.5" reads as
    /// 1234.5.
    /// </summary>
    private const NumberStyles Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    public static readonly char colonseparator = ':';
    public static readonly char commaSeparator = ',';
    public static readonly char lineSeparator = '|';

    /// <summary>For the scripts to keep the number of the main thread in.</summary>
    public static int mainThreadId;

    // Cells repeat: the array of a text is made once and shared, so callers only read it.
    private static readonly Dictionary<string, float[]?[]> m_flotTwoArray = [];
    private static readonly Dictionary<string, string[]?[]> m_stringTwoArray = [];
    /// <summary>
    /// Kept apart from the float and string caches because one text, such as "1|2", may be read as
    /// each type.
    /// </summary>
    private static readonly Dictionary<string, int[]> m_intArray = [];
    private static readonly Dictionary<string, float[]> m_floatArray = [];
    private static readonly Dictionary<string, string[]> m_stringArray = [];
    /// <summary>
    /// An array without elements cannot be changed, so one instance can serve all callers.
    /// </summary>
    private static readonly int[] m_intArrayEmpty = [];
    private static readonly float[] m_floatArrayEmpty = [];
    private static readonly string[] m_stringArrayEmpty = [];

    // Each of these is null for a missing or empty text.
    public static string[]? SplitString(string? text, char separator) => string.IsNullOrEmpty(text) ? null : text.Split(separator);
    /// <summary>
    /// The list is a new one for each call, so the caller may change it.
    /// </summary>
    public static List<string>? SplitStrToList(string? text, char separator) => SplitString(text, separator) is { } parts ? [.. parts] : null;
    public static byte[]? SplitStringToByteArray(string? text, char separator) => Split(text, separator, ToByte);
    public static int[]? SplitStringToIntArray(string? text, char separator) => Split(text, separator, ToInt);
    /// <summary>
    /// Repeated numbers collapse: "3|3|5" split at '|' gives a set of 3 and 5.
    /// </summary>
    public static HashSet<int>? SplitStringToIntSet(string? text, char separator) => Split(text, separator, ToInt) is { } parts ? [.. parts] : null;
    public static float[]? SplitStringToFloatArray(string? text, char separator) => Split(text, separator, ToFloat);
    public static long[]? SplitStringToLongArray(string? text, char separator) => Split(text, separator, ToLong);

    // Another count of numbers than the vector has gives the zero vector.
    public static Vector2 SplitStringToVector2(string? text, char separator) =>
        SplitStringToFloatArray(text, separator) is [var x, var y] ? new Vector2(x, y) : Vector2.Zero;

    /// <summary>
    /// The count is checked after all parts are parsed, so "1|x" throws instead of giving the zero
    /// vector.
    /// </summary>
    public static Vector3 SplitStringToVector3(string? text, char separator) =>
        SplitStringToFloatArray(text, separator) is [var x, var y, var z] ? new Vector3(x, y, z) : Vector3.Zero;

    public static Vector4 SplitStringToVector4(string? text, char separator) =>
        SplitStringToFloatArray(text, separator) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : Vector4.Zero;

    public static Dictionary<string, string> ParseToDictionary(string? text, char pairSeparator, char valueSeparator)
    {
        // The type of the out argument picks the overload, so it has to be written out here.
        ParseToDictionary(text, pairSeparator, valueSeparator, out Dictionary<string, string> dictionary);
        return dictionary;
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char valueSeparator, out Dictionary<string, string> dictionary)
    {
        // Assigned before the loop, so if a later pair throws, the caller's variable already holds
        // the pairs before it.
        dictionary = [];
        // Add throws on an equal key, so "a:1,a:2" is an error here.
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(pair[0], pair[1]);
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char valueSeparator, out Dictionary<string, int> dictionary)
    {
        dictionary = [];
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(pair[0], ToInt(pair[1]));
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char valueSeparator, out Dictionary<int, float> dictionary)
    {
        dictionary = [];
        // Keys are compared as numbers, so "1:0.5,01:2" holds a duplicate and throws.
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(ToInt(pair[0]), ToFloat(pair[1]));
    }

    /// <summary>Unlike its siblings it wants a text, whose only pair may not be broken, and the later of two equal keys wins.</summary>
    public static void ParseToDictionary(string text, char pairSeparator, char valueSeparator, out Dictionary<int, int> dictionary)
    {
        dictionary = [];
        text = text.Trim();
        if (!text.Contains(pairSeparator))
        {
            // Bypasses Pairs, so a lone "5" is not skipped but fails at the missing second part,
            // and an empty text fails as a number.
            string[] only = text.Split(valueSeparator);
            dictionary[ToInt(only[0])] = ToInt(only[1]);
            return;
        }
        // The indexer overwrites where Add would throw: "1:2,1:3" leaves 3 under key 1.
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary[ToInt(pair[0])] = ToInt(pair[1]);
    }

    // The ordered tables keep the first of two equal keys.
    public static void ParseToILDictionary(string? text, char pairSeparator, char valueSeparator, out ILDictionary<string, int> dictionary)
    {
        dictionary = new ILDictionary<string, int>();
        // The value is parsed before Add sees the key, so an unreadable number throws even in a
        // pair whose key is already there.
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(pair[0], ToInt(pair[1]));
    }

    public static void ParseToILDictionary(string? text, char pairSeparator, char valueSeparator, out ILDictionary<string, string> dictionary)
    {
        dictionary = new ILDictionary<string, string>();
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(pair[0], pair[1]);
    }

    public static void ParseToILDictionary(string text, char pairSeparator, char valueSeparator, out ILDictionary<int, int> dictionary)
    {
        // Pairs takes null for an empty text, so without this check a null would quietly give an
        // empty table.
        ArgumentNullException.ThrowIfNull(text);
        dictionary = new ILDictionary<int, int>();
        foreach (string[] pair in Pairs(text, pairSeparator, valueSeparator)) dictionary.Add(ToInt(pair[0]), ToInt(pair[1]));
    }

    /// <summary>Reads a text without the first separator as one pair, and as none without the second.</summary>
    public static void ParseToILDictionary2(string text, char first, char second, out ILDictionary<int, int> dictionary)
    {
        ArgumentNullException.ThrowIfNull(text);
        dictionary = new ILDictionary<int, int>();
        // Trimmed before the searches, so that a blank at either end does not count when a
        // separator is itself a blank.
        text = text.Trim();
        if (text.Contains(first))
        {
            foreach (string[] pair in Pairs(text, first, second)) dictionary.Add(ToInt(pair[0]), ToInt(pair[1]));
        }
        else if (text.Contains(second))
        {
            // The check above ensures at least two parts. With ':' as the second separator, "7:3"
            // and "7:3:9" both store 3 under 7.
            string[] only = text.Split(second);
            dictionary.Add(ToInt(only[0]), ToInt(only[1]));
        }
    }

    public static List<List<string>> ParseAttributeToList(string? text, char first, char second)
    {
        List<List<string>> list = [];
        // Empty parts are dropped, and a part without the second separator becomes a list of one:
        // "a:b||c" gives [a, b] and [c].
        foreach (string part in SplitString(text, first) ?? [])
            if (part != "") list.Add([.. part.Split(second)]);
        return list;
    }

    /// <summary>Appends the numbers of each part; an empty part appends null.</summary>
    public static void ParseAttributeToList(string? text, char first, char second, List<int[]?> list)
    {
        // Keeps what the list already holds and adds one entry per part, so positions match the
        // text: "1:2||3" appends [1, 2], null and [3].
        foreach (string part in SplitString(text, first) ?? []) list.Add(SplitStringToIntArray(part, second));
    }

    // Rows of items, as in "1:2|3:4"; an empty row is null.
    public static int[]?[]? StrToIntTwoArr(string? text) => Split(text, lineSeparator, row => SplitStringToIntArray(row, colonseparator));

    /// <summary>
    /// The rows are shared along with the outer array, so a change to either would show up for
    /// later readers of the same text.
    /// </summary>
    public static float[]?[]? StrToFloatTwoArr(string? text) =>
        string.IsNullOrEmpty(text) ? null : Cached(m_flotTwoArray, text, row => SplitStringToFloatArray(row, colonseparator));

    public static string[]?[]? StrToStringTwoArr(string? text) =>
        string.IsNullOrEmpty(text) ? null : Cached(m_stringTwoArray, text, row => SplitString(row, colonseparator));

    /// <summary>A part that is no number gives 0.</summary>
    public static int[] StrToIntOneArr(string? text) =>
        string.IsNullOrEmpty(text)
            ? m_intArrayEmpty
            : Cached(m_intArray, text, part => int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : 0);

    /// <summary>
    /// Unlike the overload without a separator, this one is not cached, returns null for an empty
    /// text and throws on a part that is no number.
    /// </summary>
    public static int[]? StrToIntOneArr(string? text, char separator) => SplitStringToIntArray(text, separator);

    public static float[] StrToFloatOneArr(string? text) =>
        string.IsNullOrEmpty(text) ? m_floatArrayEmpty : Cached(m_floatArray, text, ToFloat);

    public static string[] StrToStringOneArr(string? text) =>
        string.IsNullOrEmpty(text) ? m_stringArrayEmpty : Cached(m_stringArray, text, part => part);

    /// <summary>Reads "width|height"; 1 by 1 for a missing text.</summary>
    public static Vector2Int GetVector2IntSize(string? text)
    {
        if (string.IsNullOrEmpty(text)) return Vector2Int.One;
        string[] parts = text.Split(lineSeparator);
        // A text with one part, such as "3", throws here, and parts after the second are ignored.
        return new Vector2Int(ToInt(parts[0]), ToInt(parts[1]));
    }

    /// <summary>The cells of a "width|height" field, row by row; none for a missing text.</summary>
    public static Vector2Int[] GetVector2IntArrBySize(string? text)
    {
        if (string.IsNullOrEmpty(text)) return [];
        var size = GetVector2IntSize(text);
        var cells = new Vector2Int[size.X * size.Y];
        // The remainder is the column and the quotient the row: for "3|2", index 4 becomes (1, 1).
        // A width of 0 leaves no cells, so the division is not reached.
        for (int i = 0; i < cells.Length; i++) cells[i] = new Vector2Int(i % size.X, i / size.X);
        return cells;
    }

    /// <summary>
    /// Allows blanks around the number and a leading sign, but no decimal point or grouping. A
    /// number outside the int range throws.
    /// </summary>
    private static int ToInt(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    private static byte ToByte(string text) => byte.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    private static long ToLong(string text) => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    private static float ToFloat(string text) => float.Parse(text, Decimal, CultureInfo.InvariantCulture);

    /// <summary>
    /// Empty parts reach the converter too, so "1||2" throws for number types.
    /// </summary>
    private static T[]? Split<T>(string? text, char separator, Converter<string, T> convert) =>
        string.IsNullOrEmpty(text) ? null : Array.ConvertAll(text.Split(separator), convert);

    private static T[] Cached<T>(Dictionary<string, T[]> cache, string text, Converter<string, T> convert)
    {
        // The conversion runs before Add, so a text that fails to convert is not stored and throws
        // again on the next call. The key is the exact text: "1|2" and "1|2 " have separate
        // entries.
        if (!cache.TryGetValue(text, out var array)) cache.Add(text, array = Array.ConvertAll(text.Split(lineSeparator), convert));
        return array;
    }

    /// <summary>The parts with at least a key and a value; others are skipped.</summary>
    private static IEnumerable<string[]> Pairs(string? text, char pairSeparator, char valueSeparator)
    {
        // Pairs are made one at a time as the caller loops. "1:2,3,4:5:6" yields "1", "2" and then
        // "4", "5", "6", of which callers use the first two. An empty key, as in ":5", still
        // counts as a pair.
        foreach (string part in SplitString(text?.Trim(), pairSeparator) ?? [])
            if (part.Split(valueSeparator) is { Length: > 1 } pair) yield return pair;
    }
}
