/*
 * Checks how CommonUtil reads numbers, pairs, lists, vectors and sizes from separated text, and
 * how it writes amounts. The parsers differ in what they do with repeated keys and malformed
 * parts, and the expectations here fix those differences, so two similar methods cannot simply be
 * swapped.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class CommonUtilParsingTests
{
    /// <summary>
    /// In the third case "3" has no value and is skipped, and the 6 in "4:5:6" is ignored. A text
    /// that is nothing but "5" throws instead.
    /// </summary>
    [Theory]
    [InlineData("5:7", "5=7")]
    [InlineData("1:2,1:3", "1=3")] // the later wins
    [InlineData(" 1:2,3,4:5:6 ", "1=2 4=5")]
    [InlineData("5", null)]
    [InlineData("", null)]
    public void Pairs_of_numbers_are_read(string text, string? expected)
    {
        void Read() => CommonUtil.ParseToDictionary(text, ',', ':', out Dictionary<int, int> _);
        // No expected text means that reading must throw.
        if (expected == null)
        {
            Assert.ThrowsAny<Exception>(Read);
            return;
        }
        CommonUtil.ParseToDictionary(text, ',', ':', out Dictionary<int, int> pairs);
        Assert.Equal(expected, string.Join(' ', pairs.Select(pair => $"{pair.Key}={pair.Value}")));
    }

    [Fact]
    public void A_repeated_text_key_is_an_error_and_a_repeated_ordered_key_is_not()
    {
        Assert.Equal(2, CommonUtil.ParseToDictionary("a:1,b:2,c", ',', ':').Count);
        Assert.Throws<ArgumentException>(() => CommonUtil.ParseToDictionary("a:1,a:2", ',', ':'));
        CommonUtil.ParseToILDictionary("a:1,a:2", ',', ':', out ILDictionary<string, int> ordered);
        // The first value stays, whereas the plain dictionary of numbers keeps the last.
        Assert.Equal(1, ordered["a"]);
    }

    [Theory]
    [InlineData("3:4", 1, 4)]
    [InlineData("3", 0, 0)]
    [InlineData("3:2,3:5", 1, 2)]
    public void One_pair_needs_no_separator(string text, int count, int value)
    {
        CommonUtil.ParseToILDictionary2(text, ',', ':', out var pairs);
        // For "3" no pair is stored, and reading the missing key gives 0.
        Assert.Equal((count, value), (pairs.Count, pairs[3]));
    }

    [Fact]
    public void Lists_are_read_once_and_shared()
    {
        Assert.Equal([1, 0, 3], CommonUtil.StrToIntOneArr("1|x|3"));
        // The same text gives the same array, so a caller that changes it changes it for all
        // others.
        Assert.Same(CommonUtil.StrToIntOneArr("1|x|3"), CommonUtil.StrToIntOneArr("1|x|3"));
        Assert.Same(CommonUtil.StrToIntOneArr(""), CommonUtil.StrToIntOneArr(null));
        // An empty part throws here, while StrToIntOneArr turns the unreadable "x" into 0.
        Assert.Throws<FormatException>(() => CommonUtil.SplitStringToIntArray("1,,2", ','));
        Assert.Equal(["1", "", "2"], CommonUtil.SplitString("1,,2", ',')!);
        var rows = CommonUtil.StrToIntTwoArr("1:2||3")!;
        // The empty middle row becomes null and not an empty array, so callers must check each
        // row.
        Assert.Equal((3, 2, null, 3), (rows.Length, rows[0]!.Length, rows[1], rows[2]![0]));
    }

    [Fact]
    public void Sizes_and_vectors_have_their_number_of_parts()
    {
        // Too few or too many parts give the zero vector and no error.
        Assert.Equal((Vector3.Zero, Vector3.Zero), (CommonUtil.SplitStringToVector3("1,2", ','), CommonUtil.SplitStringToVector3("1,2,3,4", ',')));
        Assert.Equal(new Vector3(1, 2, 3.5f), CommonUtil.SplitStringToVector3("1,2,3.5", ','));
        Assert.Equal(Vector2Int.One, CommonUtil.GetVector2IntSize(""));
        var cells = CommonUtil.GetVector2IntArrBySize("2|3");
        // "2|3" makes 2 * 3 = 6 cells with x running fastest: index 5 is x = 5 % 2 = 1 and y = 5 /
        // 2 = 2.
        Assert.Equal((6, new Vector2Int(1, 0), new Vector2Int(1, 2)), (cells.Length, cells[1], cells[5]));
    }

    /// <summary>
    /// The sign is no digit of a group: -1234 becomes "-1,234".
    /// </summary>
    [Theory]
    [InlineData(9, "9")]
    [InlineData(-9, "-9")]
    [InlineData(10, "10")]
    [InlineData(-1234, "-1,234")]
    [InlineData(1234567, "1,234,567")]
    public void Amounts_have_groups_of_three_digits(long amount, string expected) => Assert.Equal(expected, CommonUtil.GetDiamondString(amount));
}
