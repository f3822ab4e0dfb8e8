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

/// <summary>A battle as somebody wants it, and whom to tell about it.</summary>
public class PuzzleMiniBattleInitData
{
    /// <summary>The pages in their order; without them those of <see cref="LevelIds"/> are played.</summary>
    public ZEraseMapData[]? MapDataArray;
    public int[]? LevelIds;

    /// <summary>The level that the battle is known by.</summary>
    public int InitialLevelId;
    public PuzzleMiniBattleType BattleType;
    public PuzzleMiniLevelDifficulty Difficulty;

    /// <summary>Boosters that are on the board from the start.</summary>
    public string[]? UsedItems;
    public string[]? WinningStreakReward;

    /// <summary>How many of each booster the player has.</summary>
    public Dictionary<string, int>? BoosterInitDict;

    public Action<PuzzleMiniBattleEndData>? FinishCallBack;
    public Action? TryEndGameBack;
    public Action<EraseBuyBooster>? BoosterBuyCallBack;
    public Action<PuzzleMiniBattleEndData>? BattleFailCallBack;
    public Action<PuzzleMiniBattleEndData>? BattleVictoryCallBack;

    /// <summary>The level is won; <see cref="ZEraseMapController.ResultAnimationEndCallBack"/> lets the battle go on.</summary>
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

    /// <summary>What chance begins with; 0 leaves it to the clock.</summary>
    public int Seed;
    public int BaseCoin;

    /// <summary>Goals whose progress is shown on the board, by name.</summary>
    public string[]? CollectElements;

    /// <summary>Makes matches easier to find, the more the greater the force.</summary>
    public bool NeedDynamicDifficulty;
    public int DynamicForce = 1;
}
