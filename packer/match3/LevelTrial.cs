using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer.Match3;

/// <summary>Lets the bot play a level until it has won once, to prove that the level can be won.</summary>
public sealed class LevelTrial(string file)
{
    private const int MostBattles = 40;

    // The time that the bot needs for a move, in levels with a time limit.
    private const int TicksToThink = 50;

    public IEnumerable<string> Faults()
    {
        var errors = new HashSet<string>();
        void Hear(string text, string stack, LogKind kind)
        {
            if (kind is LogKind.Error or LogKind.Exception or LogKind.Assert) errors.Add($"a battle reports: {text}");
        }

        Log.Written += Hear;
        try
        {
            bool isWon = Enumerable.Range(1, MostBattles).Any(IsWon);
            return isWon ? errors : errors.Append($"the bot never wins it: {MostBattles} battles lost");
        }
        catch (LevelException error)
        {
            return error.Faults;
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            return [error.Message];
        }
        finally
        {
            Log.Written -= Hear;
        }
    }

    private bool IsWon(int seed)
    {
        var battle = new BareBattle([BareContent.ReadLevel(file)], seed);
        var bot = new ZBotAI(battle.Flow);
        while (!battle.HasEnded)
        {
            if (!battle.Settle()) throw new InvalidOperationException($"the board never comes to rest (seed {seed})");
            if (battle.Runtime.mode == ZMapMode.TIME) battle.Wait(TicksToThink);
            if (!battle.HasEnded && !battle.MoveByBot(bot)) throw new InvalidOperationException($"the board refuses a move that it offers (seed {seed})");
        }
        return battle.IsWon;
    }
}
