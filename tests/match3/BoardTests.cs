using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class BoardTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    [Fact]
    public void Random_cells_are_filled_without_a_ready_match_and_the_same_for_the_same_seed()
    {
        string rows = string.Join("/", Enumerable.Repeat("?????????", 9));
        string first = Boards.Text(Boards.Map(rows));
        ZEraseRandom.Init(1);
        var map = Boards.Map(rows);

        Assert.Equal(first, Boards.Text(map));
        Assert.DoesNotContain('.', first);
        Assert.Empty(ZPatternUtil.FindErasePatterns(map, null));
        Assert.True(map.HasPossibleMove());
    }

    [Fact]
    public void A_hole_has_no_cell_and_an_air_cell_lets_pieces_through()
    {
        var map = Boards.Map("a c/b#d/cde");
        Assert.Null(map.GetCell(1, 1));
        Assert.Null(map.GetCell(1, 2));
        Assert.True(map.IsAirCell(new ZCoordinate(1, 2)));
        Assert.False(map.IsAirCell(new ZCoordinate(1, 1)));
    }

    [Theory]
    [InlineData("aab/cda", true)] // the last of the lower row moves up
    [InlineData("aab/cdc", false)]
    [InlineData("abc/d-e", true)] // a line can be tapped
    public void A_move_is_a_match_or_a_special_piece(string rows, bool expected)
    {
        var map = Boards.Map(rows);
        Assert.Equal(expected, map.HasPossibleMove());
        Assert.Equal(rows, Boards.Text(map));
    }

    [Fact]
    public void Hints_come_best_first_and_name_the_piece_that_completes_the_match()
    {
        // A line and a bomb side by side beat a match of three, and neither gets a hint to tap it.
        var map = Boards.Map("aabc/eda-/cbd*");
        var hints = map.GetHintMove();

        Assert.Equal(HintMoveType.BombWitchLine, hints[0].MoveType);
        Assert.DoesNotContain(hints, hint => hint.IsTrigger());
        var match = hints.Single(hint => hint.MoveType == HintMoveType.BaseErase);
        Assert.Equal(new ZCoordinate(2, 1), match.From);
        Assert.Equal(new ZCoordinate(2, 2), match.To);
        Assert.Equal([new(0, 2), new(1, 2), new(2, 2)], match.Cos.OrderBy(co => co.x));
        Assert.Equal("aabc/eda-/cbd*", Boards.Text(map));
    }

    [Fact]
    public void A_shuffle_finds_a_move_or_puts_everything_back()
    {
        var stuck = Boards.Map("abab/cdcd/baba/dcdc");
        Assert.False(stuck.HasPossibleMove());
        Assert.True(stuck.Shuffle(false));
        Assert.True(stuck.HasPossibleMove());
        Assert.Empty(ZPatternUtil.FindErasePatterns(stuck, null));

        var hopeless = Boards.Map("aaa/aaa");
        Assert.False(hopeless.Shuffle(false));
        Assert.Equal("aaa/aaa", Boards.Text(hopeless));
    }

    [Fact]
    public void A_piece_that_is_matched_or_falling_cannot_be_swapped()
    {
        var map = Boards.Map("ab./cd.", change: data => data.genPositions.Clear());
        ZCoordinate from = new(0, 0), to = new(1, 0);
        Assert.True(map.CanSwap(from, to, false));
        map.UpdateDropState();
        Assert.True(map.CanSwap(to, new ZCoordinate(2, 0), false)); // nothing will ever fall there

        map.GetCell(to)!.Object!.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 1);
        Assert.False(map.CanSwap(from, to, false));
        map.GetCell(to)!.Object!.SetCommonValue(ZEraseElement.CommonIntKey.MATCHING, 0);
        map.GetCell(from)!.Object!.dropInfo.AddDrop(from, from, 0, ZEraseDropType.NORMAL);
        Assert.False(map.CanSwap(from, to, false));
    }
}
