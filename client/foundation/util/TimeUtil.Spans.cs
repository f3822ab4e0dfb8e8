using System;

namespace Cinderhold;

// Each of these functions has a format of its own.
public static partial class TimeUtil
{
    /// <summary>Formats a duration in its largest unit: days, hours or minutes.</summary>
    public static string ParseMillisecondToApproximateString(long millisecond)
    {
        if (IsBeyondSpans(millisecond)) return Language.GetContent("long long ago");
        var span = TimeSpan.FromMilliseconds(millisecond);
        if (span.Days != 0) return Text("keyItemName101", span.Days);
        if (span.Hours != 0) return Text("keyItemName100", span.Hours);
        return Text("keyItemName102", span.Minutes == 0 && span.Seconds != 0 ? 1 : span.Minutes);
    }

    /// <summary>Formats hours, minutes and seconds, each with its unit.</summary>
    public static string ParseMillisecondToReadableString(long millisecond)
    {
        if (IsBeyondSpans(millisecond)) return Language.GetContent("long long ago");
        var span = TimeSpan.FromMilliseconds(millisecond);
        var hasHours = span.Days != 0 || span.Hours != 0;
        var hours = hasHours ? Number(span.Days * 24L + span.Hours) + Language.GetContent("public1100") : "";
        var minutes = hasHours || span.Minutes != 0 ? Number(span.Minutes) + Language.GetContent("public1101") : "";
        return hours + minutes + Number(span.Seconds) + Language.GetContent("public1102");
    }

    /// <summary>Formats only the largest unit that is not 0, such as "3h"; "-1s" if all are 0.</summary>
    public static string ParseMillisecondToShortString(long millisecond)
    {
        var span = TimeSpan.FromMilliseconds(millisecond);
        return span.Days != 0 ? $"{span.Days}d"
            : span.Hours != 0 ? $"{span.Hours}h"
            : span.Minutes != 0 ? $"{span.Minutes}m"
            : span.Seconds != 0 ? $"{span.Seconds}s"
            : "-1s";
    }

    /// <summary>Formats the two largest units, such as "3h5m".</summary>
    /// <param name="showZero">Whether the second unit is written even if it is 0.</param>
    public static string ParseMilliseondToDateFormat(long millisecond, bool showZero)
    {
        var span = TimeSpan.FromMilliseconds(millisecond);
        if (span.Days >= 1) return $"{span.Days}d" + Second(span.Hours, "h");
        if (span.Hours >= 1) return $"{span.Hours}h" + Second(span.Minutes, "m");
        if (span.Minutes >= 1) return $"{span.Minutes}m" + Second(span.Seconds, "s");
        return span.Seconds >= 1 ? $"{span.Seconds}s" : "0s";

        string Second(int count, string unit) => count != 0 || showZero ? count + unit : "";
    }

    /// <summary>Formats a duration like a clock, such as "1d 2:03:04" or "3:04".</summary>
    public static string ParseMilliseondToDateFormat2(long millisecond)
    {
        var span = TimeSpan.FromMilliseconds(millisecond);
        return span.Days >= 1 ? $"{span.Days}d {span.Hours}:{span.Minutes:00}:{span.Seconds:00}"
            : span.Hours >= 1 ? $"{span.Hours}:{span.Minutes:00}:{span.Seconds:00}"
            : span.Minutes >= 1 ? $"{span.Minutes}:{span.Seconds:00}"
            : span.Seconds >= 1 ? $"{span.Seconds}"
            : "0s";
    }

    /// <summary>Formats the time since a player was last online. All times over a week have the same text.</summary>
    public static string ParseMillisecondToOffLineString(long millisecond)
    {
        if (IsBeyondSpans(millisecond)) return Language.GetContent("offline004");
        var span = TimeSpan.FromMilliseconds(millisecond);
        return span.TotalHours < 1 ? Text("offline001", span.Minutes)
            : span.TotalDays < 1 ? Text("offline002", span.Hours)
            : span.TotalDays <= 7 ? Text("offline003", span.Days)
            : Language.GetContent("offline004");
    }

    /// <summary>Formats the age of an entry in an alliance's battle log.</summary>
    public static string ParseMillisecondToLogString(long millisecond)
    {
        var span = TimeSpan.FromMilliseconds(millisecond);
        return span.TotalDays > 1 ? Text("allianceBattleLogTime03", span.Days)
            : span.TotalHours > 1 ? Text("allianceBattleLogTime02", span.Hours)
            : Text("allianceBattleLogTime01", span.TotalMinutes > 1 ? span.Minutes : 1);
    }

    public static string ParseSurviveTime(long createTime) => ParseMillisecondToApproximateString(ClientConfig.serverTime - createTime);

    public static string ParseMinuteToHourMinute(int minute) =>
        (minute > 59 ? Text("keyItemName100", minute / 60) : "") + (minute % 60 > 0 ? Text("alliance281", minute % 60) : "");
}
