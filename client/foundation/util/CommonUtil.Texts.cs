using System;
using System.Globalization;

namespace Cinderhold;

// Formats amounts and durations (in seconds) for the player.
public static partial class CommonUtil
{
    private static readonly (int Value, string Letters)[] _romanNumbers =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"),
        (5, "V"), (4, "IV"), (1, "I"),
    ];

    private static readonly string?[] _intStringCacheArr = new string?[ushort.MaxValue + 1];

    /// <summary>
    /// Formats a small number. Its text is created only once, since tables and menus request the same ones all the time.
    /// </summary>
    public static string GetUnsignedShortIntString(ushort value) =>
        _intStringCacheArr[value] ??= value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Formats a duration as a clock, or as whole days if it is at least one day.</summary>
    public static string ParseTimeToString(long duration) => duration < ONE_DAY_SECONDS ? Clock(duration) : Days(duration);

    /// <summary>Formats a duration in its largest unit: days, hours or minutes.</summary>
    public static string ParseItemTimeToString(long duration) => duration switch
    {
        < ONE_HOUR_SECONDS => Language.GetContent("alliance281", Number(duration / ONE_MINUTE_SENONDS)),
        < ONE_DAY_SECONDS => Hours(duration),
        _ => Days(duration),
    };

    /// <summary>Formats a duration as a clock, or as days and hours.</summary>
    public static string ParseTechTimeToString(long duration) =>
        duration < ONE_DAY_SECONDS ? Clock(duration) : Days(duration) + Hours(duration % ONE_DAY_SECONDS);

    /// <summary>Formats an amount with groups of three digits.</summary>
    public static string GetDiamondString(long value) => value.ToString(value is > 9 or < -9 ? "0,0" : "0", CultureInfo.InvariantCulture);

    public static string GetResourceString(long value) => GetDiamondString(value);

    /// <summary>Formats the whole part of an amount.</summary>
    public static string GetResourceString(double value) => GetDiamondString((long)value);

    public static string GetLevelString(int level) => $"Lv {level}";

    /// <summary>Formats amounts from a thousand on as "1.23k", and from a million on as "1.23m".</summary>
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
