using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>The server's clock, dates and durations, in seconds since 1970.</summary>
public static class TimeUtils
{
    private const string DateAndTime = "yyyy-MM-dd HH:mm:ss";
    private const int Minute = 60, Hour = 3600, Day = 86400, Month = 30 * Day, Year = 360 * Day;

    private static readonly DateTime dataTime1970 = new(1970, 1, 1);

    /// <summary>The number of seconds by which the local clock is ahead of the server's.</summary>
    public static long timeSub;

    private static DateTime curTime;
    private static int curTimeFrameCount;
    private static int lastTimeFrameCount = -1;

    public static int ServerTime => (int)(ClientConfig.serverTime / 1000);

    public static int UnixTimeStamp() => (int)(DateTime.UtcNow - dataTime1970).TotalSeconds;

    /// <summary>Whether the end of the maintenance is still in the future.</summary>
    public static bool isMaintance(int time) => time >= UnixTimeStamp();

    /// <summary>The time of this machine, in milliseconds or in seconds.</summary>
    public static long GetLocalTimeMilliseconds(bool bflag)
    {
        var since = DateTime.UtcNow - dataTime1970;
        return Convert.ToInt64(bflag ? since.TotalSeconds : since.TotalMilliseconds);
    }

    public static long GetCurrentTimeMilliseconds() => GetLocalTimeMilliseconds(false) - timeSub * 1000;

    public static int GetCurrentTimeSec() => (int)(GetCurrentTimeMilliseconds() * 0.001);

    public static DateTime CurTime() => GetCurrentTimeSec().ToDateTime();

    public static void SetFrameCount(int frameCount) => curTimeFrameCount = frameCount;

    /// <summary>The local time. It is read once per frame; <see cref="SetFrameCount"/> announces each frame.</summary>
    public static DateTime CurDateTime()
    {
        if (curTimeFrameCount != lastTimeFrameCount)
        {
            curTime = DateTime.Now;
            lastTimeFrameCount = curTimeFrameCount;
        }

        return curTime;
    }

    /// <summary>Today's date as a number, such as 20261226.</summary>
    public static int GetLocalDate()
    {
        var today = DateTime.Now;
        return today.Year * 10000 + today.Month * 100 + today.Day;
    }

    public static string GetTimeSecondsDes(long endTime) => Since1970(endTime).ToString(DateAndTime);

    public static string GetTimeSeconds_LocalZone_Des(long endTime) =>
        DateTime.SpecifyKind(Since1970(endTime), DateTimeKind.Utc).ToLocalTime().ToString(DateAndTime);

    public static string GetTimeSecondsWithComma(long endTime) => Since1970(endTime).ToString("yyyy.MM.dd");

    public static string GetTimeSecondsWithXieGang(long endTime) => Since1970(endTime).ToString("yyyy/MM/dd");

    /// <summary>The time of the given hour today; for 0, the next midnight.</summary>
    public static string GetDate(int hour)
    {
        var now = ServerTime.ToDateTime();
        var then = now.AddHours((hour != 0 ? hour : 24) - now.Hour);
        return GetTimeSecondsDes(then.Date.AddHours(then.Hour).ToUnixTime());
    }

    /// <summary>The next date after today with the given day of the week, where 0 is Sunday.</summary>
    public static string GetDateByDayofWeek(int week)
    {
        var now = ServerTime.ToDateTime();
        var today = (int)now.DayOfWeek;
        return GetTimeSecondsDes(now.Date.AddDays(today < week ? week - today : week + 7 - today).ToUnixTime());
    }

    public static string FormatSecondsToHhmmss(int seconds) => seconds < 1
        ? "00:00:00"
        : $"{FormatNumberTo2BitNumber(seconds / Hour)}:{FormatNumberTo2BitNumber(seconds / 60 % 60)}:{FormatNumberTo2BitNumber(seconds % 60)}";

    public static string FormatNumberTo2BitNumber(int num) => num > 9 ? Number(num) : "0" + Number(num);

    /// <summary>Formats a duration like a clock, with the number of days in front if there are any.</summary>
    public static string GetTimeTwoDesc(long seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        if (span.TotalDays >= 1) return $"{span.Days}{Language.GetContent("time_display_day")} {span:hh\\:mm\\:ss}";
        return span.ToString((int)span.TotalHours != 0 ? @"hh\:mm\:ss" : @"mm\:ss");
    }

    public static string GetDDHHMMSS(long seconds) => GetTimeTwoDesc(seconds);

    /// <summary>Formats a duration in words, beginning with its largest unit.</summary>
    public static string GetTimeDesc(long seconds)
    {
        var span = TimeSpan.FromSeconds(seconds);
        var hours = (int)span.TotalHours;
        if (hours >= 1) return Language.GetContent("time_hour", Number(hours), Number(span.Minutes), Number(span.Seconds));
        return span.Minutes >= 1
            ? Language.GetContent("time_min", Number(span.Minutes), Number(span.Seconds))
            : Language.GetContent("time_sec", Number(span.Seconds));
    }

    /// <summary>Formats the time that has passed since the given time.</summary>
    public static string FormatTime(long time, bool includeTime)
    {
        var ago = ServerTime - time;
        var days = ago / Day;
        return ago switch
        {
            <= Minute => Language.GetContent("common.ago.justnow"),
            <= Hour => Language.GetContent("common.ago.minutes", Number(ago / Minute)),
            < Day => Language.GetContent("common.ago.hours", Number(ago / Hour)),
            < 2 * Day => Language.GetContent("common.ago.yesterday"),
            < Month => Language.GetContent("common.ago.days", Number(days)),
            < Year => Language.GetContent("common.ago.months", Number(Math.Max(1, days / 30))),
            _ => Language.GetContent("common.ago.years", Number(Math.Max(1, days / 365))),
        };
    }

    public static string GetWeekDay(DateTime dt) => Language.GetContent("common.ago.date" + (int)dt.DayOfWeek);

    /// <summary>Formats a countdown, such as "1D 01:01:01".</summary>
    public static string FormatTimeWithDay(long time) =>
        time < Day ? FormatTimeWithNoDay(time) : $"{time / Day}D {FormatTimeWithNoDay(time)}";

    /// <summary>Formats a countdown without its whole days, such as "01:01:01".</summary>
    public static string FormatTimeWithNoDay(long time) => time < 0 ? "0" : TimeSpan.FromSeconds(time).ToString(@"hh\:mm\:ss");

    /// <summary>Periods that only touch do not overlap.</summary>
    public static bool HaveIntersectTime(int startTimeA, int endTimeA, int startTimeB, int endTimeB) =>
        startTimeA >= startTimeB && startTimeA < endTimeB
        || endTimeA > startTimeB && endTimeA <= endTimeB
        || startTimeA <= startTimeB && endTimeA >= endTimeB;

    private static DateTime Since1970(long seconds) => dataTime1970.AddSeconds(seconds);

    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);
}
