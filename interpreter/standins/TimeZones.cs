using System;
using System.Linq;

namespace Cinderhold.Interpreter;

/// <summary>
/// Replaces the methods that find a time zone by its id. The class library reads the file with this name, which could lie anywhere and
/// be of any length.
/// </summary>
internal static class TimeZones
{
    public static TimeZoneInfo FindSystemTimeZoneById(string id) => TimeZoneInfo.FindSystemTimeZoneById(Checked(id));

    public static bool TryFindSystemTimeZoneById(string id, out TimeZoneInfo? zone)
    {
        zone = null;
        return IsName(id) && TimeZoneInfo.TryFindSystemTimeZoneById(id, out zone);
    }

    public static DateTime ConvertTimeBySystemTimeZoneId(DateTime time, string to) =>
        TimeZoneInfo.ConvertTimeBySystemTimeZoneId(time, Checked(to));

    public static DateTime ConvertTimeBySystemTimeZoneId(DateTime time, string from, string to) =>
        TimeZoneInfo.ConvertTimeBySystemTimeZoneId(time, Checked(from), Checked(to));

    public static DateTimeOffset ConvertTimeBySystemTimeZoneId(DateTimeOffset time, string to) =>
        TimeZoneInfo.ConvertTimeBySystemTimeZoneId(time, Checked(to));

    private static string Checked(string id) => IsName(id) ? id : throw new TimeZoneNotFoundException($"no time zone is named '{id}'");

    private static bool IsName(string id) => !id.StartsWith('/') && !id.Split('/', '\\').Contains("..");
}
