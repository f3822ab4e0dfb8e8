/*
 * Looks up a key and converts the stored object to the requested type, independent of the system's
 * culture. The default replaces only an absent key: a stored null is converted instead, and a
 * value that cannot be converted throws.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Reads typed values from dictionaries of objects.</summary>
public static class CollectionExtensions
{
    /// <summary>
    /// A key that is stored with null gives null, not the default.
    /// </summary>
    public static object? GetObjectValue(this Dictionary<string, object?> map, string key, object? defaultValue) =>
        map.TryGetValue(key, out var value) ? value : defaultValue;

    public static float GetFloatValue(this Dictionary<string, object?> map, string key, float defaultValue) =>
        map.TryGetValue(key, out var value) ? Convert.ToSingle(value, CultureInfo.InvariantCulture) : defaultValue;

    /// <summary>
    /// Fractions are rounded, and halves go to the even number: a double of 2.5 gives 2 and 3.5
    /// gives 4. A stored null gives 0.
    /// </summary>
    public static int GetIntValue(this Dictionary<string, object?> map, string key, int defaultValue) =>
        map.TryGetValue(key, out var value) ? Convert.ToInt32(value, CultureInfo.InvariantCulture) : defaultValue;

    /// <summary>
    /// Numbers other than 0 are true. A text must be "true" or "false", so "1" as a text throws.
    /// </summary>
    public static bool GetBoolValue(this Dictionary<string, object?> map, string key, bool defaultValue) =>
        map.TryGetValue(key, out var value) ? Convert.ToBoolean(value, CultureInfo.InvariantCulture) : defaultValue;

    /// <summary>
    /// A stored null gives an empty text.
    /// </summary>
    public static string? GetStringValue(this Dictionary<string, object?> map, string key, string? defaultValue) =>
        map.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture) ?? "" : defaultValue;

    /// <summary>Logs an error when the key is absent.</summary>
    public static bool TryGetValueWithLog<TKey, TValue>(this Dictionary<TKey, TValue> map, TKey key,
        [MaybeNullWhen(false)] out TValue value, string dictionaryName) where TKey : notnull
    {
        if (map.TryGetValue(key, out value)) return true;
        Log.Error($"Dictionary {dictionaryName} don't have key: {key}");
        return false;
    }
}
