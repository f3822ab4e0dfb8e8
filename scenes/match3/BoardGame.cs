/*
 * Holds the current battle and advances it by one tick per fixed step unless it is paused. Open
 * and the keys in OnFrame choose a level, and Restart then builds a new battle together with a bot
 * bound to its flow. MoveByBot and PlayUntil act at once instead of waiting for fixed steps.
 * Battle is null until Open has run and is replaced at each restart, so users should read the
 * property again rather than keep its value.
 */
using System;
using System.IO;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Runs the battle that a <see cref="BoardScene"/> shows.</summary>
public sealed class BoardGame : Component
{
    private readonly string[] _levels = [.. BareContent.Find().LevelFiles];
    private int _level, _seed;
    private ZBotAI _bot = null!;

    public BareBattle Battle { get; private set; } = null!;
    public string Level => Path.GetFileNameWithoutExtension(_levels[_level]);

    /// <summary>Whether the bot plays automatically.</summary>
    public bool IsAutomatic { get; private set; }

    /// <summary>Whether the battle is paused. Single ticks are still possible.</summary>
    public bool IsPaused { get; private set; }

    public void Open(string level)
    {
        // The name must match a level file without its extension. Otherwise the index is -1 and
        // Restart throws.
        _level = Array.FindIndex(_levels, file => Path.GetFileNameWithoutExtension(file) == level);
        Restart();
    }

    public void MoveByBot()
    {
        if (Battle.Settle() && !Battle.HasEnded) Battle.MoveByBot(_bot);
    }

    /// <summary>Lets the bot play without waiting, until a condition is true or the battle is over.</summary>
    public void PlayUntil(Func<BareBattle, bool> holds)
    {
        while (!Battle.HasEnded && !holds(Battle))
        {
            if (Battle.Flow.isWaitingForInput) Battle.MoveByBot(_bot);
            Battle.Tick();
        }
    }

    private void Restart()
    {
        // The seed grows with each restart, so playing a level once more does not repeat the
        // previous seed.
        Battle = new BareBattle([BareContent.ReadLevel(_levels[_level])], ++_seed);
        _bot = new ZBotAI(Battle.Flow);
    }

    private void OnFixedStep()
    {
        if (IsPaused) return;
        if (IsAutomatic && !Battle.HasEnded && Battle.Flow.isWaitingForInput) Battle.MoveByBot(_bot);
        Battle.Tick();
    }

    private void OnFrame()
    {
        int turn = (Input.WasPressed(Key.Right) ? 1 : 0) - (Input.WasPressed(Key.Left) ? 1 : 0);
        if (turn != 0 || Input.WasPressed(Key.R))
        {
            // Adding the length keeps the index from becoming negative: with 10 levels, left from
            // level 0 gives (0 - 1 + 10) % 10 = 9. With R alone the turn is 0 and the same level
            // starts again.
            _level = (_level + turn + _levels.Length) % _levels.Length;
            Restart();
        }
        if (Input.WasPressed(Key.B)) IsAutomatic = !IsAutomatic;
        if (Input.WasPressed(Key.Space)) IsPaused = !IsPaused;
        if (Input.WasPressed(Key.T) && IsPaused) Battle.Tick();
    }
}
