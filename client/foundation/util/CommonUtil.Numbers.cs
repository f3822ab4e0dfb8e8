using System.Globalization;

namespace Cinderhold;

/// <content>Numbers as players read them.</content>
public static partial class CommonUtil
{
    private static readonly string?[] _intStringCacheArr = new string?[ushort.MaxValue + 1];

    /// <summary>The decimal text of a small number, made once: tables and menus ask for the same ones all the time.</summary>
    public static string GetUnsignedShortIntString(ushort value) =>
        _intStringCacheArr[value] ??= value.ToString(CultureInfo.InvariantCulture);

    /// <summary>An amount with its digits in groups of three.</summary>
    public static string GetDiamondString(long value) => value.ToString(value is > 9 or < -9 ? "0,0" : "0", CultureInfo.InvariantCulture);

    public static string GetResourceString(long value) => GetDiamondString(value);

    /// <summary>The whole part of an amount.</summary>
    public static string GetResourceString(double value) => GetDiamondString((long)value);
}
