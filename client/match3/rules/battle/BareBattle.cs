using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// A battle by the rules alone, from its first page to its result: for the bot that tries levels out, for recorded
/// battles, and for whoever wants to see a board without the game around it. The same pages, seed and moves give the
/// same battle everywhere.
/// </summary>
public sealed class BareBattle : IEraseFlowListener, IEraseFlowHost
{
    private readonly ZEraseMap[] _pages;
    private bool _hasMoved;

    public BareBattle(ZEraseMapData[] pages, int seed, BoardPictures? pictures = null)
    {
        ZEraseRandom.Init(seed);
        // Where boosters land is drawn from the engine's own source.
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

    /// <summary>Lost although there were moves left: the board had none to offer.</summary>
    public bool WasStuck { get; private set; }

    public ZMapLevelType mapLevelType => (ZMapLevelType)Runtime.mapData.levelProperty.levelType;

    /// <summary>One step of the battle, and of its clock: that runs from the player's first move on.</summary>
    public void Tick()
    {
        if (_hasMoved && Runtime.mode == ZMapMode.TIME) Flow.DecreaseTime(Time.FixedDeltaTime);
        if (!HasEnded) Flow.Tick();
    }

    /// <summary>Ticks until the player has the move or the battle is over. False when neither happens in time.</summary>
    public bool Settle(int mostTicks = 20000)
    {
        for (int i = 0; i < mostTicks && !HasEnded && !Flow.isWaitingForInput; i++) Tick();
        return HasEnded || Flow.isWaitingForInput;
    }

    /// <summary>Time goes by and nobody moves.</summary>
    public void Wait(int ticks)
    {
        for (int i = 0; i < ticks && !HasEnded; i++) Tick();
    }

    /// <summary>Lets the bot make the best move it sees.</summary>
    public bool MoveByBot(ZBotAI bot)
    {
        if (bot.GetMove() is not { } move) return false;
        return move.MoveType == AIMoveType.Tap ? Count(Flow.DoubleTap(move.CoFrom)) : Swap(move.CoFrom, move.CoTo);
    }

    public bool Swap(ZCoordinate from, ZCoordinate to) => Count(Flow.Swap(from, to));

    /// <summary>Sets a special piece off, or chooses the cell that is swapped with the next one.</summary>
    public bool Tap(ZCoordinate co) => Count(Flow.SingleTap(co));

    public void EraseEnd(EraseEndType type, bool abnormalEnd)
    {
        if (type == EraseEndType.BONUS_TIME)
        {
            // Nobody has to be told first, so the bonus begins at once; not inside the tick that reports it, though.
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
        (HasEnded, IsWon, WasStuck) = (true, isWon, abnormalEnd);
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
