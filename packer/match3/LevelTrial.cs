using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Packer.Match3;

/// <summary>Lets the bot play a level with its bonus until it has won once, to prove that the level can be won.</summary>
public sealed class LevelTrial(string file)
{
    private const int MostBattles = 40;

    // The time that the bot needs for a move, in levels with a time limit.
    private const int TicksToThink = 50;

    /// <summary>Whether the trial met a battle in which the board never comes to rest. Such a battle cannot be played or lost.</summary>
    public bool NeverRests { get; private set; }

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
            var battles = Enumerable.Range(1, MostBattles);
            // Where many match boxes come, the board rests in most battles but not in all.
            bool isWon = GivesMatchBoxes() ? battles.Count(IsWon) > 0 : battles.Any(IsWon);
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

    private bool GivesMatchBoxes() => BareContent.ReadLevel(file).creators.SelectMany(spawner => spawner.elements)
        .Any(row => row is { k: nameof(ZElementName.MATCH_BOMB), v: > 0 });

    private bool IsWon(int seed)
    {
        var battle = new BareBattle([BareContent.ReadLevel(file)], seed);
        var bot = new ZBotAI(battle.Flow);
        while (!battle.HasEnded)
        {
            NeverRests = !battle.Settle();
            if (NeverRests) throw new InvalidOperationException($"the board never comes to rest (seed {seed}), so the level is not packed");
            if (battle.Runtime.mode == ZMapMode.TIME) battle.Wait(TicksToThink);
            if (!battle.HasEnded && !battle.MoveByBot(bot))
                throw new InvalidOperationException($"the board refuses a move that it offers (seed {seed})");
        }
        return battle.IsWon;
    }
}
