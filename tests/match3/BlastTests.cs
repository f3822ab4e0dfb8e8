using System;
using System.Linq;
using Xunit;
using ZMatch3;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests which cells special pieces clear, alone and swapped with each other, on a board whose pieces do not fall.</summary>
public sealed class BlastTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    /// <summary>
    /// Creates a board of 7 x 7 cells without matches. The given pieces are in its middle row, from the middle cell on.
    /// </summary>
    private static BareBattle Board(string middle)
    {
        char[][] rows = [.. Enumerable.Range(0, 7).Select(y => Enumerable.Range(0, 7).Select(x => "abcd"[(x + y % 2 * 2) % 4]).ToArray())];
        middle.CopyTo(0, rows[3], 3, middle.Length);
        var level = Boards.Level(string.Join("/", rows.Select(row => new string(row))));
        level.limit = 9;
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = 500 });
        level.levelProperty.isGenNewUnit = level.levelProperty.isAutoShuffle = false;
        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        battle.Flow.SetDropState(false);
        return battle;
    }

    [Theory]
    [InlineData("-", "abcdabc/cdabcda/abcdabc/......./abcdabc/cdabcda/abcdabc")]
    [InlineData("|", "abc.abc/cda.cda/abc.abc/cda.cda/abc.abc/cda.cda/abc.abc")]
    [InlineData("*", "abcdabc/c.....a/a.....c/c.....a/a.....c/c.....a/abcdabc")]
    [InlineData(">", "abcdabc/cdabcda/abc..bc/cd...da/abc.abc/cdabcda/abcdabc")]
    [InlineData("@", "ab.dab./.dab.da/ab.dab./.da..da/ab.dab./.dab.da/ab.dab.")]
    public void A_special_piece_goes_off_where_it_is_tapped(string piece, string expected)
    {
        var battle = Board(piece);
        Assert.True(battle.Tap(new ZCoordinate(3, 3)));
        battle.Wait(300);
        Assert.Equal(expected, Boards.Text(battle.Map));
    }

    [Theory]
    [InlineData("--", "abcd.bc/cdab.da/abcd.bc/......./abcd.bc/cdab.da/abcd.bc")] // a cross
    [InlineData("-|", "abcd.bc/cdab.da/abcd.bc/......./abcd.bc/cdab.da/abcd.bc")]
    [InlineData("-*", "abc...c/cda...a/......./......./......./cda...a/abc...c")] // three rows and three columns
    [InlineData("->", "abcdabc/cdabcda/abcd.bc/cda...a/abcd.bc/cdabcda/.......")] // the plane takes the row to its target
    [InlineData("|>", ".bcdabc/.dabcda/.bcd.bc/.da...a/.bcd.bc/.dabcda/.bcdabc")] // or the column
    [InlineData("**", "......./......./......./......./......./......./.......")]
    [InlineData("*>", "abcdabc/cdabcda/.....bc/......a/.....bc/.....da/.....bc")] // or the bomb
    [InlineData(">>", "abcdabc/cdabcd./.bcd.bc/cda...a/abcd.bc/cdabcda/abcdabc")] // three planes
    [InlineData("@b", "a.cda.c/cda.cda/a.cda.c/cda..da/a.cda.c/cda.cda/a.cda.c")] // the color goes
    [InlineData("@-", ".b.d.b./......./......./......./.b.d.b./......./.......")] // it turns into lines
    [InlineData("@*", "......./......./......./......./......./......./.......")] // into bombs
    [InlineData("@>", ".bcd.bc/cd.bcd./.bcd.bc/cd...d./.bcd.bc/cd.bcd./.bcd.bc")] // into planes
    [InlineData("@@", "......./......./......./......./......./......./.......")] // everything
    public void Two_special_pieces_go_off_together(string pair, string expected)
    {
        var battle = Board(pair);
        Assert.True(battle.Swap(new ZCoordinate(3, 3), new ZCoordinate(4, 3)));
        battle.Wait(600);
        Assert.Equal(expected, Boards.Text(battle.Map));
    }

    [Fact]
    public void Three_lines_pass_a_safe_that_stands_over_their_center()
    {
        var map = Boards.Map("ababa/abaab/absab/babab");
        var cells = ZMapPickUtil.ThreeLine(map, new ZCoordinate(2, 0));
        Assert.Contains(new ZCoordinate(0, 1), cells);
        Assert.Contains(new ZCoordinate(4, 1), cells);
        Assert.DoesNotContain(new ZCoordinate(2, 2), cells);
    }

    [Theory]
    [InlineData("NORMAL_A")] // its target goes while it is under way
    [InlineData("BREAD_MACHINE")] // a closed machine stands over its target
    public void A_plane_lands_though_it_can_hit_nothing(string piece)
    {
        ZEraseConfig.segConfig.Square_Check_Point = [0.5f];
        var level = Boards.Level(">....a");
        level.layers[0].elements[5] = piece;
        level.layers.Add(new ZEraseMapData.LayerData { layer = "SAND", elements = ["EMPTY", "EMPTY", "EMPTY", "EMPTY", "EMPTY", "SAND_L1"] });
        level.targets.Add(new ZEraseMapData.Target { name = "SAND", count = 9 });
        level.levelProperty.isGenNewUnit = level.levelProperty.isAutoShuffle = false;
        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        Assert.True(battle.Tap(new ZCoordinate(0, 0)));
        battle.Wait(10);
        if (battle.Map.GetCell(5, 0)!.Object is ZEraseBreadMachineElement machine) machine.SetClose();
        else foreach (var layer in ZElementLayerSort.AllLayerList) battle.Map.RemoveElement(new ZCoordinate(5, 0), layer, ZCellShape.CENTER);
        Assert.True(battle.Settle(1000));
    }

    [Fact]
    public void Planes_choose_a_line_where_a_large_obstacle_reaches_beyond_the_board()
    {
        var level = Boards.Level("ab/ba");
        level.targets.Add(new ZEraseMapData.Target { name = "TOWEL", count = 4 });
        var battle = new BareBattle([level], 1);
        battle.Map.SetElement(new(1, 1), ZEraseElementFactory.Create(ZElementName.RAINBOW_CAKE, "5:4", ZCellShape.CENTER), true);
        Assert.Equal([new ZCoordinate(1, 1)], ZMapPickUtil.GetRocketTarget(battle.Runtime, battle.Map, ZEraseDefine.SquareLineH));
    }
}
