using System.Collections.Generic;
using System.IO;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;
using GameEvents;

namespace ZMatch3Editor;

// Plays the edited level in the real battle, and returns to the editor afterwards.
public sealed partial class ZEditorEraseUI
{
    private const int TrialSeed = 6350, BoostersOfATrial = 999, MoveStep = 5;

    private ZEventListener? _eraseAction, _eraseGameFinish;
    private ZEraseRuntimeData? _trialRuntime;

    public void SetMode(EditorMode mode)
    {
        _mode = mode;
        _mapController.eraseMapBoard.SceneObject.SetActive(mode == EditorMode.Edit);
        UIManager.instance!.UsesWholeWindow = mode == EditorMode.Edit;
    }

    public void PlayGame(PuzzleMiniBattleInitData initData)
    {
        ZUIManager.Instance.ClearDialogs();
        ZAudioManager.Instance.PreloadAudio(WhereAudioPlay.Game);
        MatchManager.Instance!.PlayGame(initData, loadedAction: null, closeMapCamera: false);

        // A story battle is locked at its start, and a test battle has no story that would unlock it.
        SmallPuzzleStoryControl.isMask = false;
    }

    public void ReturnEdit()
    {
        RemoveListen();
        ZUIManager.Instance.ClearDialogs();
        ZAudioManager.Instance.StopAudios();
        GetEventComp().Send(EraseEndGame.Create());
        MatchManager.Instance!.ExitGame(releaseCache: true);
        AddListener();
    }

    public string[] GetUsedItems() => ChosenOf(_prewarPropsMenu);

    public string[] GetWinningStreakRewards() => ChosenOf(_winningPropsMenu);

    public Dictionary<string, int> GetBoosterInit() =>
        ((string[])["in_one_erase", "in_line_erase_h", "in_line_erase_v", "in_shuffle"]).ToDictionary(id => id, _ => BoostersOfATrial);

    public PuzzleMiniBattleInitData GetInitData(ZEraseMapData data, string[] usedItems, string[] winningStreakReward) => new()
    {
        BattleType = PuzzleMiniBattleType.MiniTower,
        MapDataArray = [data],
        UsedItems = usedItems,
        WinningStreakReward = winningStreakReward,
        BoosterInitDict = GetBoosterInit(),
        SuccessCallBack = GoOnAfterWin,
        Seed = _isEditorSeed ? 0 : TrialSeed,
        CollectElements = [nameof(ZLvTarget.NORMAL_E)],
        Difficulty = PuzzleMiniLevelDifficulty.SuperHard,
        NeedDynamicDifficulty = _needDynamicDifficulty,
        DynamicForce = DynamicForce,
    };

    private int DynamicForce => TypedNumber.Read(_dynamicForce, "force of the easing");

    // This must not run inside the callback that reports the victory, since the battle starts waiting for its bonus only after that
    // callback has returned.
    private static void GoOnAfterWin()
    {
        Figures.ToppleTheDead(ZUIManager.Instance.GetTop());
        Timers.Start(static () => ZEraseManager.Instance.eraseController?.ResultAnimationEndCallBack(skipBonus: false));
    }

    private static string[] ChosenOf(List<EditPropItemData> menu) => [.. menu.Where(item => item.Selected).Select(item => item.ItemId)];

    private void AddListener()
    {
        _eraseAction = GetEventComp().Listen<EraseAction>(OnEraseAction);
        _eraseGameFinish = GetEventComp().Listen<EraseGameFinish>(OnGameFinish);
    }

    private void RemoveListen()
    {
        GetEventComp().RemoveListener(_eraseAction);
        GetEventComp().RemoveListener(_eraseGameFinish);
    }

    private void OnGameFinish(EraseGameFinish finish) => EndTrial(finish.success, finish.runtime);

    // Some battles end without an event: king's and story levels that are won, and battles that could not be built.
    private void WatchTrial()
    {
        if (MatchManager.Instance is { IsFighting: true }) _trialRuntime = ZEraseManager.Instance.eraseController?.eraseRuntime;
        else EndTrial(_trialRuntime?.goal.IsTargetFinished() == true, _trialRuntime);
    }

    private void EndTrial(bool isWon, ZEraseRuntimeData? runtime)
    {
        _news = runtime == null ? "The trial could not be started: the log says why."
            : $"The trial was {(isWon ? "won" : "not won")}; moves made: {runtime.moveUsed}.";
        LeaveTrial();
    }

    private void GiveUpTrial()
    {
        if (_mode == EditorMode.Play) EndTrial(isWon: false, _trialRuntime);
    }

    // Everything that can fail is done before the mode changes.
    private void StartTrial()
    {
        var initData = TrialData();
        StopBot();
        SetMode(EditorMode.Play);
        _trialRuntime = null;
        PlayGame(initData);
    }

    private PuzzleMiniBattleInitData TrialData()
    {
        var level = SaveAsTyped();
        LevelCheck.Require(level);
        var initData = GetInitData(level, GetUsedItems(), GetWinningStreakRewards());
        initData.StartGameCallBack = (_, _) => ShowLevelName();

        // The battle's own button must not remove the screen that it belongs to while its click is handled.
        initData.TryEndGameBack = () => Timers.Start(GiveUpTrial);
        return initData;
    }

    // In the game the road gives a level its name.
    private void ShowLevelName()
    {
        if (ZUIManager.Instance.GetTop() is ZEraseNormalBattleView screen)
            screen.levelLabel.text = string.IsNullOrEmpty(_fileName) ? "New level" : Path.GetFileNameWithoutExtension(_fileName);
    }

    private void LeaveTrial()
    {
        SetMode(EditorMode.Edit);
        ReturnEdit();
    }

    private void PlayBar()
    {
        using var area = GuiLayout.Area(new Rect { Size = Gui.Size });
        using var bar = GuiLayout.Row(EditorLook.Bar);
        if (MenuButton("返回", EditorLook.MainButton)) LeaveTrial();
        if (MenuButton(MatchManager.IsAutoBattle ? "取消自动" : "自动战斗"))
        {
            if (MatchManager.IsAutoBattle) MatchManager.StopAutoBattle();
            else MatchManager.StartAutoBattle();
        }
        if (MenuButton(ZStableUtil.debugEnergyItem ? "能量道具测试" : "能量道具正常")) ZStableUtil.debugEnergyItem = !ZStableUtil.debugEnergyItem;
        if (MenuButton("重玩")) Attempt(() => ZEraseManager.Instance.EraseRestart(TrialData()));
        if (MenuButton("加5步")) ZEraseManager.Instance.EraseIncreaseMove(MoveStep);
        if (MenuButton("减5步")) ZEraseManager.Instance.EraseIncreaseMove(-MoveStep);
    }
}
