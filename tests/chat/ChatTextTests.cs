using System;
using System.Linq;
using Ashgrove.Protocol.Structure;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Chat;

/// <summary>Tests how the chat processes texts: masked words, links, and the fields of a message.</summary>
public sealed class ChatTextTests
{
    [Theory]
    [InlineData("bad", "a BaDbad Word", "a ****** Word")]
    [InlineData("BAD", "BAD", "BAD")] // words are listed in lower case
    [InlineData("ab abc", "abc", "**c")] // the first word wins
    [InlineData("apple bad", "a bad apple", "a *** *****")] // a later word that begins like the text hides no other word
    [InlineData("笨蛋", "*你这笨蛋", "*你这**")]
    [InlineData("bad", "", "")]
    public void Listed_words_are_masked(string words, string text, string masked)
    {
        var filter = new WordFilter();
        foreach (string word in words.Split(' ')) filter.AddWord(word);
        Assert.Equal(masked, filter.replaceSensitive(text, 0));
    }

    [Theory]
    [InlineData("en&5&1200&3&1&0", "en 5 1200 3 1 0 ")]
    [InlineData("zh", "zh -1 0 0 0 0 ")]
    [InlineData("en&x&99999999999999999999&&?", "en -1 0 -1 0 0 ")]
    [InlineData("en&1&2&3&0&0&Salt & Pepper", "en 1 2 3 0 0 Salt & Pepper")]
    public void The_source_is_read_field_by_field(string source, string expected)
    {
        var read = new ChatVO(new ChatInfo { Source = source }, 1);
        Assert.Equal(expected,
            $"{read.source} {read._vipLevel} {read.power} {read.from_skinId} {read.IsBroadCast} {read.IsBookMark} {read.packJson}");
    }

    [Theory]
    [InlineData("brindles_bookmark*12*345*678*$", "345 678 12")]
    [InlineData("cinderhold://map*K:12 *500*600", "500 600 12")]
    [InlineData("cinderhold://map*120*340", "120 340 0")]
    [InlineData("brindles_bookmark*1*2", null)]
    [InlineData("brindles_bookmark*1*99999999999*2*$", null)]
    [InlineData("cinderhold://map*١٢*3", null)]
    [InlineData("elsewhere*1*2*3", null)]
    public void A_link_leads_to_a_place_or_nowhere(string target, string? place) =>
        Assert.Equal(place, Utils.TryReadPlace(target, out var read) ? $"{read.X} {read.Y} {read.Z}" : null);

    [Theory]
    [InlineData("at 12 , 34", 12, 34)]
    [InlineData("X: 12 Y: 34", 12, 34)]
    [InlineData("x12y34", 12, 34)]
    [InlineData("99999999999,1", 0, 0)]
    [InlineData("nowhere", 0, 0)]
    public void A_label_gives_its_coordinate(string text, int x, int y)
    {
        Assert.Equal(x != 0, CoordinateLabelEventGenerator.TryGetCoordinateFromString(text, out var read, out _));
        Assert.Equal(new Vector2Int(x, y), read);
    }

    [Theory]
    [InlineData(new[] { 0, 899, 900, 1799 }, new[] { false, true, false, true })]
    [InlineData(new[] { 5, 5 }, new[] { false, true })]
    public void A_time_mark_comes_every_quarter_of_an_hour(int[] seconds, bool[] marksNewestFirst)
    {
        var messages = seconds.Select((second, i) => new ChatVO { send_time = 1000 + second, from_id = i }).ToList();
        new ChatCache().SortChatListByTime(messages, 0);
        Assert.Equal(marksNewestFirst, messages.Select(message => message.displayTime));
        Assert.Equal(Enumerable.Range(0, seconds.Length).Reverse(), messages.Select(message => (int)message.from_id));
    }

    [Fact]
    public void The_signature_joins_languages_id_time_and_secret()
    {
        Deployment.Use(new() { ["translateAppId"] = "c", ["translateAppSecret"] = "d" });
        string signature = TranslateService.GetMD5String(1, "a", "b");
        Deployment.Use(null);
        Assert.Equal(Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData("abc1d"u8)), signature);
    }
}
