using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using GameEvents;
using KilnSDK;
using ZMatch3;

namespace Cinderhold;

/// <summary>Starts the battles that are part of a story, and provides information about the current one.</summary>
public partial class SmallPuzzleStoryControl : Singleton<SmallPuzzleStoryControl>
{
    private const int OrderLayer = 3005;

    /// <summary>Whether taps and swaps on the board are disabled.</summary>
    public static bool isMask;
    public static bool IsInMiniPuzzle, IsInFirstMiniPuzzle;

    /// <summary>The object on the king's screen that blocks input.</summary>
    public static SceneObject? currentMask;
    private static ZGameEventComponent? _eventComponent;
    private static SceneObject? _eventObject;

    /// <summary>Called with the index of a target whose count has increased. The calls start with <see cref="RegistEvent"/>.</summary>
    public Action<int>? IncreaseTargetDisplayEvent;
    public string SmallPuzzleStoryViewPath = "UI/PuzzleMini/SmallPuzzleStoryUI";

    /// <summary>The table rows of the levels that were started last, one for each page.</summary>
    public PuzzleMiniLevel_XQBMeta?[]? puzzleMinimetaData;
    public string? currentbgAudio;

    private static ZEraseRuntimeData? Runtime => ZEraseManager.Instance.eraseController?.eraseRuntime;
    private static ZLevelTargetData[] Goals => Runtime?.goal.targets ?? [];

    public static void ResetStatic()
    {
        currentMask = null;
        _eventComponent = null;
        _eventObject = null;
        isMask = IsInMiniPuzzle = IsInFirstMiniPuzzle = false;
        Instance.IncreaseTargetDisplayEvent = null;
    }

    public static void ShowMask(bool bshow)
    {
        isMask = bshow;
        if (currentMask != null) currentMask.SetActive(bshow);
    }

    public static ZGameEventComponent GetEraseEventComponent()
    {
        if (_eventComponent != null) return _eventComponent;
        _eventObject = new SceneObject("EreaseEventObject");
        return _eventComponent = _eventObject.AddComponent<ZBehaviourBase>().GetEventComp();
    }

    /// <summary>Starts a level with its story. The board is locked until the story unlocks it.</summary>
    /// <param name="exitgame">Called when the player leaves the battle, or immediately if the level has no table row.</param>
    public void OpenPuzzleMiniStory(int id, Action? exitgame, Action<string, SceneLoadMode>? loadUI, int layer)
    {
        if (Prepare([id], exitgame) is not { } data) return;
        var row = puzzleMinimetaData![0]!;
        data.MapBoardScale = row.scale;
        data.OrderLayer = layer;
        data.MonsterId = row.bossId;
        (data.ShowCloseBtn, data.ShowEndPanel) = (row.ifDontShowClose == 0, row.ifDontShowEnd == 0);
        data.TryEndGameBack = ReleaseEvent;
        data.FinishCallBack = _ =>
        {
            Scenes.Loaded -= loadUI;
            IsInMiniPuzzle = false;
            ReleaseEvent();
        };
        isMask = IsInMiniPuzzle = true;
        MatchManager.Instance!.PlayGame(data, loadUI);
    }

    /// <summary>Starts several levels as the pages of one battle. The scale of the first level applies to all.</summary>
    /// <param name="exitgame">Called when the player leaves the battle, or immediately if the first level has no table row.</param>
    public void OpenPuzzleMiniView(IReadOnlyList<int> levelId, Action<PuzzleMiniBattleType, int>? startgame, Action? exitgame)
    {
        if (Prepare([.. levelId], exitgame) is not { } data) return;
        (data.MapBoardScale, data.OrderLayer) = (puzzleMinimetaData![0]!.scale * 2, OrderLayer);
        data.StartGameCallBack = startgame;
        data.FinishCallBack = static _ => IsInMiniPuzzle = false;
        isMask = IsInMiniPuzzle = IsInFirstMiniPuzzle = true;
        MatchManager.Instance!.PlayGame(data);
    }

    /// <summary>Loads the table rows of the levels, and the events of the last one.</summary>
    public PuzzleMiniLevel_XQBMeta?[] GetPuzzleMiniLevelData(int[] ids)
    {
        puzzleMinimetaData = Array.ConvertAll(ids, id => PuzzleMiniLevel_XQBMeta.GetMeta(id));
        foreach (var row in puzzleMinimetaData) LoadEvents(row);
        return puzzleMinimetaData;
    }

    /// <summary>Returns the table row of the current page; outside a story battle, that of the first page.</summary>
    public PuzzleMiniLevel_XQBMeta? CurrentMiniLevel_XQBMeta() =>
        puzzleMinimetaData?.ElementAtOrDefault(IsInMiniPuzzle ? Runtime?.currentPage ?? -1 : 0);

    public void PlayBgMusic()
    {
        const int loops = 2;
        if (CurrentMiniLevel_XQBMeta() is not { } row) return;
        PlayAudio(row.bgSound, row.bgCtrl == loops);
        currentbgAudio = row.bgSound;
    }

    public void StopBgMusic() => HotFixUtilHelper.InvokeMethod("AudioUtils", "PlayCityBgM", []);

    public void RegistEvent() => GetEraseEventComponent()
        .Listen<EraseIncreaseTargetDisplay>(grown => IncreaseTargetDisplayEvent?.Invoke(GetTargetIndex(grown.target)));

    public void ReleaseEvent()
    {
        if (_eventObject != null) _eventObject.DestroyNow();
        _eventObject = null;
    }

    public int GetTargetIndex(ZLvTarget target) => Array.FindLastIndex(Goals, goal => goal.target == target);
    public ZLevelTargetData? GetZLevelTargetData(int index) => Goals.ElementAtOrDefault(index);
    public ZLevelTargetData? GetLevelTarget(ZLvTarget target) => Runtime?.goal.GetTargetData(target);
    public bool GetTargetIsComplete() => Runtime?.goal.IsTargetFinished() ?? false;
    public void SetMapBoardPos(float x, float y) => ZEraseManager.Instance.SetMapBoardPos(new(x, y));

    /// <summary>Does nothing. The scripts call it when pieces are erased.</summary>
    public void OnRefreshErase(object? arg)
    {
    }

    private static void PlayAudio(string? name, bool loops) =>
        HotFixUtilHelper.InvokeMethod("AudioUtils", "PlayAudio", [new object?[] { name }, loops]);

    /// <summary>
    /// Loads the table rows and creates the common parameters of both kinds of battles. Returns null if the battle cannot start.
    /// </summary>
    private PuzzleMiniBattleInitData? Prepare(int[] ids, Action? exitgame)
    {
        // If a battle is running, it must not be locked for another one that cannot start.
        if (MatchManager.Instance!.IsFighting) return null;
        if (GetPuzzleMiniLevelData(ids) is not [not null, ..])
        {
            OutputLogger.Error($"a story battle needs a row of PuzzleMiniLevel_XQB, got the ids [{string.Join(", ", ids)}]");
            exitgame?.Invoke();
            return null;
        }
        return new PuzzleMiniBattleInitData
        {
            LevelIds = ids,
            InitialLevelId = ids[0],
            BattleType = PuzzleMiniBattleType.GroundLock,
            UsedItems = [],
            HideUI = true,
            ShowBg = false,
            ExitGameCallBack = exitgame,
        };
    }
}
