using System;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>A battle without pictures that the bot plays move by move, until it is won or lost. The bonus is not played.</summary>
public sealed class BotBattle
{
    private const int MostTicksOfAMove = 20000;

    // The bot thinks this long about a move, where time counts.
    private const int TicksToThink = 50;

    private readonly BareBattle _battle;
    private readonly ZBotAI _bot;

    public BotBattle(ZEraseMapData level, int seed)
    {
        _battle = new BareBattle([level], seed);
        _bot = new ZBotAI(_battle.Flow);
    }

    public ZEraseRuntimeData Runtime => _battle.Runtime;
    public ZEraseMap Map => _battle.Map;
    public bool IsWon => _battle.IsWon || _battle.Flow.isBonusModeWaiting;
    public bool IsOver => _battle.HasEnded || IsWon;

    /// <summary>Moves or seconds, as the level counts.</summary>
    public float Left => Runtime.mode == ZMapMode.TIME ? Math.Max(0, Runtime.timeLeft) : Runtime.moveLeft;

    /// <summary>Lets the board come to rest, and makes the next move.</summary>
    /// <exception cref="InvalidOperationException">The level cannot be played on.</exception>
    public void Move()
    {
        for (int ticks = 0; !IsOver && !_battle.Flow.isWaitingForInput; ticks++)
        {
            if (ticks == MostTicksOfAMove) throw new InvalidOperationException("the board never comes to rest");
            _battle.Tick();
        }
        if (!IsOver && Runtime.mode == ZMapMode.TIME) _battle.Wait(TicksToThink);
        if (!IsOver && _battle.Flow.isWaitingForInput && !_battle.MoveByBot(_bot))
            throw new InvalidOperationException("the bot finds no move");
    }
}
