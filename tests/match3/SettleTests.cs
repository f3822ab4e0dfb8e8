using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>What the board does by itself after a move.</summary>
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

    private static void Put(ZEraseMapData level, string layer, int x, int y, string name, string param = "")
    {
        var data = level.layers.Find(entry => entry.layer == layer);
        if (data == null)
        {
            data = new ZEraseMapData.LayerData { layer = layer, elements = [.. Enumerable.Repeat("EMPTY", level.width * level.height)] };
            level.layers.Add(data);
        }
        if (data.eleParams.Length == 0) data.eleParams = [.. data.elements.Select(_ => "")];
        data.elements[x + y * level.width] = name;
        data.eleParams[x + y * level.width] = param;
    }

    [Theory]
    [InlineData(4, 0, 2)] // nobody hit it: it grows
    [InlineData(0, 2, 0)] // the match lies on it: it goes
    public void Spreading_sand_grows_after_a_move_that_spares_it(int x, int y, int expected)
    {
        var battle = Play(level => Put(level, "SAND", x, y, "SPREAD_SAND"));
        Assert.Equal(expected, battle.Map.CountElementOfName(ZElementName.SPREAD_SAND, ZElementLayer.SAND));
    }

    [Theory]
    [InlineData(4, 0, true)]
    [InlineData(3, 2, false)] // the match beside it hits it
    public void An_open_jewelry_box_closes_after_a_move_that_spares_it(int x, int y, bool closes)
    {
        var battle = Play(level => Put(level, "OBJECT", x, y, "JEWELRY_BOX1"));
        Assert.Equal(closes, battle.Map.GetCell(x, y)?.Object?.name == ZElementName.JEWELRY_BOX2);
    }

    [Fact]
    public void As_many_mice_look_out_as_the_level_wants()
    {
        var battle = Play(level =>
        {
            for (int x = 0; x < 4; x++) Put(level, "OBJECT", x, 0, "MOUSE_HOLE", x == 0 ? "1" : "");
            level.mouseRefreshCount = 2;
        });
        Assert.True(battle.Settle());
        Assert.Equal(2, battle.Map.GetAllCell().Count(cell => cell?.Object is ZEraseMouseHoleElement { holeState: ZEraseMouseHoleElement.HoleState.MOUSE }));
    }

    [Fact]
    public void A_flap_turns_in_the_third_round_that_left_it_alone()
    {
        var battle = Play(level => Put(level, "OBJECT", 4, 0, "FLAP", "true"));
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
}
