using System;
using System.Linq;
using Xunit;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests that gardens and flower pots add the sand that they spread to the goals.</summary>
public sealed class SandTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    [Theory]
    [InlineData("SAND", "SAND", "SAND_L3")]
    [InlineData("SPREAD_SAND", "SAND", "SPREAD_SAND")]
    [InlineData("FLOWERPOT", "OBJECT", "FLOWERPOT1")]
    public void The_board_holds_all_sand_that_the_goals_still_ask_for(string goal, string layer, string besideTheGarden)
    {
        var level = Boards.Level("abacdb/cadbea/debcba/bdceab/adebca/bacbde");
        level.targets = [new() { name = "GARDEN", count = 1 }, new() { name = goal, count = 1 }];
        level.Put("OBJECT", 2, 2, "GARDEN1");
        foreach (var (x, y) in new[] { (3, 2), (2, 3), (3, 3) }) level.Put("OBJECT", x, y, "Occupy");
        level.Put(layer, 1, 1, besideTheGarden);

        var battle = new BareBattle([level], 1);
        Assert.True(battle.Settle());
        battle.Flow.SetDropState(false);
        foreach (var hit in new ZCoordinate[] { new(2, 2), new(1, 1) })
        {
            battle.Flow.InsertMsgsToTimeline([ZPatternHelper.CreateEraseMsg(ZEraseDefine.MSG_LINE_ERASE, [hit], 0, 0)]);
            battle.Wait(100);
            foreach (var asked in battle.Runtime.goal.targets.Where(entry => ZTargetHelper.GetTargetLayer(entry.target) == ZElementLayer.SAND))
                Assert.Equal(asked.need - asked.current, CountGround(battle.Map, asked.target));
        }
    }

    private static int CountGround(ZEraseMap map, ZLvTarget target) => map.GetAllCell().Count(cell =>
        cell?.Get(ZElementLayer.SAND, ZCellShape.CENTER) is { } ground && ZTargetHelper.GetTarget(ground.name) == target);
}
