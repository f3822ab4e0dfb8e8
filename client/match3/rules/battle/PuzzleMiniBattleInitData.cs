using System;
using System.Collections.Generic;
using GameEvents;

namespace Cinderhold;

public enum PuzzleMiniBattleType
{
    MiniTower = 1,
    GroundLock = 2,
}

public enum PuzzleMiniLevelDifficulty
{
    Normal = 1,
    Hard = 2,
    SuperHard = 3,
}

/// <summary>The parameters and callbacks for a new battle.</summary>
public class PuzzleMiniBattleInitData
{
    /// <summary>The pages in order. If null, the pages of <see cref="LevelIds"/> are loaded.</summary>
    public ZEraseMapData[]? MapDataArray;
    public int[]? LevelIds;

    /// <summary>The id of the level, for its settings and the result.</summary>
    public int InitialLevelId;
    public PuzzleMiniBattleType BattleType;
    public PuzzleMiniLevelDifficulty Difficulty;

    /// <summary>The boosters that are placed on the board at the start.</summary>
    public string[]? UsedItems;
    public string[]? WinningStreakReward;

    /// <summary>The number of boosters that the player owns, by id.</summary>
    public Dictionary<string, int>? BoosterInitDict;

    public Action<PuzzleMiniBattleEndData>? FinishCallBack;
    public Action? TryEndGameBack;
    public Action<EraseBuyBooster>? BoosterBuyCallBack;
    public Action<PuzzleMiniBattleEndData>? BattleFailCallBack;
    public Action<PuzzleMiniBattleEndData>? BattleVictoryCallBack;

    /// <summary>
    /// Called when the level is won. The battle continues with <see cref="ZEraseMapController.ResultAnimationEndCallBack"/>.
    /// </summary>
    public Action? SuccessCallBack;
    public Action<PuzzleMiniBattleType, int>? StartGameCallBack;
    public Action? ExitGameCallBack;

    public bool ShowBg = true;
    public bool HideUI;
    public bool ShowCloseBtn = true;
    public bool ShowEndPanel = true;
    public int MonsterId;
    public float MapBoardScale = 1;
    public int OrderLayer;

    /// <summary>The seed of the random source; 0 takes it from the clock.</summary>
    public int Seed;
    public int BaseCoin;

    /// <summary>The names of the goals whose progress is shown on the board.</summary>
    public string[]? CollectElements;

    /// <summary>Whether one color is made more frequent, so that matches are easier to find; DynamicForce is the factor.</summary>
    public bool NeedDynamicDifficulty;
    public int DynamicForce = 1;
}
