using System;
using System.Collections.Generic;

namespace Cinderhold;

// Parses dictionaries from texts such as "1:2,3:4". A pair without a value is skipped, and anything after a second separator in a
// pair is ignored. The parsers treat errors differently, since existing tables depend on each of them.
public static partial class CommonUtil
{
    /// <summary>A duplicate key is an error.</summary>
    public static Dictionary<string, string> ParseToDictionary(string? text, char pairSeparator, char keySeparator)
    {
        ParseToDictionary(text, pairSeparator, keySeparator, out Dictionary<string, string> result);
        return result;
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char keySeparator, out Dictionary<string, string> result)
    {
        var parsed = result = [];
        ParsePairs(text, pairSeparator, keySeparator, parsed.Add);
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char keySeparator, out Dictionary<int, float> result)
    {
        var parsed = result = [];
        ParsePairs(text, pairSeparator, keySeparator, (key, value) => parsed.Add(ParseInt(key), ParseFloat(value)));
    }

    public static void ParseToDictionary(string? text, char pairSeparator, char keySeparator, out Dictionary<string, int> result)
    {
        var parsed = result = [];
        ParsePairs(text, pairSeparator, keySeparator, (key, value) => parsed.Add(key, ParseInt(value)));
    }

    /// <summary>For a duplicate key, the last value counts. An empty text or a key without a value is an error.</summary>
    public static void ParseToDictionary(string text, char pairSeparator, char keySeparator, out Dictionary<int, int> result)
    {
        var parsed = result = [];
        if (text.Contains(pairSeparator))
        {
            ParsePairs(text, pairSeparator, keySeparator, (key, value) => parsed[ParseInt(key)] = ParseInt(value));
            return;
        }

        var pair = text.Split(keySeparator);
        parsed[ParseInt(pair[0])] = ParseInt(pair[1]);
    }

    /// <summary>For a duplicate key, the first value counts.</summary>
    public static void ParseToILDictionary(string? text, char pairSeparator, char keySeparator, out ILDictionary<string, int> result)
    {
        var parsed = result = new ILDictionary<string, int>();
        ParsePairs(text, pairSeparator, keySeparator, (key, value) => parsed.Add(key, ParseInt(value)));
    }

    public static void ParseToILDictionary(string? text, char pairSeparator, char keySeparator, out ILDictionary<string, string> result)
    {
        var parsed = result = new ILDictionary<string, string>();
        ParsePairs(text, pairSeparator, keySeparator, parsed.Add);
    }

    public static void ParseToILDictionary(string text, char pairSeparator, char keySeparator, out ILDictionary<int, int> result)
    {
        var parsed = result = new ILDictionary<int, int>();
        ArgumentNullException.ThrowIfNull(text);
        ParsePairs(text, pairSeparator, keySeparator, (key, value) => parsed.Add(ParseInt(key), ParseInt(value)));
    }

    /// <summary>Without the first separator, the whole text is one pair.</summary>
    public static void ParseToILDictionary2(string text, char first, char second, out ILDictionary<int, int> result)
    {
        if (text.Contains(first))
        {
            ParseToILDictionary(text, first, second, out result);
            return;
        }

        result = new ILDictionary<int, int>();
        if (text.Split(second) is [var key, var value, ..]) result.Add(ParseInt(key), ParseInt(value));
    }

    private static void ParsePairs(string? text, char pairSeparator, char keySeparator, Action<string, string> add)
    {
        foreach (var pair in SplitString(text?.Trim(), pairSeparator) ?? [])
            if (pair.Split(keySeparator) is [var key, var value, ..])
                add(key, value);
    }
}
