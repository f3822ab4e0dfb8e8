using System;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>Creates the battle for the start event, and passes the gestures of the player to it.</summary>
public class ZEraseLogic : ZLogicBase
{
    private ZEraseBaseBattleView? _gameDialog;
    private ZEraseMapController? _eraseController;
    private uint _eraseActionMask = (uint)ZEraseActionType.ALL;

    public void DestroyEraseGameDialogUI()
    {
        if (_gameDialog != null) _gameDialog.SceneObject.Destroy();
        _gameDialog = null;
    }

    protected override void registerEvents()
    {
        var events = GetEventComp();
        events.Listen<EraseStartGame>(OnStartGame);
        events.Listen<EraseEndGame>(_ => OnEndGame());
        events.Listen<EraseSetActionAllowed>(allowed => _eraseActionMask = allowed.mask);
        events.Listen<IsInGame>(question => question.callback?.Invoke(_eraseController != null));
        events.Listen<EraseAction>(action => OnAction(action.eventType, action.coordinate, action.direction));
        events.Listen<InvalidAction>(_ => _eraseController?.HideTapEffect());
        events.Listen<EraseIncreaseMove>(OnIncreaseMove);
    }

    protected void OnFrame() => _eraseController?.OnFrame();

    protected void OnFixedStep() => _eraseController?.OnFixedStep();

    private void OnStartGame(EraseStartGame start)
    {
        EndUnFinishedErase();
        var runtime = new ZEraseRuntimeData(start.LevelId, start.MapDataArray, start.UsedItems, start.WinningStreakRewards, start.BoosterInit,
            start.CollectElements ?? [], ZGameMode.NORMAL, start.ShowCloseBtn, start.ShowEndPanel, start.MonsterId);
        if (ZEraseDefine.GameConfig.M3EnergyOpenLevel == start.LevelId) runtime.IncreaseScore(ZEraseDefine.GameConfig.M3MaxEnergy - 1);
        runtime.constantWinId = start.ConstantWinId;

        // A restart uses the existing screen.
        if (_gameDialog == null) _gameDialog = PushScreen((ZMapLevelType)start.MapDataArray[0].levelProperty.levelType);
        _eraseController = new ZEraseMapController(runtime, _gameDialog, start.IsEditor, start.ShowOpeningAnimation, start.ShowMatchBg);
        ZEraseManager.Instance.eraseController = _eraseController;
        try
        {
            _eraseController.Start(start.ShowMatchBg, start.HideUI, start.OrderLayer, start.BattleType, start.Difficulty);
        }
        catch
        {
            // The sender of the event detects the failure by the missing controller.
            EndUnFinishedErase();
            throw;
        }
    }

    private static ZEraseBaseBattleView PushScreen(ZMapLevelType type)
    {
        string name = type switch
        {
            ZMapLevelType.KING => "KingBattleView",
            ZMapLevelType.Massif => "MassifBattleView",
            ZMapLevelType.Boss => "BossBattleView",
            ZMapLevelType.Zombie => "ZombieBattleView",
            _ => "NormalBattleView",
        };
        return ZUIManager.Instance.PushDialog(name) as ZEraseBaseBattleView ?? throw new InvalidOperationException($"the dialog '{name}' is no battle screen");
    }

    private void EndUnFinishedErase()
    {
        _eraseController?.Release();
        _eraseController = null;
        ZEraseManager.Instance.eraseController = null;
        ZPatternHelper.Reset();
    }

    /// <summary>Called when the level editor ends its test battle.</summary>
    private void OnEndGame()
    {
        ZUIManager.Instance.ClearDialogs();
        _eraseActionMask = (uint)ZEraseActionType.ALL;
        EndUnFinishedErase();
        ZEraseElementPool.Instance.WeedOut();
        ZErasePool.Instance.Clear();
        GetEventComp().Send(CloseTip.Create());
        Tweens.KillAll(exceptIds: "prompt_fly_res");
    }

    private void OnAction(ZEraseActionType type, ZCoordinate co, ZDirection direction)
    {
        if (_eraseController == null || ((uint)type & _eraseActionMask) == 0) return;
        switch (type)
        {
            case ZEraseActionType.DOUBLE_TAP: _eraseController.DoubleTapElement(co); break;
            case ZEraseActionType.DRAG: _eraseController.DragElement(co, direction); break;
            case ZEraseActionType.TAP when !ZEraseManager.Instance.GuideCanTap(co): ElementHighLightUtil.Instance?.SetElementHighLightState(false, co); break;
            case ZEraseActionType.TAP when _eraseController.boosterButtonPressed: UseBooster(_eraseController, co); break;
            case ZEraseActionType.TAP: _eraseController.SingleTapElement(co); break;
        }
    }

    private void UseBooster(ZEraseMapController controller, ZCoordinate co)
    {
        bool isUsed = controller.BoosterTapElement(co, out string boosterId);
        if (isUsed) GetEventComp().Send(UseBoosterItemDone.Create(true, boosterId));
        if (boosterId != "") _gameDialog!.DoFinishBooster(boosterId, isUsed);
    }

    /// <summary>Continues a lost battle with more moves or time.</summary>
    private void OnIncreaseMove(EraseIncreaseMove more)
    {
        if (_eraseController == null) return;
        var runtime = _eraseController.eraseRuntime;
        if (runtime.mode == ZMapMode.TIME) runtime.AddTime(more.move);
        else runtime.AddMove(more.move);
        _eraseController.Restart(more.booster, more.boosterBeside);
    }
}
