using System;
using System.IO;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests what the board does by itself after a move.</summary>
public class SettleTests : IDisposable
{
    // Swapping (1, 1) with (1, 2) makes three a's in the top row.
    private const string OneMove = "abacd/cadbe/debca";

    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    private static ZCoordinate At(int x, int y) => new(x, y);

    private static BareBattle Play(Action<ZEraseMapData> change)
    {
        var level = Boards.Level(OneMove);
        level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_F", count = 1 });
        change(level);
        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        Assert.True(battle.Flow.Swap(At(1, 1), At(1, 2)));
        battle.Wait(60);
        return battle;
    }

    [Theory]
    [InlineData(4, 0, 2)] // nobody hit it: it grows
    [InlineData(0, 2, 0)] // the match lies on it: it goes
    public void Spreading_sand_grows_after_a_move_that_spares_it(int x, int y, int expected)
    {
        var battle = Play(level => level.Put("SAND", x, y, "SPREAD_SAND"));
        Assert.Equal(expected, battle.Map.CountElementOfName(ZElementName.SPREAD_SAND, ZElementLayer.SAND));
    }

    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(3, 2, false)] // the match beside it hits it
    public void An_open_jewelry_box_closes_after_a_move_that_spares_it(int x, int y, bool closes)
    {
        var battle = Play(level => level.Put("OBJECT", x, y, "JEWELRY_BOX1"));
        Assert.Equal(closes, battle.Map.GetCell(x, y)?.Object?.name == ZElementName.JEWELRY_BOX2);
    }

    [Fact]
    public void As_many_mice_look_out_as_the_level_wants()
    {
        var battle = Play(level =>
        {
            for (int x = 0; x < 4; x++) level.Put("OBJECT", x, 0, "MOUSE_HOLE", x == 0 ? "1" : "");
            level.mouseRefreshCount = 2;
        });
        Assert.True(battle.Settle());
        Assert.Equal(2, battle.Map.GetAllCell().Count(cell => cell?.Object is ZEraseMouseHoleElement { holeState: ZEraseMouseHoleElement.HoleState.MOUSE }));
    }

    [Fact]
    public void A_flap_turns_in_the_third_round_that_left_it_alone()
    {
        var battle = Play(level => level.Put("OBJECT", 4, 0, "FLAP", "true"));
        var flap = (ZEraseFlapElement)battle.Map.GetCell(4, 0)!.Object!;
        string turns = "";
        for (int round = 2; round <= 7; round++)
        {
            battle.Flow.operationRound = round;
            battle.Flow.timeline.InsertSwapDoneSegment(battle.Flow);
            battle.Wait(40);
            turns += flap.IsActive ? "+" : "-";
        }
        Assert.Equal("+---++", turns);
    }

    [Fact]
    public void A_color_eraser_goes_off_whenever_it_is_tapped_above_a_penguin_that_jumps()
    {
        for (int ticks = 30; ticks < 60; ticks++)
        {
            var level = Boards.Level("deabae/bdeadb/ebdbed/dedebd/@bebde/.dbdeb");
            level.Put("OBJECT", 0, 0, "PENGUIN");
            level.targets.Add(new ZEraseMapData.Target { name = "NORMAL_A", count = 60 });
            var battle = new BareBattle([level], 1);
            var eraser = battle.Map.GetCell(0, 1)!.Object!;
            Assert.True(battle.Settle() && battle.Swap(At(3, 4), At(3, 5)));
            battle.Wait(ticks);
            if (!battle.Flow.DoubleTap(eraser.coordinate)) continue;

            Assert.True(battle.Settle());
            Assert.True(eraser.currentCell == null || eraser.GetCanOperated(), $"tapped after {ticks} ticks, it is a dud");
        }
    }

    [Fact]
    public void A_bird_that_a_nest_throws_onto_another_collects_it()
    {
        var level = Boards.Level("abacd/cadbe/debca");
        level.targets.Add(new ZEraseMapData.Target { name = "COLLECTION", count = 2 });
        level.Put("OBJECT", 4, 2, "COLLECTION1");
        var battle = new BareBattle([level], 1);
        var bird = ZPatternHelper.CreateEraseMsg(ZEraseDefine.MSG_BIRDSNEST_CREATE_ELEMENT, [At(4, 2)], 0, 0);
        bird.GenElementName = ZElementName.COLLECTION1;
        battle.Flow.InsertMsgsToTimeline([bird]);
        battle.Wait(5);
        Assert.Equal(1, battle.Runtime.goal.targets[0].current);
        Assert.Equal(1, battle.Map.CountElementOfName(ZElementName.COLLECTION1, ZElementLayer.OBJECT));
    }

    [Fact]
    public void Where_pieces_fall_sideways_a_turn_ends_only_when_nothing_can_fall_any_more()
    {
        var level = BareContent.ReadLevel(Path.Combine(Match3Rules.Content, "../../tests/match3/levels/sideways.json"));
        var battle = new BareBattle([level], 31016);
        Assert.True(battle.Settle() && battle.MoveByBot(new ZBotAI(battle.Flow)) && battle.Settle());
        string atRest = Boards.Text(battle.Map);
        for (int step = 0; step < 3; step++) battle.Map.DropOneSeg();
        Assert.Equal(atRest, Boards.Text(battle.Map));
    }
}
