using System;
using System.Collections;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class ValueReaderTests
{
    [Fact]
    public void Properties_are_texts_and_anything_else_reads_as_absent()
    {
        var properties = new Hashtable { ["n"] = " 12 ", ["big"] = "99999999999", ["half"] = "7 % ", ["yes"] = "TRUE", ["number"] = 5 };
        Assert.Equal((12, 10, 3, 3), (CommonUtil.GetIntValue(properties, "n", 3), CommonUtil.GetIntValue(properties, "n", 0, 10, 3),
            CommonUtil.GetIntValue(properties, "number", 3), CommonUtil.GetIntValue(properties, "big", 3)));
        Assert.Equal((-1, (byte)0, 99999999999L),
            (CommonUtil.GetShortValue(properties, "big"), CommonUtil.GetByteValue(properties, "big"), CommonUtil.GetLongValue(properties, "big")));
        Assert.Equal((0.07f, 0.5f), (CommonUtil.GetPercentToFloatValue(properties, "half", 0.5f), CommonUtil.GetPercentToFloatValue(properties, "none", 0.5f)));
        Assert.True(CommonUtil.GetBoolValue(properties, "yes", false));
    }

    [Theory]
    [InlineData("1.2.3", 10203, 10203)]
    [InlineData("1.2", 0, int.MaxValue)]
    [InlineData("12", 0, int.MaxValue)]
    public void Versions_are_numbers(string version, int app, int package) =>
        Assert.Equal((app, package), (CommonUtil.GetAppVersionNumber(version), CommonUtil.ParseApkVersionToNumber(version)));

    [Fact]
    public void A_broken_version_is_logged_or_an_error()
    {
        using var world = new World();
        Assert.Equal(0, CommonUtil.GetAppVersionNumber("1.x.3"));
        Assert.Single(world.Errors);
        Assert.Throws<FormatException>(() => CommonUtil.ParseApkVersionToNumber("1.x.3"));
    }

    [Theory]
    [InlineData("lv_12", 12)]
    [InlineData("lv", 0)]
    [InlineData("lv_", 0)]
    public void A_number_may_stand_behind_a_divider(string text, int expected) =>
        Assert.Equal(expected, CommonUtil.GetNumFromStringEnd(text, '_'));

    [Theory]
    [InlineData("kitten", "sitting", 3)]
    [InlineData("", "abc", 3)]
    [InlineData("abc", "", 3)]
    [InlineData("Abc", "abc", 1)]
    public void Texts_are_so_many_letters_apart(string a, string b, int expected)
    {
        Assert.Equal(expected, CommonUtil.Levenshtein_Distance(a, b));
        Assert.Equal(1 - (float)expected / Math.Max(a.Length, b.Length), CommonUtil.LevenshteinDistancePercent(a, b));
    }

    [Fact]
    public void Json_and_tables_of_anything_give_typed_values()
    {
        var json = JsonNode.Parse("""{ "n": 5, "t": "x", "b": true }""")!.AsObject();
        Assert.Equal((5, "x", 7L), (CommonUtil.ReadValue(json, "n", 0), CommonUtil.ReadValue(json, "t", ""), CommonUtil.ReadValue(json, "none", 7L)));
        bool flag = false;
        Assert.True(CommonUtil.ReadValue(json, "b", ref flag) && flag);

        var map = new Dictionary<string, object?> { ["half"] = 2.5, ["text"] = "1.5", ["none"] = null, ["yes"] = "True" };
        Assert.Equal((2, 1.5f, 0, "2.5"),
            (map.GetIntValue("half", 0), map.GetFloatValue("text", 0), map.GetIntValue("none", 9), map.GetStringValue("half", "")));
        Assert.True(map.GetBoolValue("yes", false));
        Assert.Throws<FormatException>(() => map.GetIntValue("text", 0));

        using var world = new World();
        Assert.False(map.TryGetValueWithLog("missing", out _, "Stock"));
        Assert.Equal(["Dictionary Stock don't have key: missing"], world.Errors);
    }

    [Fact]
    public void Sums_of_texts_are_written_in_pairs() =>
        Assert.Equal("90-01-50-98-3C-D2-4F-B0-D6-96-3F-7D-28-E1-7F-72", CommonUtil.GetStringHash("abc"));
}
