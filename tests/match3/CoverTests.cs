using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests that curtains, ice, frost, vines and bubbles hold their cell and the piece below them.</summary>
public sealed class CoverTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    [Theory]
    [InlineData("CURTAIN", "1:1:0:999")]
    [InlineData("ICE_1", "")]
    [InlineData("JELLY_L1", "")]
    [InlineData("CIRRUS_L1", "")]
    [InlineData("BUBBLE", "")]
    public void A_special_under_a_cover_takes_no_tap(string cover, string param)
    {
        var level = Boards.Level("abacd/cadbe/debc*");
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 1 });
        level.Put("Top", 4, 0, cover, param);
        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        Assert.False(battle.Tap(new ZCoordinate(4, 0)));
    }

    [Theory]
    [InlineData("ICE_1", "")]
    [InlineData("CURTAIN", "1:1:0:9")]
    public void Frost_and_bubbles_go_to_the_one_piece_that_lies_open_and_stays(string cover, string param)
    {
        var open = new ZCoordinate(2, 1);
        var map = Boards.Map("wwa/wwb", change: level => level.Put("Top", 2, 0, cover, param));
        Assert.Equal([open], ZMapPickUtil.GenBubble(map));
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(open, ZMapPickUtil.GenIce(map, [new(0, 0)], [])![0]));

        map.GetCell(open)!.Object!.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
        Assert.Empty(ZMapPickUtil.GenBubble(map));
        Assert.Null(ZMapPickUtil.GenIce(map, [new(0, 0)], []));
    }

    [Theory]
    [InlineData("ICE_1")]
    [InlineData("CIRRUS_L1")]
    [InlineData("BUBBLE")]
    public void A_color_eraser_breaks_the_cover_and_spares_the_piece(string cover)
    {
        var level = Boards.Level("abacdb/cadbea/debc@a/bdceab");
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 1 });
        level.Put("Top", 0, 3, cover);
        var battle = new BareBattle([level], 1);
        var piece = battle.Map.GetCell(0, 3)!.Object;
        Assert.True(battle.Settle() && battle.Swap(new(4, 1), new(5, 1)) && battle.Settle());
        Assert.Same(piece, battle.Map.GetTopElement(new ZCoordinate(0, 3)));
    }

    [Fact]
    public void A_piece_that_is_covered_while_it_may_not_match_can_match_again_later()
    {
        var level = Boards.Level("abacd/cadbe/debca");
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 1 });
        level.Put("Top", 4, 0, "BUBBLE");
        var battle = new BareBattle([level], 1);
        var piece = battle.Map.GetCell(4, 0)!.Object!;
        var response = new ZEraseMsgResponse();
        response.LockMatchElement(piece, 5);
        battle.Flow.InsertMsgsToTimeline(response.patterns);
        Assert.True(piece.IgnoreMatchErase);
        battle.Wait(10);
        Assert.False(piece.IgnoreMatchErase);
    }

    [Fact]
    public void Frost_that_comes_with_a_random_piece_leaves_ice_alone()
    {
        var map = Boards.Map("??", change: level =>
        {
            level.creators[0].elements.Add(new("JELLY_L1", 100, 0, 0));
            level.Put("Top", 0, 0, "ICE_1");
        });
        Assert.Equal([ZElementName.ICE_1, ZElementName.JELLY_L1],
            map.GetAllCell().Select(cell => map.GetTopElement(cell!.coordinate)!.name));
    }
}
