using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Engine;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class TableTests
{
    [Theory]
    [InlineData("5", 5, "")]
    [InlineData("5.0", 0, "")]
    [InlineData("5e0", 0, "")]
    [InlineData("\"5\"", 0, "5")]
    [InlineData("4294967301", 5, "")] // the lower 32 bits
    [InlineData("null", 0, "")]
    public void A_whole_number_is_written_as_one(string json, int number, string text)
    {
        var row = Booster($"[{{\"id\": \"in_x\", \"order\": {json}, \"order\": 8}}]").GetEntryByID("in_x")!;
        Assert.Equal(number, row.Order);
        Assert.Equal(text, row.GetValue("order"));
        Assert.Equal("", row.GetValue("title"));
        Assert.Null(row.GetValue("color"));
    }

    [Fact]
    public void Of_rows_with_one_id_the_last_is_found()
    {
        var table = Booster("[{\"id\": \"a\", \"order\": 1}, {\"id\": \"a\", \"order\": 2}]");
        Assert.Equal(2, table.GetEntryByID("a")!.Order);
        Assert.Equal(2, table.entries.Count);
    }

    [Theory]
    [InlineData("{}", "OBJECT")]
    [InlineData("", "NULL")]
    [InlineData("true", "BOOL")]
    public void Only_a_list_is_a_table(string text, string kind)
    {
        var error = Assert.Throws<ZTableException>(() => Booster(text));
        Assert.Equal("Invalid Input data error, not valid json array! type is " + kind, error.Message);
    }

    [Fact]
    public void A_broken_text_is_logged_and_leaves_an_empty_table()
    {
        using var world = new World();
        Assert.Empty(Booster("[{\"id\": ").entries);
        Assert.Single(world.Errors);
    }

    [Theory]
    [InlineData("[{\"id\": \"line_H\", \"group\": \"LINE_H\", \"layer\": \"object\", \"can_swap\": 1}]", null)]
    [InlineData("[{\"id\": \"17\", \"group\": \"LINE_H\", \"layer\": \"OBJECT\"}]",
        "m3_element, row 1, column 'id': expected the name of a ZElementName, got \"17\"")]
    [InlineData("[{\"id\": \"BOMB\", \"group\": \"BOMB\"}]", "m3_element, row 1, column 'layer': expected the name of a ZElementLayer, got nothing")]
    public void An_element_names_its_kind_group_and_layer(string text, string? error)
    {
        var table = new ZTableM3Element();
        var thrown = Record.Exception(() => table.LoadTable(text));
        Assert.Equal(error, thrown?.Message);
        if (error == null) Assert.Equal(1, table.GetEntryByID(ZElementName.LINE_H)!.CanSwap);
    }

    [Fact]
    public void A_swap_knows_only_the_groups_that_have_a_column()
    {
        var table = new ZTableM3Swap();
        table.LoadTable("[{\"id\": \"normal\", \"line_h\": \"LineH\", \"jelly\": \"LineH\"}]");
        var row = table.GetEntryByID("normal")!;
        Assert.Equal(("LineH", "", null), (row.GetValue("line_h"), row.GetValue("bomb"), row.GetValue("jelly")));
    }

    [Theory]
    [InlineData("[{\"id\": \"normal\", \"three\": \"default\"}, {\"id\": \"normal\", \"three\": \"hold\"}]", null)]
    [InlineData("", "m3_msg: expected a list of rows, got NULL")]
    [InlineData("[{\"id\": \"normal\", \"three\": 1}]", "m3_msg, row 1, 'three': expected a text, got 1")]
    [InlineData("[{\"three\": \"default\"}]", "m3_msg, row 1: no id")]
    public void Messages_are_rows_of_texts(string text, string? error)
    {
        var table = new ZTableM3Msg();
        Assert.Equal(error, Record.Exception(() => table.LoadTable(text))?.Message);
        if (error != null) return;
        Assert.Equal("hold", table.GetEntryByID("normal")!.GetValue("three"));
        Assert.Null(table.GetEntryByID("normal")!.GetValue("Three"));
    }

    [Fact]
    public void A_goal_that_nobody_knows_stays_without_its_id()
    {
        using var world = new World();
        var table = new ZTableM3Goal();
        table.LoadTable("[{\"id\": \"jam\", \"scale\": 1.5}, {\"id\": \"brain\"}]");
        Assert.Equal(1.5f, table.GetEntryByID(ZLvTarget.JAM)!.Scale);
        Assert.NotNull(table.GetEntryByID(ZLvTarget.NULL));
        Assert.Single(world.Errors);
    }

    [Fact]
    public void The_settings_row_has_every_column()
    {
        var table = new ZTableGameConfig();
        table.LoadTable("[{\"id\": 1, \"m3_coin_level_multiply_ratio_2\": 3, \"share_win_constant_cd \": 4, \"tips_stay_time\": 0.5}]");
        var row = table.GetEntryByID(1)!;
        Assert.Equal((3, 0, -1, -1), (row.GetM3CoinLevelMultiplyRatioByIndex(1), row.GetM3CoinLevelMultiplyGemByIndex(1),
            row.GetM3CoinLevelMultiplyRatioByIndex(2), row.GetM3CoinLevelMultiplyRatioByIndex(-1)));
        Assert.Equal((4, 0.5f), (row.ShareWinConstantCd, row.TipsStayTime));
    }

    [Theory]
    [InlineData("4", "in_one_erase")]
    [InlineData("7", "in_shuffle")]
    [InlineData("8", "")]
    [InlineData(null, "")]
    public void An_item_of_the_city_is_a_booster_of_the_battle(string? item, string booster) =>
        Assert.Equal(booster, ZTableManager.Instance.GetBoosterIdByMetaID(item));

    private static ZTableBooster Booster(string text)
    {
        var table = new ZTableBooster();
        table.LoadTable(text);
        return table;
    }
}
