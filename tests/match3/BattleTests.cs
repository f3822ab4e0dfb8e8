using System;
using System.Collections.Generic;
using System.Linq;
using Xunit;
using static Cinderhold.ZEraseElement;

namespace Cinderhold.Tests.Match3;

/// <summary>Tests whole battles tick by tick with the rules only, without a view.</summary>
public class BattleTests : IDisposable
{
    private readonly Match3Rules _rules = new();

    public void Dispose() => _rules.Dispose();

    private static ZEraseMapData Plain(int size, string spawns, string goals, int moves)
    {
        var level = Boards.Level(string.Join("/", Enumerable.Repeat(new string('?', size), size)), spawns);
        level.limit = moves;
        foreach (string goal in goals.Split(' '))
            level.targets.Add(new ZEraseMapData.Target { name = goal.Split(':')[0], count = int.Parse(goal.Split(':')[1]) });
        return level;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void The_bot_plays_a_level_to_its_end_and_the_board_is_whole_whenever_it_may_move(int seed)
    {
        var battle = new BareBattle([Plain(9, "abcde", "NORMAL_A:40 NORMAL_B:40", 30)], seed);
        var bot = new ZBotAI(battle.Flow);
        int moves = 0;
        while (true)
        {
            Assert.True(battle.Settle(), "the chain never ends:\n" + Boards.Text(battle.Map).Replace('/', '\n'));
            if (battle.HasEnded) break;
            Assert.Equal("", Trouble(battle));
            Assert.True(battle.MoveByBot(bot), "the bot has no move though the battle waits for one");
            Assert.True(++moves <= 30);
        }
        Assert.True(battle.Runtime.moveUsed > 0);
    }

    [Fact]
    public void The_bonus_ends_although_the_spawners_give_special_pieces()
    {
        var level = Plain(9, "abcd", "NORMAL_A:10", 25);
        level.creators[0].elements = [.. level.creators[0].elements.Select(row => row with { v = 3 }), new("COLOR_ERASE", 8, 0, 0)];
        var battle = new BareBattle([level], 1);
        var bot = new ZBotAI(battle.Flow);
        while (!battle.HasEnded) Assert.True(battle.Settle() && (battle.HasEnded || battle.MoveByBot(bot)));
        Assert.True(battle.IsWon);
    }

    [Theory]
    [InlineData(7, 9, "abcde", "a95b18e3fe3e7b4c")]
    [InlineData(8, 7, "abcd", "6211c910466166b3")] // four colors: long cascades with many special pieces
    [InlineData(9, 12, "abcdef", "aabd50c230765693")]
    public void A_recorded_battle_plays_out_as_it_did(int seed, int size, string spawns, string recorded)
    {
        Assert.Equal(recorded, Play());
        Assert.Equal(recorded, Play());

        string Play()
        {
            var battle = new BareBattle([Plain(size, spawns, "NORMAL_A:60 NORMAL_B:60", 25)], seed);
            var bot = new ZBotAI(battle.Flow);
            ulong hash = 14695981039346656037;
            while (!battle.HasEnded)
            {
                Assert.True(battle.Settle());
                foreach (char c in $"{Boards.Text(battle.Map)} {battle.Runtime.moveLeft} {battle.IsWon}") hash = (hash ^ c) * 1099511628211;
                if (!battle.HasEnded) Assert.True(battle.MoveByBot(bot));
            }
            return $"{hash:x}";
        }
    }

    [Fact]
    public void A_tick_allocates_nothing_while_the_player_thinks()
    {
        var battle = new BareBattle([Plain(9, "abcde", "NORMAL_A:40", 30)], 1);
        Assert.True(battle.Settle());
        for (int i = 0; i < 100; i++) battle.Tick();

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++) battle.Tick();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Returns what is wrong on a board at rest.</summary>
    private static string Trouble(BareBattle battle) => string.Join("\n", Troubles(battle));

    private static IEnumerable<string> Troubles(BareBattle battle)
    {
        if (battle.Flow.timeline.AllSegmentCount() != 1) yield return $"{battle.Flow.timeline.AllSegmentCount()} segments";
        foreach (var cell in battle.Map.GetAllCell())
        {
            if (cell == null) continue;
            if (cell.IsBlocked || cell.IsRocketTarget)
                yield return $"{cell.coordinate} is held: {cell.BlockCount}, {cell.forceBlock}, {cell.rocketTarget}";
            if (cell.Object is not { } piece) yield return $"{cell.coordinate} is empty";
            else if (piece.GetCommonValue(CommonIntKey.MATCHING) != 0 || piece.GetCommonValue(CommonIntKey.FALLING) != 0 ||
                piece.dropInfo.hasMove || piece.IgnoreMatchErase)
                yield return $"{cell.coordinate} {piece.name} is still busy";
        }
        if (ZPatternUtil.FindErasePatterns(battle.Map, null).Count > 0) yield return "a match is left";
    }
}
