using System;
using System.Globalization;

namespace Cinderhold;

// Amounts and spans of time, in seconds, as the player reads them.
public static partial class CommonUtil
{
    private static readonly (int Value, string Letters)[] _romanNumbers =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly string?[] _intStringCacheArr = new string?[ushort.MaxValue + 1];

    /// <summary>The text of a small number, made once: tables and menus ask for the same ones all the time.</summary>
    public static string GetUnsignedShortIntString(ushort value) =>
        _intStringCacheArr[value] ??= value.ToString(CultureInfo.InvariantCulture);

    /// <summary>A clock, or the whole days when there are any.</summary>
    public static string ParseTimeToString(long duration) => duration < ONE_DAY_SECONDS ? Clock(duration) : Days(duration);

    /// <summary>The largest unit: days, hours or minutes.</summary>
    public static string ParseItemTimeToString(long duration) => duration switch
    {
        < ONE_HOUR_SECONDS => Language.GetContent("alliance281", Number(duration / ONE_MINUTE_SENONDS)),
        < ONE_DAY_SECONDS => Hours(duration),
        _ => Days(duration),
    };

    /// <summary>A clock, or the days and hours.</summary>
    public static string ParseTechTimeToString(long duration) =>
        duration < ONE_DAY_SECONDS ? Clock(duration) : Days(duration) + Hours(duration % ONE_DAY_SECONDS);

    /// <summary>An amount with its digits in groups of three.</summary>
    public static string GetDiamondString(long value) => value.ToString(value is > 9 or < -9 ? "0,0" : "0", CultureInfo.InvariantCulture);

    public static string GetResourceString(long value) => GetDiamondString(value);

    /// <summary>The whole part of an amount.</summary>
    public static string GetResourceString(double value) => GetDiamondString((long)value);

    public static string GetLevelString(int level) => $"Lv {level}";

    /// <summary>From a thousand on "1.23k", from a million on "1.23m".</summary>
    public static string FormatFightCapacity(long value) => value switch
    {
        > 999999 => (value / 1000000f).ToString("0.00", CultureInfo.InvariantCulture) + "m",
        < 1000 => Number(value),
        _ => (value / 1000f).ToString("0.00", CultureInfo.InvariantCulture) + "k",
    };

    public static string GetRomanNumber(int number)
    {
        var roman = "";
        foreach (var (value, letters) in _romanNumbers)
            for (; number >= value; number -= value)
                roman += letters;
        return roman;
    }

    private static string Clock(long duration) => string.Create(CultureInfo.InvariantCulture,
        $"{duration / ONE_HOUR_SECONDS:D2}:{duration % ONE_HOUR_SECONDS / 60:D2}:{duration % ONE_HOUR_SECONDS % 60:D2}");

    private static string Days(long duration) => Language.GetContent("keyItemName101", Number(duration / ONE_DAY_SECONDS));

    private static string Hours(long duration) => Language.GetContent("keyItemName100", Number(duration / ONE_HOUR_SECONDS));

    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);
}
