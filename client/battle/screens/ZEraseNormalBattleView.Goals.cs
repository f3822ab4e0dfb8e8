using System;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;

namespace Cinderhold;

// The displays of the targets, the bonus coins and the festival currency.
public partial class ZEraseNormalBattleView
{
    private const string CoinsCollected = "battle_coins_collected";

    /// <summary>The target displays, and the coin display that replaces them in a coin level.</summary>
    public SceneObject targetGrid = null!, coinTarget = null!;
    public ZEraseTargetUI[] TargetUIArray = [];
    public Transform? TargetUp, TargetDown;
    public SceneObject coinIcon = null!;
    public Label coinText = null!;

    /// <summary>The markers for the coin multipliers.</summary>
    public SceneObject[] goldMuls = [];

    /// <summary>The target displays, and the display of the bonus coins that replaces them when the level is won.</summary>
    public SceneObject? commonTargetObj, coinTargetObj;
    public SceneObject coinTargetIcon = null!;
    public Label coinNum = null!;
    public Transform festivalTrans = null!;
    public SpriteWidget festivalImg = null!;
    public Label festivalText = null!;

    /// <summary>The number of target displays that fit side by side. A row with more of them is scaled down; 0 allows any number.</summary>
    [Authored] private int _targetsInRow;

    private int curCoinNum;
    private int _coinLevelDisplayNum;
    private int _festivalCurrencyCount;
    private bool _festivalFlyCompleted;

    public override Vector3 GetFestivalCurrencyPosition() => festivalImg.Transform.Position;

    public override Vector3 GetTargetPosition(ZLvTarget target) =>
        target == ZLvTarget.COIN ? coinTarget.Transform.Position : CellOf(target).icon.Transform.Position;

    public override bool CheckCollectTarget(ZLvTarget target) =>
        target != ZLvTarget.COIN && (!_runtime.goal.HasTarget(target) || CellOf(target).DisplayNum < 1);

    public override Vector2 GetTargetSize(ZLvTarget target)
    {
        if (target == ZLvTarget.COIN) return new Vector2(128, 128);
        var corners = CellOf(target).icon.worldCorners;
        return (corners[2] - corners[0]).XY();
    }

    public override void PlayTargetCollectAnimFx(ZLvTarget target) =>
        PlayCollectAnimFx(target == ZLvTarget.COIN ? coinIcon.Transform : CellOf(target).icon.Transform);

    public override Vector3 GetCoinTargetIconPos() => coinTargetIcon.Transform.Position;

    public void PlayCurrencyCollect() => PlayCollectAnimFx(festivalImg.Transform);

    public int GetTargetIndex(ZLvTarget target) => Array.FindLastIndex(_runtime.goal.targets, entry => entry.target == target);

    public bool IsAllChildHide(Transform? node) => node != null && node.Children.All(child => !child.SceneObject.ActiveSelf);

    private ZEraseTargetUI CellOf(ZLvTarget target) =>
        TargetUIArray[Math.Max(0, Array.FindIndex(_runtime.goal.targets, entry => entry.target == target))];

    private void InitTarget()
    {
        var goal = _runtime.goal;
        targetGrid.SetActive(!goal.IsCoinGoal);
        coinTarget.SetActive(goal.IsCoinGoal);
        if (goal.IsCoinGoal)
        {
            _coinLevelDisplayNum = 0;
            coinText.text = "0";
            return;
        }

        for (int i = 0; i < TargetUIArray.Length; i++) TargetUIArray[i].root.SetActive(i < goal.targets.Length);
        for (int i = 0; i < goal.targets.Length; i++) TargetUIArray[i].Begin(goal.targets[i]);
        foreach (var row in (Transform?[])[TargetUp, TargetDown])
        {
            if (row == null) continue;
            row.SceneObject.SetActive(!IsAllChildHide(row));
            if (row.GetComponent<Grid>() is not { } grid) continue;
            grid.Reposition(); // centers the displays if there are only a few
            if (_targetsInRow > 0) row.LocalScale = new Vector3(Math.Min(1, (float)_targetsInRow / grid.GetChildList().Count));
        }
    }

    /// <summary>Updates a target display when a collected piece has arrived.</summary>
    private void IncreaseTargetDisplay(ZLvTarget target)
    {
        int index = GetTargetIndex(target);
        if (index < 0) return;
        var entry = _runtime.goal.targets[index];
        if (target == ZLvTarget.COIN)
        {
            if (_coinLevelDisplayNum < entry.current) _coinLevelDisplayNum++;
            ShowCoins();
            return;
        }

        TargetUIArray[index].Advance(entry, IsGardenOpen(_runtime, target));
    }

    /// <summary>Updates a target display after a change without a flying piece.</summary>
    private void SyncTargetDisplay(ZLvTarget target)
    {
        int index = GetTargetIndex(target);
        if (index < 0) return;
        var entry = _runtime.goal.targets[index];
        if (target == ZLvTarget.COIN)
        {
            _coinLevelDisplayNum = entry.current;
            ShowCoins();
            return;
        }
        TargetUIArray[index].Sync(entry);
    }

    private void ShowCoins() => coinText.text = (_coinLevelDisplayNum * ZEraseDefine.GameConfig.M3CoinLevelCoinValue).ToString();

    private void ShowGoldMultiply(int multiply)
    {
        for (int i = 0; i < goldMuls.Length; i++) goldMuls[i].SetActive(i == multiply - 1);
        _runtime.glodMultiply = multiply;
    }

    private void ResetTarget()
    {
        if (commonTargetObj == null || coinTargetObj == null) return;
        commonTargetObj.SetActive(false);
        coinTargetObj.SetActive(true);
        ShowTip(leftLabel, CoinsCollected);
        curCoinNum = MatchManager.Instance?.GetBaseCoin() ?? 0;
        coinNum.text = curCoinNum.ToString();
    }

    private void ResetCoinTargetNum(ZEraseElement element)
    {
        curCoinNum += ZEraseDefine.MagicToCoin(element.name);
        coinNum.text = curCoinNum.ToString();
    }

    private void IncreaseFestivalCurrencyDisplay()
    {
        _festivalCurrencyCount++;
        if (!_festivalFlyCompleted) festivalText.text = _festivalCurrencyCount.ToString();
    }
}
