using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Cinderhold.Engine;
using Cinderhold.Tests.Config;
using Cinderhold.Tests.Engine;
using Xunit;
using static Cinderhold.TimeUtil.TimeStyle;

namespace Cinderhold.Tests.Foundation;

/// <summary>Tests the texts of times. The test's language returns each key together with its values.</summary>
public sealed class TimeTextTests : IDisposable
{
    private const long Second = 1000, Minute = 60 * Second, Hour = 60 * Minute, Day = 24 * Hour;
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    private readonly long _serverTime = ClientConfig.serverBaseTime;
    private readonly Built _texts;

    public TimeTextTests()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var texts = new List<(string, string)>();
        void Add(int arguments, params string[] keys) =>
            texts.AddRange(keys.Select(key => (key, $"{key}({string.Join(",", Enumerable.Range(0, arguments).Select(i => $"{{{i}}}"))})")));

        Add(1, "common.ago.minutes", "common.ago.hours", "common.ago.days", "common.ago.months", "common.ago.years", "keyItemcontent088",
            "keyItemName100", "keyItemName101", "keyItemName102", "alliance281", "offline001", "offline002", "offline003",
            "allianceBattleLogTime01", "allianceBattleLogTime02", "allianceBattleLogTime03", "time_sec");
        Add(2, "keyItemcontent087", "public323", "time_min");
        Add(3, "keyItemcontent090", "time_hour");
        Add(4, "keyItemcontent089", "commonTimeCurrency_1");
        _texts = Built.Texts([.. texts]);
    }

    public void Dispose()
    {
        ClientConfig.serverBaseTime = _serverTime;
        _texts.Dispose();
        CultureInfo.CurrentCulture = _culture;
    }

    // Formats one time span in each style: the general one, that of event screens, and UTC.
    [Theory]
    [InlineData(DDHHMMSS, 59500, "00:00:60", "00:00:60", "00:00:59")]
    [InlineData(DDHHMMSS, 25 * Hour, "keyItemcontent089(1,1,0,0)", "commonTimeCurrency_1(1,1,0,0)", "keyItemcontent089(1,1,0,0)")]
    [InlineData(DDHHMMSS, Hour + 3500, "01:00:03", "01:00:03", "01:00:03")]
    [InlineData(DDHHMM, Day + 2 * Hour, "keyItemcontent090(1,2,0)", "keyItemcontent090(1,2,0)", "keyItemcontent090(1,2,0)")]
    [InlineData(DDHHMM, 2 * Hour, "02:00", "02:00", "02:00")]
    [InlineData(DDHH, 3723 * Second, "0d:1h", "3723.0000", "3723.0000")]
    [InlineData(HHMMSS, 101 * Hour + 59, "101:00:00", "101:00:00", "101:00:00")]
    [InlineData(HHMMSS, -5, "00:00:00", "00:00:00", "00:00:00")]
    [InlineData(HHMM, 26 * Hour, "26:00", "26:00", "26:00")]
    [InlineData(MMSS, 61 * Minute + 1999, "61:01", "61:01", "61:01")]
    [InlineData(SS, 61 * Second, "61", "61", "61")]
    [InlineData(SSmmmm, 61 * Second + 5, "61.0005", "61.0005", "61.0005")]
    [InlineData(YYYYMMDDHHMM, 5, "00.0005", "00.0005", "00.0005")]
    [InlineData(YYYYMMDDWithPoint, 5, "00.0005", "00.0005", "00.0005")]
    [InlineData(MMDDHHMM, 12 * Hour, "43200.0000", "43200.0000", "01/01 12:00")]
    [InlineData(SS, long.MaxValue, "public107", "public107", "public107")]
    public void Spans_are_written_in_the_style_of_their_place(TimeUtil.TimeStyle style, long span, string anywhere, string activity, string utc) =>
        Assert.Equal((anywhere, activity, utc), (TimeUtil.ParseMillisecondToString(span, style),
            TimeUtil.ParseMillisecondToStringActivity(span, style), TimeUtil.ParseMillisecondToStringUTC(span, style)));

    [Fact]
    public void Dates_are_local_or_in_UTC()
    {
        var moment = new DateTime(2026, 3, 4, 5, 6, 7, DateTimeKind.Utc);
        var stamp = TimeUtil.ConvertDateTimeToMiliSecond(moment);
        Assert.Equal("2026-3-4    05:06:07", TimeUtil.ParseMillisecondToStringUTC(stamp, YYYYMDDHHMMSS));
        Assert.Equal(moment.ToLocalTime().ToString("yyyy-M-d"), TimeUtil.ParseMillisecondToString(stamp, YYYYMMDD));
        Assert.Equal("keyItemcontent089(4,5,6,7)|public323(4,5)|2026.03.04 05:06:07",
            string.Join("|", new[] { DDHHMMSS, DDHH, DDHHMM }.Select(style => TimeUtil.ParseTimeToString(moment, style))));
        Assert.Equal("05:06-05:06", TimeUtil.ParseTimeToString(moment, moment, HHMM));

        var local = new DateTime(2026, 3, 4, 13, 0, 0, DateTimeKind.Local);
        stamp = TimeUtil.ConvertDateTimeToMiliSecond(local.ToUniversalTime());
        Assert.Equal((11 * Hour, -Hour + Second), (TimeUtil.GetNextDayTimeStamp(stamp), TimeUtil.GetNoonTimeStamp(stamp)));
        Assert.Equal("2026-3-4    23:59:59",
            TimeUtil.ParseMillisecondToStringUTC(TimeUtil.ToNextDay(TimeUtil.ConvertDateTimeToMiliSecond(moment)), YYYYMDDHHMMSS));
    }

    [Theory]
    [InlineData(0, "-1s", "0s", "0s", "keyItemName102(0)")]
    [InlineData(30 * Second, "30s", "30s", "30", "keyItemName102(1)")]
    [InlineData(Hour, "1h", "1h", "1:00:00", "keyItemName100(1)")]
    [InlineData(Day + 5 * Minute, "1d", "1d", "1d 0:05:00", "keyItemName101(1)")]
    [InlineData(65 * Second, "1m", "1m5s", "1:05", "keyItemName102(1)")]
    public void Spans_have_short_forms(long span, string shortest, string two, string clock, string approximate) =>
        Assert.Equal((shortest, two, clock, approximate), (TimeUtil.ParseMillisecondToShortString(span), TimeUtil.ParseMilliseondToDateFormat(span, false),
            TimeUtil.ParseMilliseondToDateFormat2(span), TimeUtil.ParseMillisecondToApproximateString(span)));

    [Theory]
    [InlineData(Day, "offline003(1)", "allianceBattleLogTime02(0)", "24public11000public11010public1102")]
    [InlineData(7 * Day, "offline003(7)", "allianceBattleLogTime03(7)", "168public11000public11010public1102")]
    [InlineData(7 * Day + 1, "offline004", "allianceBattleLogTime03(7)", "168public11000public11010public1102")]
    [InlineData(59 * Minute, "offline001(59)", "allianceBattleLogTime01(59)", "59public11010public1102")]
    [InlineData(2 * Hour, "offline002(2)", "allianceBattleLogTime02(2)", "2public11000public11010public1102")]
    [InlineData(Second, "offline001(0)", "allianceBattleLogTime01(1)", "1public1102")]
    public void Absences_and_log_entries_have_words(long span, string away, string log, string readable) =>
        Assert.Equal((away, log, readable), (TimeUtil.ParseMillisecondToOffLineString(span), TimeUtil.ParseMillisecondToLogString(span),
            TimeUtil.ParseMillisecondToReadableString(span)));

    [Fact]
    public void A_few_more_forms()
    {
        Assert.Equal("1h0m", TimeUtil.ParseMilliseondToDateFormat(Hour, true));
        Assert.Equal(["keyItemName100(1)", "alliance281(59)", "keyItemName100(1)alliance281(1)", ""],
            new[] { 60, 59, 61, 0 }.Select(TimeUtil.ParseMinuteToHourMinute));
        Assert.Equal(["keyItemcontent087(2,3)", "keyItemcontent088(3)", "0"], new[]
        {
            TimeUtil.ParseMillisecondInfoToMin(2 * Hour + 3 * Minute, HHMM), TimeUtil.ParseMillisecondInfoToMin(3 * Minute, HHMM),
            TimeUtil.ParseMillisecondInfoToMin(Hour, SS),
        });
    }

    [Theory]
    [InlineData(-5, "common.ago.justnow")]
    [InlineData(60, "common.ago.justnow")]
    [InlineData(61, "common.ago.minutes(1)")]
    [InlineData(3600, "common.ago.minutes(60)")]
    [InlineData(86399, "common.ago.hours(23)")]
    [InlineData(172799, "common.ago.yesterday")]
    [InlineData(2591999, "common.ago.days(29)")]
    [InlineData(2592000, "common.ago.months(1)")]
    [InlineData(360 * 86400, "common.ago.years(1)")]
    [InlineData(730 * 86400, "common.ago.years(2)")]
    public void Moments_are_so_long_ago(int seconds, string expected)
    {
        ClientConfig.serverBaseTime = ClientConfig.serverBaseTime / 1000 * 1000 + 500 - RealTimer.elapsedMilliseconds + ClientConfig.lastSyncOffset;
        Assert.Equal(expected, TimeUtils.FormatTime(TimeUtils.ServerTime - seconds, false));
    }

    [Theory]
    [InlineData(59, "00:59", "time_sec(59)", "00:00:59")]
    [InlineData(3600, "01:00:00", "time_hour(1,0,0)", "01:00:00")]
    [InlineData(125, "02:05", "time_min(2,5)", "00:02:05")]
    [InlineData(90061, "1time_display_day 01:01:01", "time_hour(25,1,1)", "1D 01:01:01")]
    public void Countdowns_of_seconds(int seconds, string two, string words, string withDay) =>
        Assert.Equal((two, words, withDay), (TimeUtils.GetTimeTwoDesc(seconds), TimeUtils.GetTimeDesc(seconds), TimeUtils.FormatTimeWithDay(seconds)));

    [Fact]
    public void Days_and_spans_of_the_server()
    {
        Assert.Equal(("0", "01:01:01"), (TimeUtils.FormatTimeWithDay(-1), TimeUtils.FormatTimeWithNoDay(90061)));
        Assert.Equal(("01:01:01", "00:00:00", "100:00:00", "0-5"), (TimeUtils.FormatSecondsToHhmmss(3661), TimeUtils.FormatSecondsToHhmmss(0),
            TimeUtils.FormatSecondsToHhmmss(360000), TimeUtils.FormatNumberTo2BitNumber(-5)));
        Assert.Equal([false, true, true, true], new[]
        {
            TimeUtils.HaveIntersectTime(1, 5, 5, 9), TimeUtils.HaveIntersectTime(1, 6, 5, 9),
            TimeUtils.HaveIntersectTime(1, 9, 5, 6), TimeUtils.HaveIntersectTime(5, 6, 1, 9),
        });
        Assert.Equal((0, 2), (DateTime.UnixEpoch.AddSeconds(0.5).ToUnixTime(), DateTime.UnixEpoch.AddSeconds(1.5).ToUnixTime()));

        var now = TimeUtils.ServerTime.ToDateTime();
        Assert.Equal(now.Date.AddDays(7), DateTime.Parse(TimeUtils.GetDateByDayofWeek((int)now.DayOfWeek)));
        Assert.Equal(now.Date.AddDays(1), DateTime.Parse(TimeUtils.GetDate(0)));
        Assert.Equal(now.Date.AddHours(5), DateTime.Parse(TimeUtils.GetDate(5)));
    }

    [Theory]
    [InlineData(86399, "23:59:59", "keyItemName100(23)", "23:59:59")]
    [InlineData(3599, "00:59:59", "alliance281(59)", "00:59:59")]
    [InlineData(90000, "keyItemName101(1)", "keyItemName101(1)", "keyItemName101(1)keyItemName100(1)")]
    [InlineData(-61, "00:-01:-01", "alliance281(-1)", "00:-01:-01")]
    public void Durations_of_items_and_research(long seconds, string clock, string item, string research) =>
        Assert.Equal((clock, item, research),
            (CommonUtil.ParseTimeToString(seconds), CommonUtil.ParseItemTimeToString(seconds), CommonUtil.ParseTechTimeToString(seconds)));

    [Theory]
    [InlineData(999, "999", "CMXCIX")]
    [InlineData(1994, "1.99k", "MCMXCIV")]
    [InlineData(999_999, "1000.00k", null)]
    [InlineData(1_234_567, "1.23m", null)]
    [InlineData(-5, "-5", "")]
    public void Strengths_and_Roman_numbers(int number, string strength, string? roman)
    {
        Assert.Equal(strength, CommonUtil.FormatFightCapacity(number));
        if (roman != null) Assert.Equal(roman, CommonUtil.GetRomanNumber(number));
    }

    [Fact]
    public void Numbers_are_written_as_the_language_of_the_battles_does()
    {
        using var world = new World();
        Assert.Equal("1,234.0", ZGame.GameUtils.ToLocalizedString(1234, "N1"));
    }

    [Theory]
    [InlineData(2436, 1125, 1624, 750)]
    [InlineData(1024, 768, 1334, 1001)]
    public void The_real_screen_shows_all_of_the_design(int width, int height, int designWidth, int designHeight)
    {
        var (w, h) = (Screen.Width, Screen.Height);
        Screen.SetSize(width, height);
        Assert.Equal((designWidth, designHeight), (GameDef.GetRealScreenWidth(), GameDef.GetRealScreenHeight()));
        Screen.SetSize(w, h);
    }
}
