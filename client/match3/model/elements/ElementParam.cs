using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Reads what a level says about a single element.</summary>
internal static class ElementParam
{
    public static int Int(ZEraseElement element, string? text) =>
        TryInt(text, out int value) ? value : throw Wrong(element, "a whole number", text);

    /// <summary>The number, or a default that is then written back as the parameter.</summary>
    public static int IntOr(int fallback, ref string? text)
    {
        if (TryInt(text, out int value)) return value;
        text = fallback.ToString(CultureInfo.InvariantCulture);
        return fallback;
    }

    public static bool Bool(ZEraseElement element, string? text) =>
        bool.TryParse(text, out bool value) ? value : throw Wrong(element, "true or false", text);

    /// <summary>The parts of a parameter that is numbers divided by colons.</summary>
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
