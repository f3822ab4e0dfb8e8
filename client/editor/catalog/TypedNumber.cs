using System;
using System.Globalization;

namespace ZMatch3Editor;

/// <summary>
/// Converts between numbers and text. The editor stores numbers as the entered text, and reads them when they are used.
/// </summary>
public static class TypedNumber
{
    public static string Of(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static bool TryRead(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    public static int ReadOr(string text, int otherwise = 0) => TryRead(text, out int number) ? number : otherwise;

    /// <param name="what">The name of the field for the error message.</param>
    /// <exception cref="FormatException">The text is not a whole number.</exception>
    public static int Read(string text, string what) =>
        TryRead(text, out int number) ? number : throw new FormatException($"{what}: expected a whole number, got '{text}'");
}
