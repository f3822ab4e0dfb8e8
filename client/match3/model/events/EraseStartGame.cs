/*
 * Carries the settings of a battle from the code that starts it to the listener that builds it.
 * Create takes an event from the base class, fills it from the start data and the separately
 * passed pages, and returns it without sending it. A few values are fixed there instead of being
 * read from the start data.
 */
using System.Collections.Generic;
using Cinderhold;

namespace GameEvents;

/// <summary>Starts a battle. The listener creates the battle synchronously, before the send returns.</summary>
public sealed class EraseStartGame : ZGameEventBase<EraseStartGame>
{
    public int LevelId;

    /// <summary>The pages of the level in the order of play.</summary>
    public ZEraseMapData[] MapDataArray = [];
    public string[] UsedItems = [];
    public string[] WinningStreakRewards = [];
    public Dictionary<string, int>? BoosterInit;
    public bool IsEditor;
    public int ConstantWinId;
    public bool ShowOpeningAnimation;
    public bool ShowMatchBg;
    public bool ShowCloseBtn = true;
    public bool ShowEndPanel = true;
    public int MonsterId;
    public bool HideUI;
    public int OrderLayer;
    public string[]? CollectElements;
    public PuzzleMiniBattleType BattleType;
    public PuzzleMiniLevelDifficulty Difficulty;

    public static EraseStartGame Create(PuzzleMiniBattleInitData initData, ZEraseMapData[] mapDataArray)
    {
        // Each field is assigned below. A new field needs a line here too, or it keeps whatever
        // the event from the base class holds.
        var start = Create();
        start.LevelId = 0;
        start.MapDataArray = mapDataArray;
        // Missing lists become empty here, while BoosterInit and CollectElements can stay null.
        start.UsedItems = initData.UsedItems ?? [];
        start.WinningStreakRewards = initData.WinningStreakReward ?? [];
        start.BoosterInit = initData.BoosterInitDict;
        start.IsEditor = true;
        start.ConstantWinId = -1;
        start.ShowOpeningAnimation = true;
        start.ShowMatchBg = initData.ShowBg;
        start.ShowCloseBtn = initData.ShowCloseBtn;
        start.ShowEndPanel = initData.ShowEndPanel;
        start.MonsterId = initData.MonsterId;
        start.HideUI = initData.HideUI;
        start.OrderLayer = initData.OrderLayer;
        start.CollectElements = initData.CollectElements;
        start.BattleType = initData.BattleType;
        start.Difficulty = initData.Difficulty;
        return start;
    }
}
