using System;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

public sealed class Rules : Bench
{
    private const int Moves = 500;

    public override string About => "match-3 battles tick by tick: whole moves a second, a busy board, an idle one";

    public override void Run()
    {
        BareContent.Find().Use();

        var battle = NewBattle();
        int moves = 0;
        double seconds = BestSeconds(() => moves = PlayMoves(battle, Moves), rounds: 30);
        AtLeast("moves with their whole cascade, 9 x 9, five colors", moves / seconds, 5000, "/s");

        // Measures the largest amount of work that skipping the bonus does in one frame, on a board that never comes to rest.
        battle = NewBattle();
        AtMost("7,000 ticks of a busy board", BestSeconds(() => PlayTicks(battle, 7000)) * 1000, 100, " ms");

        battle = NewBattle();
        battle.Settle();
        battle.Wait(100);
        AtMost("garbage of an idle tick", Bytes(battle.Tick, 1000), 0, " B");
    }

    private static int PlayMoves(BareBattle battle, int moves)
    {
        for (int i = 0; i < moves; i++)
        {
            if (!battle.Settle()) throw new InvalidOperationException("the board does not come to rest");
            Move(battle);
        }
        return moves;
    }

    private static void PlayTicks(BareBattle battle, int ticks)
    {
        for (int i = 0; i < ticks; i++)
        {
            if (battle.Flow.isWaitingForInput) Move(battle);
            battle.Tick();
        }
    }

    /// <summary>Makes any possible move instead of the best one. Most of them are plain matches, as with real players.</summary>
    private static void Move(BareBattle battle)
    {
        var hints = battle.Map.GetHintMove();
        var hint = hints[EngineRandom.Range(0, hints.Count)];
        if (hint.IsTrigger()) battle.Flow.DoubleTap(hint.From);
        else battle.Flow.Swap(hint.From, hint.To);
    }

    /// <summary>Creates a battle without obstacles, with a goal that cannot be reached.</summary>
    private static BareBattle NewBattle()
    {
        var level = new ZEraseMapData();
        JsonFields.Overwrite(level, $$"""
            {
              "version": 3, "width": 9, "height": 9, "limit": 100000000,
              "targets": [{"name": "NORMAL_A", "count": 100000000}],
              "creators": [{"elements": [{"k": "NORMAL_A", "v": 10}, {"k": "NORMAL_B", "v": 10}, {"k": "NORMAL_C", "v": 10},
                {"k": "NORMAL_D", "v": 10}, {"k": "NORMAL_E", "v": 10}]}],
              "genPositions": [{{string.Join(',', Enumerable.Range(0, 9).Select(x => $"{{\"x\": {x}, \"y\": 8, \"creator\": 0}}"))}}],
              "layers": [{"layer": "OBJECT", "elements": [{{string.Join(',', Enumerable.Repeat("\"RANDOM\"", 81))}}]}]
            }
            """);
        return new BareBattle([level], seed: 7);
    }
}
