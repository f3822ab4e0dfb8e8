/*
 * Converts between DateTime and milliseconds since 1970, formats dates, and computes how long it
 * is until a boundary such as midnight or noon. Conversions from a count start in Since1970, whose
 * kind says which zone the count is based on, and then shift to local time or UTC.
 * ParseTimeToString takes a few styles from translated texts and the rest from Pattern. The waits
 * until noon and midnight first convert the given time to local time and then measure to a
 * boundary of that local day.
 */
using System;
using System.Globalization;

namespace Cinderhold;

// Dates, and times in milliseconds since 1970.
public static partial class TimeUtil
{
    /// <summary>
    /// A count is converted to local time first, whereas the DateTime overload prints the value in
    /// whatever zone it already has.
    /// </summary>
    public static string ParseTimeToString(long time, TimeStyle timeStyle) =>
        ParseTimeToString(ConvertJavaMiliSecondToDateTime(time), timeStyle);

    public static string ParseTimeToString(DateTime dateTime, TimeStyle timeStyle) => timeStyle switch
    {
        TimeStyle.DDHHMMSS => Text("keyItemcontent089", dateTime.Day, dateTime.Hour, dateTime.Minute, dateTime.Second),
        TimeStyle.DDHH => Text("public323", dateTime.Day, dateTime.Hour),
        _ => dateTime.ToString(Pattern(timeStyle), CultureInfo.InvariantCulture),
    };

    public static string ParseTimeToString(long startTime, long endTime, TimeStyle timeStyle) =>
        ParseTimeToString(startTime, timeStyle) + "-" + ParseTimeToString(endTime, timeStyle);

    public static string ParseTimeToString(DateTime startTime, DateTime endTime, TimeStyle timeStyle) =>
        ParseTimeToString(startTime, timeStyle) + "-" + ParseTimeToString(endTime, timeStyle);

    /// <summary>Converts a time to local time.</summary>
    public static DateTime ConvertJavaMiliSecondToDateTime(long javaMS, DateTimeKind kind = DateTimeKind.Utc) =>
        Since1970(javaMS, kind).ToLocalTime();

    /// <summary>
    /// A UTC value stays as it is; for the Local and Unspecified kinds, ToUniversalTime takes the
    /// value as local and shifts it.
    /// </summary>
    public static DateTime ConvertJavaMiliSecondToUTCDateTime(long javaMS, DateTimeKind kind = DateTimeKind.Utc) =>
        Since1970(javaMS, kind).ToUniversalTime();

    /// <summary>
    /// Subtracting DateTime values ignores their Kind, so dt must already be in the zone that the
    /// count is meant for. The cast drops fractions of a millisecond.
    /// </summary>
    public static long ConvertDateTimeToMiliSecond(DateTime dt, DateTimeKind kind = DateTimeKind.Utc) =>
        (long)(dt - Since1970(0, kind)).TotalMilliseconds;

    public static long GetTimeStamp() => ConvertDateTimeToMiliSecond(DateTime.UtcNow);

    /// <summary>
    /// The long literal makes the product 64 bits wide; as an int it would overflow above 35791
    /// minutes.
    /// </summary>
    public static long ParseMinuteToMillisecond(int minute) => minute * 60000L;

    public static long ParseDayToMillisecond(int days) => days * ONE_DAY_MILLISECOND;

    /// <summary>The last second of the given time's day.</summary>
    public static long ToNextDay(long now, DateTimeKind kind = DateTimeKind.Utc) =>
        ConvertDateTimeToMiliSecond(LastSecondOf(Since1970(now, kind)), kind);

    /// <summary>The milliseconds until the beginning of next Monday; on a Sunday, of the Monday a week later.</summary>
    public static long ToNextMonday(long now, DateTimeKind kind = DateTimeKind.Utc)
    {
        // DayOfWeek is 0 on Sunday, so Monday adds 7 days, Saturday 2 and Sunday 8.
        var monday = DateTime.Today.AddDays(8 - (int)DateTime.Today.DayOfWeek);
        return unchecked((int)(long)(monday - Since1970(now, kind)).TotalMilliseconds);
    }

    /// <summary>The milliseconds until the next local midnight.</summary>
    public static long GetNextDayTimeStamp(long now, DateTimeKind kind = DateTimeKind.Utc)
    {
        var local = ConvertJavaMiliSecondToDateTime(now, kind);
        // LastSecondOf stops at 23:59:59, so the extra 1000 reaches midnight: 23:59:58 gives 2000.
        return (long)(LastSecondOf(local) - local).TotalMilliseconds + 1000;
    }

    /// <summary>The milliseconds until noon of the same day; 0 or less after noon.</summary>
    public static long GetNoonTimeStamp(long now, DateTimeKind kind = DateTimeKind.Utc)
    {
        var local = ConvertJavaMiliSecondToDateTime(now, kind);
        return (long)(local.Date.AddHours(12) - local).TotalMilliseconds + 1000;
    }

    /// <summary>The milliseconds until the next noon or midnight by the server's clock.</summary>
    public static long GetNoonOrNextDayTimeStamp(long now, DateTimeKind kind = DateTimeKind.Utc)
    {
        // The server's time replaces the argument, and both calls below measure from this one
        // value.
        now = ClientConfig.serverTime;
        long noon = GetNoonTimeStamp(now, kind);
        // At 15:00 local time noon is negative, so the result is the 32400000 ms until midnight.
        return noon > 0 ? noon : GetNextDayTimeStamp(now, kind);
    }

    /// <summary>
    /// DDHHMM and YYYYMDDHHMMSS have no pattern here and get the full date and time of the last
    /// line.
    /// </summary>
    private static string Pattern(TimeStyle style) => style switch
    {
        TimeStyle.YYYYMMDD => "yyyy-MM-dd",
        TimeStyle.HHMMSS => "HH:mm:ss",
        TimeStyle.HHMM => "HH:mm",
        TimeStyle.MMSS => "mm:ss",
        TimeStyle.SS => "ss",
        TimeStyle.SSmmmm => "ss.fff",
        TimeStyle.YYYYMMDDWithPoint => "yyyy.MM.dd",
        TimeStyle.YYYYMMDDHHMM => "yyyy-MM-dd HH:mm",
        TimeStyle.MMDDHHMM => "MM/dd HH:mm",
        _ => "yyyy.MM.dd HH:mm:ss",
    };

    private static DateTime Since1970(long millisecond, DateTimeKind kind) =>
        new DateTime(1970, 1, 1, 0, 0, 0, kind).AddMilliseconds(millisecond);

    /// <summary>
    /// Cuts off the time of day, so each moment of a day gives the same 23:59:59.
    /// </summary>
    private static DateTime LastSecondOf(DateTime day) => day.Date.AddDays(1).AddSeconds(-1);
}
