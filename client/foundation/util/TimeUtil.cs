using System;
using System.Globalization;

namespace Cinderhold;

/// <summary>Times and spans of time as players read them.</summary>
public static partial class TimeUtil
{
    /// <summary>A span by its largest unit: days, hours or minutes.</summary>
    public static string ParseMillisecondToApproximateString(long millisecond)
    {
        if (millisecond > TimeSpan.MaxValue.TotalMilliseconds) return Language.GetContent("long long ago");
        var span = TimeSpan.FromMilliseconds(millisecond);
        if (span.Days != 0) return Text("keyItemName101", span.Days);
        if (span.Hours != 0) return Text("keyItemName100", span.Hours);
        return Text("keyItemName102", span.Minutes == 0 && span.Seconds != 0 ? 1 : span.Minutes);
    }

    private static string Text(string key, int count) => Language.GetContent(key, count.ToString(CultureInfo.InvariantCulture));
}
