using System;
using System.Globalization;

namespace ZMatch3Editor;

/// <summary>The editor keeps numbers as the texts that were typed, and reads them when they are used.</summary>
public static class TypedNumber
{
    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public static int ReadOr(string text, int otherwise = 0) => TryRead(text, out int number) ? number : otherwise;

    /// <param name="what">Names the field in the message.</param>
    /// <exception cref="FormatException">The text is no whole number.</exception>
    public static int Read(string text, string what) =>
        TryRead(text, out int number) ? number : throw new FormatException($"{what}: expected a whole number, got '{text}'");
}
