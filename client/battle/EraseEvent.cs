/*
 * Connects the event component of a battle with the callbacks in PuzzleMiniBattleInitData.
 * ListenOnFinish subscribes to the events; most are handed straight on, while the end of the game
 * goes through Report, which builds the result with the coins from Coins and picks the callbacks
 * by the flags of the event.
 */
using System;
using System.Linq;
using GameEvents;
using KilnSDK;

namespace Cinderhold;

/// <summary>Passes the events and the result of a battle to the callbacks of the caller that started it.</summary>
public class EraseEvent : ZBehaviourBase
{
    public void ListenOnFinish(PuzzleMiniBattleInitData initData)
    {
        var events = GetEventComp();
        events.Listen<UseBoosterItemDone>(used =>
        {
            string booster = used.boosterId;
            // Without a controller this step is skipped, but the BoosterChange below is still
            // sent.
            ZEraseManager.Instance.eraseController?.eraseRuntime.OnUsedBooster(booster);
            events.Send(BoosterChange.Create(booster, 0));
        });
        events.Listen<EraseGameFinish>(finish => Report(initData, finish));
        events.Listen<EraseTryEndGame>(_ => initData.TryEndGameBack?.Invoke());
        events.Listen<EraseBuyBooster>(wanted => initData.BoosterBuyCallBack?.Invoke(wanted));
        events.Listen<GameSuccessAction>(_ => initData.SuccessCallBack?.Invoke());
    }

    private static void Report(PuzzleMiniBattleInitData initData, EraseGameFinish finish)
    {
        var runtime = finish.runtime!;
        var end = new PuzzleMiniBattleEndData
        {
            EraseGameFinish = finish,
            InitialLevelId = initData.InitialLevelId,
            CoinReward = Coins(initData.BaseCoin, runtime),
        };
        if (finish.success)
        {
            // Goals with nothing collected are left out. A lost battle does not reach this line,
            // so its dictionary is not filled here.
            end.CollectElementDict = runtime.goal.GetCollectTargetInfo().Where(target => target.Value > 0)
                .ToDictionary(target => target.Key.ToString(), target => target.Value);
            if (finish.ExecuteVictoryAction) initData.BattleVictoryCallBack?.Invoke(end);
        }
        else if (finish.ExecuteFailAction)
        {
            initData.BattleFailCallBack?.Invoke(end);
        }
        // Independent of victory or defeat, and last, so the callback for the outcome has already
        // run.
        if (finish.Settlement) initData.FinishCallBack?.Invoke(end);
    }

    /// <summary>
    /// With 10 base coins and a bonus of 5, a usual level gives 15. In a coin level with 4 coins
    /// collected, a coin value of 2 and a multiplier of 3, it is (10 + 4 * 2) * 3 = 54; the
    /// multiplier covers the base too.
    /// </summary>
    private static int Coins(int baseCoin, ZEraseRuntimeData runtime)
    {
        if (!runtime.goal.IsCoinGoal) return baseCoin + runtime.bonusScore;
        int collected = runtime.goal.targets.Where(target => target.target == ZLvTarget.COIN).Sum(target => target.current);
        return (baseCoin + collected * ZEraseDefine.GameConfig.M3CoinLevelCoinValue) * runtime.glodMultiply;
    }
}
