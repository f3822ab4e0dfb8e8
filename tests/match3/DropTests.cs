using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class DropTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    [Fact]
    public void A_column_starts_to_move_piece_by_piece_from_the_bottom_up()
    {
        var map = Boards.Map("a/b/c/./.", change: data => data.creators[0].elements = [new("NORMAL_E", 1000, 0, 0), new("NORMAL_F", 1, 0, 0)]);
        string[] turns = ["a/b/./c/.", "a/./b/./c", "./a/./b/c", "e/./a/b/c", "./e/a/b/c", "e/e/a/b/c"];
        foreach (string expected in turns)
        {
            Land(map);
            map.DropOneSeg();
            Assert.Equal(expected, Boards.Text(map));
        }
        Assert.Empty(map.DropOneSeg());
    }

    [Theory]
    [InlineData("ab/#.", "a./#b")] // straight down comes first
    [InlineData("a#b/#.#", ".#b/#a#")] // left and right take turns, and finding out where pieces can get took the first
    public void A_piece_slides_in_where_nothing_can_fall_straight(string rows, string expected)
    {
        var map = Boards.Map(rows, change: data => data.levelProperty.isGenNewUnit = false);
        map.DropOneSeg();
        Assert.Equal(expected, Boards.Text(map));
    }

    [Fact]
    public void A_piece_falls_across_a_gap_in_two_moves()
    {
        var map = Boards.Map("a/ / /.");
        map.DropOneSeg();
        var moves = map.GetCell(0, 0)!.Object!.dropInfo;

        Assert.Equal((new ZCoordinate(0, 3), new ZCoordinate(0, 2), 1), (moves.currentMove.from, moves.currentMove.to, moves.currentMove.state));
        moves.FinishCurrentMove();
        Assert.Equal((new ZCoordinate(0, 1), new ZCoordinate(0, 0), 2), (moves.currentMove.from, moves.currentMove.to, moves.currentMove.state));
        Assert.Equal(ZEraseDropType.AIR, moves.currentMove.dropType);
    }

    [Fact]
    public void Pieces_that_go_round_through_a_worm_hole_come_to_rest()
    {
        // The pieces slide from the right column to the left cell, and the hole takes them back to the top from there.
        var level = Boards.Level("#a/#b/.c");
        level.levelProperty.isAutoShuffle = false;
        level.wormHole.Add(new ZEraseMapData.CoordinatePair { from = new ZCoordinate(0, 0), to = new ZCoordinate(1, 2) });
        Assert.True(new BareBattle([level], 1).Settle());
    }

    [Fact]
    public void A_worm_hole_carries_a_piece_to_its_other_end()
    {
        var map = Boards.Map("ab/cd/e.", change: data =>
            data.wormHole.Add(new ZEraseMapData.CoordinatePair { from = new ZCoordinate(0, 0), to = new ZCoordinate(1, 0) }));
        map.DropOneSeg();
        Assert.Equal("ab/cd/.e", Boards.Text(map));
        Assert.Equal(ZEraseDropType.TRANS, map.GetCell(1, 0)!.Object!.dropInfo.currentMove.dropType);
    }

    [Theory]
    [InlineData(0)] // every cell is its own source
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Cells_that_wait_for_one_another_are_settled(int dropDirection)
    {
        var map = Boards.Map("a.c/.../d.f", change: data =>
        {
            data.levelProperty.dropDirection = dropDirection;
            data.genPositions = [new ZEraseMapData.GenPos(0, 0, 0)];
        });
        for (int turn = 0; turn < 30; turn++)
        {
            Land(map);
            map.DropOneSeg();
        }
        Assert.NotNull(map.GetCell(0, 0)!.Object);
    }

    [Fact]
    public void Some_new_pieces_are_birds_until_there_are_enough()
    {
        var map = Boards.Map("../..", change: data => data.collectionTarget = new ZEraseMapData.CollectionTarget
        {
            isTarget = true,
            birdCollectNum = 3,
            min = 1,
            elements = ["COLLECTION1"],
            genPos = [new(0, 1), new(1, 1)],
        });
        for (int turn = 0; turn < 12; turn++)
        {
            Land(map);
            map.DropOneSeg();
        }
        Assert.Equal(1, map.CountElementOfGroup(ZElementGroup.COLLECTION, ZElementLayer.OBJECT));
        Assert.Equal(1, map.creator.collectionCreator.droped);
    }

    // Finishes every fall before the next turn. In the game, the timeline does this over time.
    private static void Land(ZEraseMap map)
    {
        foreach (var piece in map.GetAllCell().Select(cell => cell?.Object).OfType<ZEraseElement>())
        {
            piece.SetCommonValue(ZEraseElement.CommonIntKey.FALLING, 0);
            piece.dropInfo.Clear();
        }
    }
}
