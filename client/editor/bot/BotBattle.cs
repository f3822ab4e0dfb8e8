using System;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>A battle without graphics, which the bot plays move by move until it is won or lost.</summary>
public sealed class BotBattle
{
    private const int MostTicksOfAMove = 20000;

    // The time that the bot needs for a move, in levels with a time limit.
    private const int TicksToThink = 50;

    private readonly BareBattle _battle;
    private readonly ZBotAI _bot;
    private readonly bool _playsBonus;

    /// <param name="playsBonus">False to end the battle when its goals are reached.</param>
    public BotBattle(ZEraseMapData level, int seed, bool playsBonus = true)
    {
        _playsBonus = playsBonus;
        _battle = new BareBattle([level], seed);
        _bot = new ZBotAI(_battle.Flow);
    }

    public ZEraseRuntimeData Runtime => _battle.Runtime;
    public ZEraseMap Map => _battle.Map;
    public bool IsWon => _battle.IsWon || (!_playsBonus && _battle.Flow.isBonusModeWaiting);
    public bool IsOver => _battle.HasEnded || IsWon;

    /// <summary>The moves or seconds that are left, depending on the level. Those that the bonus uses up count as left.</summary>
    public float Left => (Runtime.mode, _battle.Flow.isInBonusMode) switch
    {
        (ZMapMode.TIME, false) => Math.Max(0, Runtime.timeLeft),
        (ZMapMode.TIME, true) => Runtime.successTimeLeft,
        (_, false) => Runtime.moveLeft,
        (_, true) => Runtime.successMoveLeft,
    };

    /// <summary>Waits until the board is at rest, and makes the next move.</summary>
    /// <exception cref="InvalidOperationException">The battle cannot continue.</exception>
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
