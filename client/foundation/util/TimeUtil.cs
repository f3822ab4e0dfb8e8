/*
 * Turns millisecond counts into text in a chosen TimeStyle and holds the helpers that the rest of
 * the class shares. The ParseMillisecondToString variants differ only in the Place they hand to
 * Format, which clamps the value, replaces one too large for a TimeSpan with a fixed text, and
 * then takes the first case that fits style, length and place. Date styles read the count as a
 * moment since 1970, the others as a duration.
 */
using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Formats durations and times, given in milliseconds, for the player.</summary>
public static partial class TimeUtil
{
    /// <summary>
    /// 24 * 60 * 60 * 1000. Being a long, it makes a product with an int 64 bits wide.
    /// </summary>
    public const long ONE_DAY_MILLISECOND = 86400000;

    /// <summary>The format of a duration or a time. Each function supports only some of them.</summary>
    public enum TimeStyle
    {
        YYYYMMDD = 0,
        DDHHMMSS = 1,
        DDHHMM = 2,
        DDHH = 3,
        HHMMSS = 4,
        HHMM = 5,
        MMSS = 6,
        SS = 7,
        SSmmmm = 8,
        YYYYMDDHHMMSS = 9,
        YYYYMMDDWithPoint = 10,
        YYYYMMDDHHMM = 11,
        MMDDHHMM = 12,
    }

    /// <summary>Where the text is shown. A few formats depend on it.</summary>
    private enum Place
    {
        Anywhere,
        Activity,
        Utc,
    }

    public static string ParseMillisecondToString(long millisecond, TimeStyle timeStyle) =>
        Format(millisecond, timeStyle, Place.Anywhere);

    public static string ParseSecondToString(long second, TimeStyle timeStyle) =>
        ParseMillisecondToString(second * 1000, timeStyle);

    /// <summary>For the screens of events.</summary>
    public static string ParseMillisecondToStringActivity(long millisecond, TimeStyle timeStyle) =>
        Format(millisecond, timeStyle, Place.Activity);

    /// <summary>Dates are shown in UTC.</summary>
    public static string ParseMillisecondToStringUTC(long millisecond, TimeStyle timeStyle) =>
        Format(millisecond, timeStyle, Place.Utc);

    /// <summary>Hours and minutes in words; "0" for any style but HHMM.</summary>
    public static string ParseMillisecondInfoToMin(long millisecond, TimeStyle timeStyle)
    {
        if (timeStyle != TimeStyle.HHMM) return "0";
        var span = TimeSpan.FromMilliseconds(Math.Max(0, millisecond));
        // Days are folded into the hours: 90000000 ms is written with 25 hours and 0 minutes.
        return TotalHours(span) > 0
            ? Text("keyItemcontent087", TotalHours(span), span.Minutes)
            : Text("keyItemcontent088", span.Minutes);
    }

    private static string Format(long millisecond, TimeStyle style, Place place)
    {
        // An expired countdown is shown as zero, and a date style then shows the beginning of
        // 1970.
        millisecond = Math.Max(0, millisecond);
        // Needed before the conversion below, which throws an OverflowException for such values.
        if (IsBeyondSpans(millisecond)) return Language.GetContent("public107");

        var span = TimeSpan.FromMilliseconds(millisecond);
        switch (style)
        {
            case TimeStyle.YYYYMMDD:
                return Date("yyyy-M-d");
            case TimeStyle.YYYYMDDHHMMSS:
                return Date("yyyy-M-d    HH:mm:ss");
            // In other places this style matches no case and falls to the default, which prints
            // seconds.
            case TimeStyle.MMDDHHMM when place == Place.Utc:
                return Date("MM/dd HH:mm");

            // The order of the three DDHHMMSS cases matters: the plain one would swallow the
            // others if it stood first.
            case TimeStyle.DDHHMMSS when span.Days >= 1:
                return Text(place == Place.Activity ? "commonTimeCurrency_1" : "keyItemcontent089", span.Days, span.Hours, span.Minutes, span.Seconds);
            // Days are 0 by now, so this means less than a minute is left. At 400 ms it shows
            // 00:00:01, while Place.Utc goes on to the next case and shows 00:00:00.
            case TimeStyle.DDHHMMSS when place != Place.Utc && span.Hours == 0 && span.Minutes == 0:
                return $"00:00:{Math.Ceiling(span.TotalSeconds):00}"; // a countdown that has begun still shows its last second
            case TimeStyle.DDHHMMSS:
            case TimeStyle.HHMMSS:
                // Without a day field the hours run past 23: 90061000 ms in HHMMSS gives 25:01:01.
                return $"{TotalHours(span):00}:{span.Minutes:00}:{span.Seconds:00}";

            case TimeStyle.DDHHMM when span.Days >= 1:
                return Text("keyItemcontent090", span.Days, span.Hours, span.Minutes);
            case TimeStyle.DDHHMM:
            case TimeStyle.HHMM:
                return $"{TotalHours(span):00}:{span.Minutes:00}";

            // Only Place.Anywhere has this format, such as 1d:1h for 90000000 ms; elsewhere DDHH
            // falls to the default.
            case TimeStyle.DDHH when place == Place.Anywhere:
                return $"{span.Days}d:{span.Hours}h";
            case TimeStyle.MMSS:
                // Minutes are not cut at 60: 3725000 ms gives 62:05.
                return $"{TotalMinutes(span):00}:{span.Seconds:00}";
            case TimeStyle.SS:
                return $"{TotalSeconds(span):00}";
            default:
                return $"{TotalSeconds(span):00}.{span.Milliseconds:0000}";
        }

        string Date(string pattern) =>
            (place == Place.Utc ? ConvertJavaMiliSecondToUTCDateTime(millisecond) : ConvertJavaMiliSecondToDateTime(millisecond))
            .ToString(pattern, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Compares in whole milliseconds, so the test itself cannot overflow.
    /// </summary>
    private static bool IsBeyondSpans(long millisecond) => millisecond > TimeSpan.MaxValue.Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>
    /// Unlike span.Hours, which restarts at 0 each day, this counts the days in: 1 day and 1 hour
    /// gives 25. The division drops the started hour.
    /// </summary>
    private static long TotalHours(TimeSpan span) => span.Ticks / TimeSpan.TicksPerHour;

    private static long TotalMinutes(TimeSpan span) => span.Ticks / TimeSpan.TicksPerMinute;

    private static long TotalSeconds(TimeSpan span) => span.Ticks / TimeSpan.TicksPerSecond;

    /// <summary>
    /// A call with one number binds to this overload and needs no array.
    /// </summary>
    private static string Text(string key, long number) => Language.GetContent(key, Number(number));

    /// <summary>
    /// The numbers keep their order, and callers pass the largest unit first.
    /// </summary>
    private static string Text(string key, params long[] numbers) => Language.GetContent(key, Array.ConvertAll(numbers, Number));

    /// <summary>
    /// The invariant culture keeps the machine's regional settings out of the text.
    /// </summary>
    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);
}
