/*
 * Checks two writers of numerals: ToRoman subtracts, so 40 is XL, and refuses 4000 and above,
 * while NumberToRomaAtlas repeats its tens and is compared just below 100.
 */
using System;
using Xunit;

namespace Cinderhold.Tests.Ui;

public sealed class RomanNumeralTests
{
    [Theory]
    [InlineData(1994, "MCMXCIV", "")]
    [InlineData(23, "XXIII", "XXIII")]
    [InlineData(40, "XL", "XXXX")]
    [InlineData(0, "", "")]
    public void Numbers_are_written_the_Roman_way_and_levels_by_tens(int number, string roman, string level)
    {
        Assert.Equal(roman, AtlasUtil.ToRoman(number));
        if (number < 100) Assert.Equal(level, AtlasUtil.NumberToRomaAtlas(number));
        Assert.Throws<ArgumentOutOfRangeException>(() => AtlasUtil.ToRoman(4000 + number));
    }
}
