using System.Globalization;

namespace Cinderhold;

/// <summary>
/// Formats and parses numbers for the tables. A float has at most 7 digits and a double 15, so that 0.1 is written as 0.1. The
/// format of the class library can be longer, and a number whose text changes would be stored as a text.
/// </summary>
internal static class MetaNumber
{
    private const NumberStyles Decimal = NumberStyles.Float | NumberStyles.AllowThousands;

    public static string ToText(int value) => value.ToString(CultureInfo.InvariantCulture);
    public static string ToText(long value) => value.ToString(CultureInfo.InvariantCulture);
    public static string ToText(float value) => value.ToString("G7", CultureInfo.InvariantCulture);
    public static string ToText(double value) => value.ToString("G15", CultureInfo.InvariantCulture);

    public static bool TryParse(string? text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static bool TryParse(string? text, out long value) =>
        long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static bool TryParse(string? text, out float value) =>
        float.TryParse(text, Decimal, CultureInfo.InvariantCulture, out value);

    public static bool TryParse(string? text, out double value) =>
        double.TryParse(text, Decimal, CultureInfo.InvariantCulture, out value);

    public static int ParseInt(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static long ParseLong(string text) => long.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static float ParseFloat(string text) => float.Parse(text, Decimal, CultureInfo.InvariantCulture);
    public static double ParseDouble(string text) => double.Parse(text, Decimal, CultureInfo.InvariantCulture);

    /// <summary>Whether the text is exactly how the number is written back: true for 7, false for 007 and 1.50.</summary>
    public static bool IsInt(string? text) => TryParse(text, out int value) && ToText(value) == text;
    public static bool IsLong(string? text) => TryParse(text, out long value) && ToText(value) == text;
    public static bool IsFloat(string? text) =>
        TryParse(text, out float value) && float.IsFinite(value) && ToText(value) == text;
    public static bool IsDouble(string? text) =>
        TryParse(text, out double value) && double.IsFinite(value) && ToText(value) == text;
}
