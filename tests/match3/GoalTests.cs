using System;
using System.Linq;
using Cinderhold.Tests.ScriptBridge;
using Xunit;

namespace Cinderhold.Tests.Match3;

public class GoalTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    private static ZEraseRuntimeData Battle(string goals, ZMapMode mode = ZMapMode.MOVE, int limit = 20, int pages = 1)
    {
        var page = new ZEraseMapData { mode = mode, limit = limit };
        foreach (string goal in goals.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            page.targets.Add(new ZEraseMapData.Target { name = goal.Split(':')[0], count = int.Parse(goal.Split(':')[1]) });
        return new(0, [.. Enumerable.Repeat(page, pages)], [], [], null, [], ZGameMode.NORMAL, true, true, 0);
    }

    private static string Goals(ZEraseRuntimeData battle) =>
        string.Join(" ", battle.goal.targets.Select(goal => $"{goal.target}:{goal.current}/{goal.need}"));

    [Theory]
    [InlineData("GARDEN:5 SAND:3", "GARDEN:0/5 SAND:0/3")]
    [InlineData("GARDEN:5", "GARDEN:0/5 SAND:0/0")] // the sand it will spread counts too
    public void A_goal_brings_its_twin(string goals, string expected) => Assert.Equal(expected, Goals(Battle(goals)));

    [Fact]
    public void Elements_count_for_their_goals()
    {
        var battle = Battle("SAND:2 JAM:1 SPREAD_SAND:10");
        battle.goal.CollectElement(ZElementName.SAND_L3);
        battle.goal.GenerateElement(ZElementName.JAM);
        battle.goal.GenerateElement(ZElementName.SPREAD_SAND);
        battle.goal.CollectElement(ZElementName.SPREAD_SAND_JAR1);
        Assert.Equal("SAND:1/2 JAM:1/1 SPREAD_SAND:0/2", Goals(battle));
        Assert.Equal("SAND_50,JAM_0,SPREAD_SAND_100", battle.goal.GetTargetLeftBiMsg());
        Assert.False(battle.goal.IsTargetFinished());
    }

    [Fact]
    public void Coins_are_never_enough()
    {
        var battle = Battle("COIN:1");
        battle.goal.CollectElement(ZElementName.COIN);
        Assert.False(battle.goal.IsTargetFinished());
        Assert.Equal("", battle.goal.GetTargetLeftBiMsg());
    }

    [Fact]
    public void Moves_run_out_and_can_be_added_but_never_all_be_paid_with()
    {
        var battle = Battle("", limit: 3);
        battle.CostMoveOrTime(5);
        Assert.Equal((1, 2), (battle.moveLeft, battle.moveUsed));
        battle.DoMove();
        Assert.True(battle.IsLevelEnded());
        battle.AddMove(5);
        Assert.False(battle.IsLevelEnded());
        battle.AddMove(-10);
        Assert.Equal(0, battle.moveLeft);
    }

    [Theory]
    [InlineData(7.5f, 2)] // to the even neighbor
    [InlineData(9f, 3)]
    [InlineData(10.5f, 4)]
    public void Three_seconds_are_worth_a_step_of_the_bonus(float left, int steps)
    {
        var battle = Battle("", ZMapMode.TIME, limit: 60);
        battle.DecreaseTime(60 - left);
        Assert.Equal(steps, battle.GetBonusStep());
        battle.DecreaseTime(61);
        Assert.True(battle.IsLevelEnded());
    }

    [Fact]
    public void The_next_page_begins_anew_but_moves_used_go_on()
    {
        var battle = Battle("SAND:2", pages: 2);
        battle.DoMove();
        battle.goal.CollectElement(ZElementName.SAND_L1);
        Assert.True(battle.NextPage());
        Assert.Equal((20, 1, "SAND:0/2"), (battle.moveLeft, battle.moveUsed, Goals(battle)));
        Assert.False(battle.NextPage());
    }

    [Fact]
    public void A_script_follows_the_moves_and_buys_boosters()
    {
        using var host = new ScriptHost();
        var battle = Battle("");
        host.Run("BattleWatcher", "Watch", battle);
        battle.DoMove();
        battle.AddMove(5);
        battle.OnUsedBooster("hammer");
        Assert.Equal("2 changes, 2 left, paid 90, level type 1", host.Run("BattleWatcher", "Buy", battle, "hammer", 3, 90));
    }
}
