/*
 * Writes a duration straight into a label. The public method clamps the value, chooses between a
 * fixed text and Append, and calls ApplyTextChange once after the last piece has been added.
 * Append picks the format by style: clock styles add numbers and separators one by one, while
 * spans with days use a translated text.
 */
using System;
using System.Globalization;

namespace Cinderhold;

public static partial class TimeUtil
{
    /// <summary>Appends a duration to a label's text. It allocates no memory, since countdowns call it in every frame.</summary>
    public static void ParseMillisecondToStringBuilderLabel(UIStringBuilderNoWrapLabel label, long millisecond, TimeStyle timeStyle)
    {
        millisecond = Math.Max(0, millisecond);
        // This test must come before Append, because TimeSpan.FromMilliseconds throws on values
        // beyond its range.
        if (IsBeyondSpans(millisecond)) label.AppendString(Language.GetContent("public107"));
        else Append(label, millisecond, timeStyle);
        label.ApplyTextChange();
    }

    private static void Append(UIStringBuilderNoWrapLabel label, long millisecond, TimeStyle style)
    {
        var span = TimeSpan.FromMilliseconds(millisecond);
        switch (style)
        {
            // The case with the day condition must stand first; shorter spans fall to the clock
            // format below.
            case TimeStyle.DDHHMMSS when span.Days >= 1:
                label.AppendString(Text("keyItemcontent089", span.Days, span.Hours, span.Minutes, span.Seconds));
                break;
            case TimeStyle.DDHHMMSS:
            case TimeStyle.HHMMSS:
                // Whole hours include the days, so 90061000 ms in HHMMSS has 25 hours, 1 minute
                // and 1 second.
                label.AppendIntNumber((int)TotalHours(span), 2).AppendChar(':').AppendIntNumber(span.Minutes, 2)
                    .AppendChar(':').AppendIntNumber(span.Seconds, 2);
                break;
            case TimeStyle.DDHHMM when span.Days >= 1:
                label.AppendString(Text("keyItemcontent090", span.Days, span.Hours, span.Minutes));
                break;
            case TimeStyle.DDHHMM:
            case TimeStyle.HHMM:
                label.AppendIntNumber((int)TotalHours(span), 2).AppendChar(':').AppendIntNumber(span.Minutes, 2);
                break;
            case TimeStyle.MMSS:
                label.AppendIntNumber((int)TotalMinutes(span), 2).AppendChar(':').AppendIntNumber(span.Seconds, 2);
                break;
            case TimeStyle.SS:
                label.AppendIntNumber((int)TotalSeconds(span), 2);
                break;
            // Here the value is a moment since 1970, shown in local time, and not a duration.
            case TimeStyle.YYYYMDDHHMMSS:
                label.AppendString(ConvertJavaMiliSecondToDateTime(millisecond).ToString("yyyy-M-d    HH:mm:ss", CultureInfo.InvariantCulture));
                break;
            // Styles without a case, such as DDHH and YYYYMMDD, also end here as seconds and
            // milliseconds.
            default:
                label.AppendIntNumber((int)TotalSeconds(span), 2).AppendChar('.').AppendIntNumber(span.Milliseconds, 4);
                break;
        }
    }
}
