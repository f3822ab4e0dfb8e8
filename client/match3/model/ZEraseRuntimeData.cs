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

    /// <summary>The number of remaining seconds that are worth one step of the bonus.</summary>
    public const int Bonus_Time_Scale = 3;

    // The remaining time when none is left. It is slightly below 0; displays, which round up, show 0.
    private const float TimeIsUp = -0.000001f;

    private readonly ZGameMode _gameMode;
    private readonly ZEraseMapData[] _mapDatas;
    private readonly bool[] _introCellFinished;
    private readonly string[] _collectElements;
    private readonly ZEraseGoal _goal = new();
    private State _state;
    private int _currentPage;
    private int _levelId;
    private readonly int _stageId;
    private float _timeLeft;
    private int _moveLeft;
    private int _recommendMoveLeft;
    private int _moveUsed;
    private int _successMoveLeft;
    private int _successTimeLeft;
    private int _glodMultiply = 1;
    private int _constantWinId;
    private readonly bool _showCloseBtn;
    private readonly bool _showEndPanel;
    private readonly int _monsterId;
    private bool _finishTargetFlag;

    public ZEraseRuntimeData(int levelId, ZEraseMapData[] pages, string[] usedItems, string[] winningStreakRewards,
        Dictionary<string, int>? boosterInit, string[] collectElements, ZGameMode gameMode, bool showCloseBtn,
        bool showEndPanel, int monsterId)
    {
        _levelId = _stageId = levelId;
        _mapDatas = pages;
        _introCellFinished = new bool[pages.Length];
        _usedItems = usedItems;
        _winningStreakRewards = winningStreakRewards;
        BoosterInit = boosterInit ?? [];
        _collectElements = collectElements;
        _gameMode = gameMode;
        _showCloseBtn = showCloseBtn;
        _showEndPanel = showEndPanel;
        _monsterId = monsterId;
        LoadPage(0);
    }

    public event Action? MoveChangeEvent;
    public event Action? ScoreUpdateEvent;
    public event Action? EnergyScoreUpdateEvent;

    public ZGameMode gameMode => _gameMode;
    public ZEraseMapData[] mapDatas => _mapDatas;
    public ZEraseMapData mapData => _mapDatas[currentPage];
    public ZMapMode mode => mapData.mode;
    public int currentPage => _currentPage;
    public int totalPage => _mapDatas.Length;
    public bool IsInMainPage => _currentPage + 1 == totalPage;
    public bool hasEnded => _state == State.ENDED;
    public int levelId { get => _levelId; set => _levelId = value; }
    public int stageId => _stageId;
    public ZEraseGoal goal => _goal;

    /// <summary>The remaining time in seconds.</summary>
    public float timeLeft => _timeLeft;
    public int moveLeft => _moveLeft;
    public int recommendMoveLeft => _recommendMoveLeft;
    public int moveUsed => _moveUsed;
    public int successMoveLeft => _successMoveLeft;
    public int successTimeLeft => _successTimeLeft;
    public int glodMultiply { get => _glodMultiply; set => _glodMultiply = value; }
    public int constantWinId { get => _constantWinId; set => _constantWinId = value; }
    public bool showCloseBtn => _showCloseBtn;
    public bool showEndPanel => _showEndPanel;
    public int monsterId => _monsterId;

    /// <summary>Whether the battle counts certain elements for its caller.</summary>
    public bool CollectElement => _collectElements.Length > 0;

    /// <summary>Whether the event for reaching all goals has been sent.</summary>
    public bool finishTargetFlag { get => _finishTargetFlag; set => _finishTargetFlag = value; }

    public void Start() => _state = State.RUNNING;
    public void Restart() => _state = State.RUNNING;
    public void End() => _state = State.ENDED;

    public bool HasNextPage() => !IsInMainPage;

    public bool NextPage()
    {
        if (!HasNextPage()) return false;
        LoadPage(_currentPage + 1);
        return true;
    }

    /// <summary>
    /// Switches to a page and resets the goals, moves, time and scores. The number of used moves and the boosters are kept.
    /// </summary>
    public void LoadPage(int page)
    {
        if ((uint)page >= (uint)_mapDatas.Length) return;
        _currentPage = page;
        _goal.Load(mapData, _collectElements);
        _moveLeft = mapData.limit;
        _timeLeft = mapData.limit;
        _levelScore = _energyScore = _bonusScore = _bonusCount = _combineSpecial = _bonusTimeSpecial = 0;
        MoveChangeEvent?.Invoke();
        ScoreUpdateEvent?.Invoke();
    }

    /// <summary>Counts a move.</summary>
    public void DoMove()
    {
        if (mode == ZMapMode.TIME) return;
        _moveLeft = Math.Max(_moveLeft - 1, 0);
        _recommendMoveLeft = Math.Max(_recommendMoveLeft - 1, 0);
        _moveUsed++;
        MoveChangeEvent?.Invoke();
    }

    public void AddMove(int moves)
    {
        _moveLeft = Math.Max(_moveLeft + moves, 0);
        MoveChangeEvent?.Invoke();
    }

    public void AddTime(int seconds)
    {
        _timeLeft += seconds;
        MoveChangeEvent?.Invoke();
    }

    /// <summary>Subtracts moves or seconds as a price, but always leaves the last one.</summary>
    public void CostMoveOrTime(int value)
    {
        if (mode == ZMapMode.TIME)
        {
            _timeLeft = Math.Max(1, _timeLeft - value);
        }
        else
        {
            int before = _moveLeft;
            _moveLeft = Math.Max(1, _moveLeft - value);
            _moveUsed += before - _moveLeft;
            _recommendMoveLeft = Math.Max(1, _recommendMoveLeft - value);
        }
        MoveChangeEvent?.Invoke();
    }

    public void DecreaseTime(float dt)
    {
        if (mode == ZMapMode.MOVE) return;
        _timeLeft -= dt;
        if (_timeLeft <= 0) _timeLeft = TimeIsUp;
        MoveChangeEvent?.Invoke();
    }

    /// <summary>Whether no moves or no time is left.</summary>
    public bool IsLevelEnded() => hasEnded || (mode == ZMapMode.TIME ? _timeLeft <= 0 : _moveLeft < 1);

    /// <summary>Returns the remaining share of the moves or the time.</summary>
    public float GetMoveOrTimeProcess() => (mode == ZMapMode.TIME ? _timeLeft : _moveLeft) / mapData.limit;

    /// <summary>Returns the number of remaining bonus steps: one for each move, or for every three seconds.</summary>
    public int GetBonusStep() =>
        mode == ZMapMode.TIME ? (int)MathF.Round(_timeLeft / Bonus_Time_Scale, MidpointRounding.ToEven) : _moveLeft;

    /// <summary>Removes the moves or the time of one bonus step.</summary>
    public void DoBonusOnce()
    {
        if (mode == ZMapMode.TIME) _timeLeft = Math.Max(0, _timeLeft - Bonus_Time_Scale);
        else _moveLeft = Math.Max(_moveLeft - 1, 0);
        MoveChangeEvent?.Invoke();
    }

    public void RecordLevelSuccess()
    {
        if (mode == ZMapMode.TIME) _successTimeLeft = (int)_timeLeft;
        else _successMoveLeft = _moveLeft;
    }

    /// <summary>
    /// Returns the cells that the page's introduction highlights. Returns null when there are none, or when they were returned
    /// before.
    /// </summary>
    public ZCoordinate[]? GetAndFinishIntroCell()
    {
        if (_introCellFinished[_currentPage]) return null;
        _introCellFinished[_currentPage] = true;
        return mapData.introCells.Count > 0 ? [.. mapData.introCells] : null;
    }
}
