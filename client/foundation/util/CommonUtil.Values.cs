using System;
using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Cinderhold.Engine;

namespace Cinderhold;

// Reads single values from texts, property tables and JSON.
public static partial class CommonUtil
{
    private static readonly char[] _percentTrimChars = ['%', ' '];

    public static int GetIntValue(string? text, int defaultValue) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static long GetLongValue(string? text) => long.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : -1;

    public static float GetFloatValue(string? text, float defaultValue) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static bool GetBoolValue(string? text, bool defaultValue) => bool.TryParse(text, out var value) ? value : defaultValue;

    public static bool IsNumeric(string? text) => double.TryParse(text, CultureInfo.InvariantCulture, out _);

    /// <summary>The number after the first divider, as in "lv_12"; 0 when there is none.</summary>
    public static int GetNumFromStringEnd(string text, char divider)
    {
        var end = text.IndexOf(divider) + 1;
        return end == 0 || end == text.Length ? 0 : ParseInt(text[end..]);
    }

    public static int[]? ConvertStrArr2IntArr(string[]? texts) => texts is { Length: > 0 } ? Convert(texts, ParseInt) : null;

    /// <summary>An empty text returns the default value.</summary>
    public static float[]? ConvertStrArr2FloatArr(string?[]? texts, float defaultValue) => texts is { Length: > 0 }
        ? Array.ConvertAll(texts, text => string.IsNullOrEmpty(text) ? defaultValue : ParseFloat(text))
        : null;

    // The tables store all properties as texts. A value of another type counts as missing.
    public static string? GetStringValue(Hashtable properties, string name) => properties[name] as string;

    public static int GetIntValue(Hashtable properties, string name, int defaultValue) =>
        GetIntValue(GetStringValue(properties, name), defaultValue);

    public static int GetIntValue(Hashtable properties, string name, int minimum, int maximum, int defaultValue)
    {
        var value = GetIntValue(properties, name, defaultValue);
        return value < minimum ? minimum : Math.Min(value, maximum);
    }

    public static byte GetByteValue(Hashtable properties, string name) =>
        byte.TryParse(GetStringValue(properties, name), CultureInfo.InvariantCulture, out var value) ? value : (byte)0;

    public static int GetShortValue(Hashtable properties, string name) =>
        short.TryParse(GetStringValue(properties, name), CultureInfo.InvariantCulture, out var value) ? value : -1;

    public static long GetLongValue(Hashtable properties, string name) => GetLongValue(GetStringValue(properties, name));

    public static double GetDoubleValue(Hashtable properties, string name) =>
        double.TryParse(GetStringValue(properties, name), CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static float GetFloatValue(Hashtable properties, string name, float defaultValue) =>
        GetFloatValue(GetStringValue(properties, name), defaultValue);

    /// <summary>Reads "15%" as 0.15.</summary>
    public static float GetPercentToFloatValue(Hashtable properties, string name, float defaultValue) =>
        float.TryParse(GetStringValue(properties, name)?.Trim(_percentTrimChars), CultureInfo.InvariantCulture, out var value)
            ? value / 100
            : defaultValue;

    public static bool GetBoolValue(Hashtable properties, string name, bool defaultValue) =>
        GetBoolValue(GetStringValue(properties, name), defaultValue);

    /// <summary>Converts "1.2.3" to 10203; 0 when the text is not a version.</summary>
    public static int GetAppVersionNumber(string? version)
    {
        if (version?.Split('.') is not [var major, var minor, var patch]) return 0;
        try
        {
            return ParseInt(major) * 10000 + ParseInt(minor) * 100 + ParseInt(patch);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return 0;
        }
    }

    /// <summary>Like <see cref="GetAppVersionNumber"/>, but a text without three numbers counts as newer than all versions.</summary>
    public static int ParseApkVersionToNumber(string version)
    {
        if (!version.Contains('.')) return int.MaxValue;
        var parts = SplitStringToIntArray(version, '.');
        return parts is [var major, var minor, var patch] ? major * 10000 + minor * 100 + patch : int.MaxValue;
    }

    public static T? ReadValue<T>(JsonObject json, string key, T? defaultValue)
    {
        ReadValue(json, key, ref defaultValue);
        return defaultValue;
    }

    /// <summary>If the key is missing, the value is not changed.</summary>
    public static bool ReadValue<T>(JsonObject json, string key, ref T? value)
    {
        if (!json.TryGetPropertyValue(key, out var member)) return false;
        value = member.Deserialize<T>();
        return true;
    }

    public static bool HasValue(JsonObject json, string key) => json.ContainsKey(key);

    public static T SafeGetItem<T>(T[] array, int index, T defaultValue) => index < array.Length ? array[index] : defaultValue;

    /// <summary>The number of characters that must be inserted, deleted or replaced to turn one text into the other.</summary>
    public static int Levenshtein_Distance(string a, string b)
    {
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++) row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var above = row[j];
                row[j] = LowerOfThree(above + 1, row[j - 1] + 1, diagonal + (a[i - 1] == b[j - 1] ? 0 : 1));
                diagonal = above;
            }
        }

        return row[b.Length];
    }

    /// <summary>1 for equal texts, and 0 for texts without anything in common.</summary>
    public static float LevenshteinDistancePercent(string a, string b) =>
        1 - (float)Levenshtein_Distance(a, b) / Math.Max(a.Length, b.Length);

    public static int LowerOfThree(int a, int b, int c) => Math.Min(a, Math.Min(b, c));

    /// <summary>The MD5 hash in the form "0A-1B-...". It is used for file names only, not for security.</summary>
    public static string GetBytesHash(byte[] bytes) => BitConverter.ToString(MD5.HashData(bytes));

    public static string GetStringHash(string text) => GetBytesHash(Encoding.UTF8.GetBytes(text));
}
