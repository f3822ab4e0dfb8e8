/*
 * Plays each level of the road many times with the bot and with random moves, and checks the
 * percentages of wins against goals. Run loads the content and tables, collects a pair of
 * percentages per level through Wins, and then judges them in groups of ten and by the extremes.
 * Wins starts one battle per seed, and IsWon plays it to its end. The seeds are fixed, so both
 * players meet the same battles.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Benchmarks;

/// <summary>
/// Measures how often the levels of the road are won without boosters, by the bot and by a player who makes random moves.
/// </summary>
public sealed class Campaign : Bench
{
    /// <summary>
    /// With 100 battles, one win is one percent.
    /// </summary>
    private const int Battles = 100, LevelsOfATen = 10;
    private const double Leeway = 5, FewestWins = 30, MostRandomWins = 50;

    // In levels with a time limit both need as long as a person for a move: two seconds.
    private const int TicksToThink = 100;

    private static readonly double[] _botGoals = [95, 75, 55];

    public override string About => "how hard the levels of the road are: wins of the bot and of random moves";

    public override void Run()
    {
        var content = BareContent.Find().Use();
        // The tables must be parsed before the loop looks up the file of a level in them.
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config", "Common", "meta_Main.bytes")));
        var levels = new List<(double Bot, double Random)>();
        // Without "global::" the name would mean this benchmark class.
        foreach (int level in global::Campaign.Levels)
        {
            string file = PuzzleMiniLevel_XQBMeta.Get(level)!.json!;
            levels.Add((Wins(content, file, isBot: true), Wins(content, file, isBot: false)));
            Console.WriteLine($"{levels.Count,2} {file,-20} bot {levels[^1].Bot,3} %   random {levels[^1].Random,3} %");
        }
        // Zip stops at the shortest sequence, so three groups at most are averaged. The extremes
        // below cover later levels too. For number 1 and ten levels the name is "levels 11 to 20".
        foreach (var (ten, goal, number) in levels.Chunk(LevelsOfATen).Zip(_botGoals, Enumerable.Range(0, _botGoals.Length)))
        {
            string name = $"levels {number * LevelsOfATen + 1} to {number * LevelsOfATen + ten.Length}";
            AtLeast($"bot, {name}", ten.Average(level => level.Bot), goal - Leeway, " %");
            AtMost($"bot, {name}", ten.Average(level => level.Bot), goal + Leeway, " %");
            // In the first ten levels random moves may win as often as the bot's goal, 95 %, and
            // later only 50 %.
            AtMost($"random, {name}", ten.Average(level => level.Random), number == 0 ? goal : MostRandomWins, " %");
        }
        AtLeast("bot, its hardest level", levels.Min(level => level.Bot), FewestWins, " %");
        // Max throws when the road has no more than ten levels.
        AtMost("random, its best level after the tenth", levels.Skip(LevelsOfATen).Max(level => level.Random), MostRandomWins, " %");
    }

    /// <summary>
    /// The seed sets up the battle and also the random player, so a result can be repeated.
    /// </summary>
    private static double Wins(BareContent content, string file, bool isBot) =>
        100.0 * Enumerable.Range(1, Battles).Count(seed => IsWon(new BareBattle([content.Level(file)], seed), isBot ? null : new Random(seed)))
        / Battles;

    /// <param name="chance">Selects random moves; null lets the bot play.</param>
    private static bool IsWon(BareBattle battle, Random? chance)
    {
        var bot = new ZBotAI(battle.Flow);
        // Each round lets the board settle before it asks for a move. The loop also stops when a
        // move fails, and the battle then counts as it stands.
        while (battle.Settle() && !battle.HasEnded)
        {
            if (battle.Runtime.mode == ZMapMode.TIME) battle.Wait(TicksToThink);
            // The wait above can use up the time and end the battle, so this is checked again
            // before a move.
            if (battle.HasEnded || !battle.Flow.isWaitingForInput) continue;
            if (!(chance == null ? battle.MoveByBot(bot) : MoveAtRandom(battle, chance))) break;
        }
        return battle.IsWon;
    }

    private static bool MoveAtRandom(BareBattle battle, Random chance)
    {
        var moves = battle.Map.GetHintMove();
        if (moves.Count == 0) return false;
        var move = moves[chance.Next(moves.Count)];
        // A trigger needs only a tap on its own cell; other moves swap two.
        return move.IsTrigger() ? battle.Tap(move.From) : battle.Swap(move.From, move.To);
    }
}
