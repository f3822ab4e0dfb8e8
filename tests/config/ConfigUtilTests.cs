using System;
using System.Collections.Generic;
using Xunit;

namespace Cinderhold.Tests.Config;

public class ConfigUtilTests
{
    private sealed class Sample
    {
        public int level = 5;
        public double bonus = 0.256;
        public string? nothing = null;
        public List<Reward> rewards = [new(10), new(30)];
        public string Name => "Ann";
    }

    private sealed class Reward(int count)
    {
        public int count = count;
    }

    [Theory]
    [InlineData("Lv {$level}, {$level}", "Lv 5, 5")]
    [InlineData("{$bonus:p1}", "25.6%")]
    [InlineData("{$bonus:%0}", "26%")]
    [InlineData("{$bonus:f2}", "0.26")]
    [InlineData("{$bonus:F0}", "0")]
    [InlineData("{$bonus:f2,9}", "0.26")]
    [InlineData("{$bonus:x1}", "0.256")]
    [InlineData("{$bonus:f2:f1}", "0.256")] // all behind the first colon is the format
    [InlineData("{$Name}", "Ann")]
    [InlineData("{$rewards[1].count} {$rewards[9].count}", "30 {$rewards[9].count}")]
    [InlineData("{$nothing} {$missing} {$}", "{$nothing} {$missing} {$}")]
    public void A_text_is_filled_from_a_record(string content, string expected) => Assert.Equal(expected, ConfigUtil.Format(new Sample(), content));

    [Fact]
    public void A_word_has_no_decimals()
    {
        Assert.Throws<FormatException>(() => ConfigUtil.Format(new Sample(), "{$Name:f1}"));
        Assert.Equal(5, ConfigUtil.GetFieldValue<int>(new Sample(), "level"));
        Assert.Throws<InvalidCastException>(() => ConfigUtil.GetFieldValue<string>(new Sample(), "level"));
    }
}
