using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A complete battle without a screen, for the bot of the level editor, recorded battles and tests. The same pages, seed and moves
/// always give the same battle.
/// </summary>
public sealed class BareBattle : IEraseFlowListener, IEraseFlowHost
{
    private readonly ZEraseMap[] _pages;
    private bool _hasMoved;

    public BareBattle(ZEraseMapData[] pages, int seed, BoardPictures? pictures = null)
    {
        ZEraseRandom.Init(seed);
        // The cells for boosters are drawn from the random source of the engine.
        EngineRandom.Seed(seed);
        ZPatternHelper.Reset();
        ZEraseFlow.ResetStatic();
        ZMapPickUtil.ClearByTurn();

        Runtime = new ZEraseRuntimeData(0, pages, [], [], null, [], ZGameMode.NORMAL, true, true, 0);
        _pages = [.. pages.Select((page, i) => new ZEraseMap(page, isMainPage: i == pages.Length - 1))];
        Flow = new ZEraseFlow(Runtime, pictures ?? new BoardPictures(), new NoAnimPlayer(), this);
        StartPage();
    }

    public ZEraseRuntimeData Runtime { get; }
    public ZEraseFlow Flow { get; }
    public ZEraseMap Map => _pages[Runtime.currentPage];

    public bool HasEnded { get; private set; }
    public bool IsWon { get; private set; }

    /// <summary>Whether the page was lost although moves were left, because the board had no possible move.</summary>
    public bool WasStuck { get; private set; }

    public ZMapLevelType mapLevelType => (ZMapLevelType)Runtime.mapData.levelProperty.levelType;

    /// <summary>Advances the battle by one tick. The time limit starts with the first move.</summary>
    public void Tick()
    {
        if (_hasMoved && Runtime.mode == ZMapMode.TIME) Flow.DecreaseTime(Time.FixedDeltaTime);
        if (!HasEnded) Flow.Tick();
    }

    /// <summary>Advances the battle until the player can move or it ends. False if neither happens within the given ticks.</summary>
    public bool Settle(int mostTicks = 20000)
    {
        for (int i = 0; i < mostTicks && !HasEnded && !Flow.isWaitingForInput; i++) Tick();
        return HasEnded || Flow.isWaitingForInput;
    }

    /// <summary>Advances the battle by a number of ticks without a move.</summary>
    public void Wait(int ticks)
    {
        for (int i = 0; i < ticks && !HasEnded; i++) Tick();
    }

    /// <summary>Makes the move that the bot chooses. False if there is none.</summary>
    public bool MoveByBot(ZBotAI bot)
    {
        if (bot.GetMove() is not { } move) return false;
        return move.MoveType == AIMoveType.Tap ? Count(Flow.DoubleTap(move.CoFrom)) : Swap(move.CoFrom, move.CoTo);
    }

    public bool Swap(ZCoordinate from, ZCoordinate to) => Count(Flow.Swap(from, to));

    /// <summary>Sets off a special piece, or selects a cell for a swap.</summary>
    public bool Tap(ZCoordinate co) => Count(Flow.SingleTap(co));

    public void EraseEnd(EraseEndType type, bool abnormalEnd)
    {
        if (type == EraseEndType.BONUS_TIME)
        {
            // Without a screen the bonus starts immediately, but not within the tick that reports the win.
            Flow.After(1, () => Flow.EnterBonusMode());
            return;
        }

        bool isWon = type == EraseEndType.SUCCESS;
        if (isWon && Runtime.NextPage())
        {
            StartPage();
            return;
        }
        Runtime.End();
        HasEnded = true;
        IsWon = isWon;
        WasStuck = abnormalEnd;
    }

    public void WaitForInput() { }

    public void SetInputSate(bool open) { }

    public void CheckCollectInfo() { }

    private bool Count(bool isMade)
    {
        _hasMoved |= isMade;
        return isMade;
    }

    private void StartPage()
    {
        Runtime.Start();
        Flow.Start(Map, Runtime.IsInMainPage);
    }
}
