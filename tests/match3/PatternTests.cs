using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class PatternTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    [Theory]
    [InlineData("aaa", "THREE")]
    [InlineData("aaaaa", "FIVE_ONE_LINE")]
    [InlineData("aaaa", "FOUR_ONE_LINE_H")]
    [InlineData("a/a/a/a", "FOUR_ONE_LINE_V")]
    [InlineData("abc/abc/aaa", "L_STYLE")]
    [InlineData("aaa/bac/bac", "T_STYLE")]
    [InlineData("aab/aac", "SQUARE")]
    [InlineData("aaab/bbba", "THREE THREE")]
    [InlineData("aab/bba", "")]
    [InlineData("aa#a", "")]
    public void Each_shape_is_found_and_the_best_takes_its_pieces_first(string rows, string expected) => Assert.Equal(expected,
        string.Join(" ", ZPatternUtil.FindErasePatterns(Boards.Map(rows), null).Select(pattern => pattern.name)));

    [Fact]
    public void A_match_has_its_effect_where_the_player_moved_or_where_the_last_piece_landed()
    {
        var map = Boards.Map("aaaa");
        Set(2, ZEraseElement.CommonIntKey.FALL_ENDED, 9);
        Assert.Equal(new ZCoordinate(2, 0), Center());
        Set(3, ZEraseElement.CommonIntKey.FALL_ENDED, 9);
        Assert.Equal(new ZCoordinate(3, 0), Center());
        Set(1, ZEraseElement.CommonIntKey.OPERATED, 1);
        Assert.Equal(new ZCoordinate(1, 0), Center());

        ZCoordinate Center() => ZPatternUtil.FindErasePatterns(map, null).Single().center;
        void Set(int x, ZEraseElement.CommonIntKey key, int value) => map.GetCell(x, 0)!.Object!.SetCommonValue(key, value);
    }

    [Fact]
    public void A_match_waits_for_its_last_piece_to_land_and_lets_nobody_have_the_others()
    {
        var map = Boards.Map("aaaa");
        var falling = map.GetCell(0, 0)!.Object!;
        falling.dropInfo.AddDrop(new(0, 1), new(0, 0), 0, ZEraseDropType.NORMAL);
        Assert.Empty(ZPatternUtil.FindErasePatterns(map, null));
        falling.dropInfo.Clear();
        Assert.Single(ZPatternUtil.FindErasePatterns(map, null));
    }

    [Theory]
    [InlineData("..../.s../....", 0, 1, 2, 1, true)] // straight behind it
    [InlineData("..../.s../....", 0, 1, 1, 1, false)] // the wall itself is hit
    [InlineData("s.../.s../....", 0, 1, 1, 2, true)] // around a corner that is closed on both sides
    [InlineData("..../.s../....", 0, 1, 1, 2, false)]
    public void A_blast_does_not_reach_what_a_wall_hides(string rows, int x, int y, int toX, int toY, bool expected)
    {
        var map = Boards.Map(rows);
        foreach (var cell in map.GetAllCell())
            if (cell!.Object != null)
                Assert.True(cell.exploreBlock);
        Assert.Equal(expected, ZPatternUtil.isExploreBlocked(new ZCoordinate(x, y), new ZCoordinate(toX, toY), map));
    }
}
