using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Parses the parameters that a level gives to single elements.</summary>
internal static class ElementParam
{
    public static int Int(ZEraseElement element, string? text) =>
        TryInt(text, out int value) ? value : throw Wrong(element, "a whole number", text);

    /// <summary>Returns the parameter as a number. If it is none, returns the default and stores it as the parameter.</summary>
    public static int IntOr(int fallback, ref string? text)
    {
        if (TryInt(text, out int value)) return value;
        text = fallback.ToString(CultureInfo.InvariantCulture);
        return fallback;
    }

    public static bool Bool(ZEraseElement element, string? text) =>
        bool.TryParse(text, out bool value) ? value : throw Wrong(element, "true or false", text);

    /// <summary>Parses a parameter of numbers separated by colons.</summary>
    public static int[] Ints(ZEraseElement element, string? text, int least)
    {
        var parts = (text ?? "").Split(':');
        if (parts.Length < least) throw Wrong(element, $"{least} numbers divided by ':'", text);
        return Array.ConvertAll(parts, part => TryInt(part, out int value) ? value : throw Wrong(element, "numbers divided by ':'", text));
    }

    public static FormatException Wrong(ZEraseElement element, string expected, string? text) =>
        new($"{element.name}: expected {expected} as its parameter, got '{text}'");

    private static bool TryInt(string? text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);
}
