using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The state of a battle apart from its board: moves and time, scores, boosters and goals.</summary>
public sealed partial class ZEraseRuntimeData
{
    public enum State
    {
        INIT = 0,
        RUNNING = 1,
        ENDED = 2,
    }

    /// <summary>Seconds left that are worth one step of the bonus.</summary>
    public const int Bonus_Time_Scale = 3;

    // Not quite nothing: a display that rounds up would else show a second that is spent.
    private const float TimeIsUp = -0.000001f;

    private readonly ZGameMode _gameMode;
    private readonly ZEraseMapData[] _mapDatas;
    private readonly bool[] _introCellFinished;
    private readonly string[] _collectElements;
    private readonly ZEraseGoal _goal = new();
    private State _state;

    public ZEraseRuntimeData(int levelId, ZEraseMapData[] pages, string[] usedItems, string[] winningStreakRewards,
        Dictionary<string, int>? boosterInit, string[] collectElements, ZGameMode gameMode, bool showCloseBtn,
        bool showEndPanel, int monsterId)
    {
        this.levelId = stageId = levelId;
        _mapDatas = pages;
        _introCellFinished = new bool[pages.Length];
        UsedItems = usedItems;
        WinningStreakRewards = winningStreakRewards;
        BoosterInit = boosterInit ?? [];
        _collectElements = collectElements;
        _gameMode = gameMode;
        this.showCloseBtn = showCloseBtn;
        this.showEndPanel = showEndPanel;
        this.monsterId = monsterId;
        LoadPage(0);
    }

    public event Action? MoveChangeEvent;
    public event Action? ScoreUpdateEvent;
    public event Action? EnergyScoreUpdateEvent;

    public ZGameMode gameMode => _gameMode;
    public ZEraseMapData[] mapDatas => _mapDatas;
    public ZEraseMapData mapData => _mapDatas[currentPage];
    public ZMapMode mode => mapData.mode;
    public int currentPage { get; private set; }
    public int totalPage => _mapDatas.Length;
    public bool IsInMainPage => currentPage + 1 == totalPage;
    public bool hasEnded => _state == State.ENDED;
    public int levelId { get; set; }
    public int stageId { get; }
    public ZEraseGoal goal => _goal;

    /// <summary>Seconds.</summary>
    public float timeLeft { get; private set; }
    public int moveLeft { get; private set; }
    public int recommendMoveLeft { get; private set; }
    public int moveUsed { get; private set; }
    public int successMoveLeft { get; private set; }
    public int successTimeLeft { get; private set; }
    public int glodMultiply { get; set; } = 1;
    public int ConstantWinId { get; set; }
    public bool showCloseBtn { get; }
    public bool showEndPanel { get; }
    public int monsterId { get; }

    /// <summary>The battle counts certain elements for its caller.</summary>
    public bool CollectElement => _collectElements.Length > 0;

    /// <summary>All goals were reached and that was told.</summary>
    public bool finishTargetFlag { get; set; }

    public void Start() => _state = State.RUNNING;
    public void Restart() => _state = State.RUNNING;
    public void End() => _state = State.ENDED;

    public bool HasNextPage() => !IsInMainPage;

    public bool NextPage()
    {
        if (!HasNextPage()) return false;
        LoadPage(currentPage + 1);
        return true;
    }

    /// <summary>Shows a page: its goals, moves, time and scores begin anew. Moves used and boosters go on.</summary>
    public void LoadPage(int page)
    {
        if ((uint)page >= (uint)_mapDatas.Length) return;
        currentPage = page;
        _goal.Load(mapData, _collectElements);
        moveLeft = mapData.limit;
        timeLeft = mapData.limit;
        levelScore = energyScore = bonusScore = bonusCount = combineSpecial = bonusTimeSpecial = 0;
        MoveChangeEvent?.Invoke();
        ScoreUpdateEvent?.Invoke();
    }

    /// <summary>A move was made.</summary>
    public void DoMove()
    {
        if (mode == ZMapMode.TIME) return;
        moveLeft = Math.Max(moveLeft - 1, 0);
        recommendMoveLeft = Math.Max(recommendMoveLeft - 1, 0);
        moveUsed++;
        MoveChangeEvent?.Invoke();
    }

    public void AddMove(int moves)
    {
        moveLeft = Math.Max(moveLeft + moves, 0);
        MoveChangeEvent?.Invoke();
    }

    public void AddTime(int seconds)
    {
        timeLeft += seconds;
        MoveChangeEvent?.Invoke();
    }

    /// <summary>Pays with moves or seconds, but never with the last.</summary>
    public void CostMoveOrTime(int value)
    {
        if (mode == ZMapMode.TIME)
        {
            timeLeft = Math.Max(1, timeLeft - value);
        }
        else
        {
            int before = moveLeft;
            moveLeft = Math.Max(1, moveLeft - value);
            moveUsed += before - moveLeft;
            recommendMoveLeft = Math.Max(1, recommendMoveLeft - value);
        }
        MoveChangeEvent?.Invoke();
    }

    public void DecreaseTime(float dt)
    {
        if (mode == ZMapMode.MOVE) return;
        timeLeft -= dt;
        if (timeLeft <= 0) timeLeft = TimeIsUp;
        MoveChangeEvent?.Invoke();
    }

    /// <summary>No move or no time is left.</summary>
    public bool IsLevelEnded() => hasEnded || (mode == ZMapMode.TIME ? timeLeft <= 0 : moveLeft < 1);

    /// <summary>The share of moves or time that is left.</summary>
    public float GetMoveOrTimeProcess() => (mode == ZMapMode.TIME ? timeLeft : moveLeft) / mapData.limit;

    /// <summary>How many steps the bonus still has: one for a move, or for three seconds.</summary>
    public int GetBonusStep() =>
        mode == ZMapMode.TIME ? (int)MathF.Round(timeLeft / Bonus_Time_Scale, MidpointRounding.ToEven) : moveLeft;

    /// <summary>One step of the bonus was paid out.</summary>
    public void DoBonusOnce()
    {
        if (mode == ZMapMode.TIME) timeLeft = Math.Max(0, timeLeft - Bonus_Time_Scale);
        else moveLeft = Math.Max(moveLeft - 1, 0);
        MoveChangeEvent?.Invoke();
    }

    public void RecordLevelSuccess()
    {
        if (mode == ZMapMode.TIME) successTimeLeft = (int)timeLeft;
        else successMoveLeft = moveLeft;
    }

    /// <summary>The cells that the page introduces, once; null when it has none or has given them out.</summary>
    public ZCoordinate[]? GetAndFinishIntroCell()
    {
        if (_introCellFinished[currentPage]) return null;
        _introCellFinished[currentPage] = true;
        return mapData.introCells.Count > 0 ? [.. mapData.introCells] : null;
    }
}
