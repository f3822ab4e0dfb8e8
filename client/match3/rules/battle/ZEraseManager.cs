using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

namespace ZMatch3;

/// <summary>Manages the running battle: creates it, loads its levels, and provides it to scripts and screens.</summary>
public partial class ZEraseManager : ZSingleton.Singleton<ZEraseManager>
{
    /// <summary>Set by scripts. Called when the number of moves changes.</summary>
    [NotAuthored] public Action? OnMoveChangedAction;

    private SceneObject? _mapBoardObject;
    private float _mapBoardScale = 1;
    private Vector3 _currentMapBoardPos;

    public ZEraseMapController? eraseController { get; set; }

    public bool IsInM3() => eraseController != null;

    /// <summary>Creates and starts a battle, and returns its first page.</summary>
    public ZEraseMapData StartGame(PuzzleMiniBattleInitData initData)
    {
        _mapBoardScale = initData.MapBoardScale;
        ZEraseRandom.Init(initData.Seed != 0 ? initData.Seed : ZEraseRandom.FixedSeed ?? DateTime.Now.Millisecond);
        ZPatternHelper.Reset();
        ZUIManager.Instance.ClearDialogs();
        UpdateBattleData(initData);
        return SendStartGameEvent(initData);
    }

    /// <summary>Restarts the battle. The random source is not seeded again.</summary>
    public void EraseRestart(PuzzleMiniBattleInitData initData)
    {
        if (MatchManager.Instance is not { } match) return;
        if (match.IsFighting) match.BuildOrLeave(() => SendStartGameEvent(initData));
        else match.PlayGame(initData);
    }

    public void EraseIncreaseMove(int moves) => GetEventComp().Send(GameEvents.EraseIncreaseMove.Create(moves, null, false));

    /// <summary>Ends the battle as lost and leaves it.</summary>
    public void EraseExitGame(bool settlement, bool executeFailAction, bool executeVictoryAction)
    {
        if (eraseController is { } controller)
            GetEventComp().Send(EraseGameFinish.Create(controller.eraseRuntime, false, settlement, executeFailAction, executeVictoryAction, false));
        ExitGameScene(false);
    }

    public void ExitGameScene(bool releaseCache) => MatchManager.Instance?.ExitGame(releaseCache);

    /// <summary>Loads a level by its id. If there is none, this is logged and an empty level is returned.</summary>
    public ZEraseMapData GetLevelDataById(int level)
    {
        if (PuzzleMiniLevel_XQBMeta.Get(level.ToString()) is { } row)
        {
            string path = "Level/" + row.json;
            var text = ZResourceManager.Instance.CreateSync<TextAsset>(path, false);
            if (text != null) return ZEraseMapData.Parse(text.Text, path);
        }
        OutputLogger.Error("GetLevelDataById error level=" + level);
        return new ZEraseMapData();
    }

    public List<ZEraseMapData.Target> getTargetsByLevel(int level) => GetLevelDataById(level).targets;

    /// <summary>Places the pieces on the board that the scripts grant for a move.</summary>
    public void EraseMove(List<ZElementName> names) => eraseController?.eraseFlow.FillStepRewardItems(eraseController.eraseRuntime, names);

    /// <summary>Adds boosters that the player got during the battle.</summary>
    /// <param name="entries">Each has the form "kind:item:count".</param>
    public void GiftUpdateBooster(List<string> entries)
    {
        if (eraseController == null) return;
        var gifts = eraseController.eraseRuntime.GiftBuyBoosterDict;
        foreach (string[] parts in entries.Select(entry => entry.Split(':')).Where(parts => parts.Length >= 3))
        {
            string booster = ZTableManager.Instance.GetBoosterIdByMetaID(parts[1]);
            _ = int.TryParse(parts[2], out int count);
            gifts[booster] = gifts.GetValueOrDefault(booster) + count;
        }
        ZEventManager.Send(EraseGiftUpdateBoosterInfo.Create());
    }

    /// <summary>Creates the board from its template and adds a component to it.</summary>
    public T LoadMapBoard<T>() where T : Component, new()
    {
        _mapBoardObject = ZResourceManager.Instance.CreateSync<SceneObject>("Match/Dialogs/Game_Map_Board", true) ??
            throw new InvalidOperationException("there is no template 'Match/Dialogs/Game_Map_Board'");
        SetMapBoardScale(_mapBoardScale);
        return _mapBoardObject.AddComponent<T>();
    }

    /// <summary>Applies the scale that was set when the battle started. The parameter is not used.</summary>
    public void SetMapBoardScale(float scale)
    {
        if (_mapBoardObject != null) _mapBoardObject.Transform.LocalScale = new Vector3(_mapBoardScale);
    }

    public void SetMapBoardPos(Vector2 pos)
    {
        _currentMapBoardPos = new Vector3(pos, 0);
        if (_mapBoardObject != null) _mapBoardObject.Transform.Position = _currentMapBoardPos;
    }

    public Vector3 GetMapBoarPos() => _currentMapBoardPos;

    protected void OnCreated() => LoadAtlases();

    protected override void OnObjectDestroyed()
    {
        base.OnObjectDestroyed();
        _elementSpriteDic.Clear();
        ZPatternUtil.ForgetBoard();
    }

    /// <summary>Replaces some settings by those of the level table.</summary>
    private static void UpdateBattleData(PuzzleMiniBattleInitData initData)
    {
        if (PuzzleMiniLevel_XQBMeta.Get(initData.InitialLevelId.ToString()) is not { } row) return;
        initData.ShowCloseBtn = row.ifDontShowClose == 0;
        initData.ShowEndPanel = row.ifDontShowEnd == 0;
        initData.MonsterId = row.bossId;
    }

    private ZEraseMapData SendStartGameEvent(PuzzleMiniBattleInitData initData)
    {
        int firstLevel = 0;
        var pages = initData.MapDataArray;
        if (pages == null)
        {
            int[] levels = initData.LevelIds ?? [];
            pages = [.. levels.Select(GetLevelDataById)];
            firstLevel = levels.FirstOrDefault(id => id != 0);
        }
        if (pages.Length == 0) throw new ArgumentException("a battle needs at least one level page");

        if (initData.NeedDynamicDifficulty)
            foreach (var page in pages) page.DynamicDifficulty(initData.DynamicForce);
        GetEventComp().Send(EraseStartGame.Create(initData, pages));
        if (eraseController == null) throw new InvalidOperationException("the battle could not be built");
        initData.StartGameCallBack?.Invoke(initData.BattleType, firstLevel);
        return pages[0];
    }
}
