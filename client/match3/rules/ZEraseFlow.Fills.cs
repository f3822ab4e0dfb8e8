using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using ZGame;

namespace Cinderhold;

// Puts the items on the board that a player brings into a battle or earns in it.
public sealed partial class ZEraseFlow
{
    /// <summary>Compares booster ids by price, the highest first.</summary>
    public static int SortBoosterItem(string a, string b) => PriceOf(b) - PriceOf(a);

    private static int PriceOf(string booster) => ZTableManager.Instance.GetBoosterByID(booster)?.BuyPrice ?? 0;

    public static List<ZCoordinate>? GetFindItemReplace(ZEraseMap map, IReadOnlyList<ZElementName> names, bool needRandom) =>
        map.FindItemReplace(names, needRandom);

    /// <summary>
    /// Finds the pieces for booster items and cells to put them on. Both results are null if there is nothing to place.
    /// </summary>
    public void CheckReplaceBoosterItems(string[]? items, bool isSort, bool needRandom, out List<ZCoordinate>? replacePoints,
        out ZElementName[]? replaceNames)
    {
        replacePoints = null;
        replaceNames = null;
        if (items == null || items.Length == 0) return;

        if (isSort) OrderedSort.Sort(items, SortBoosterItem);
        ZElementName[] names = [.. items.Select(ZEraseDefine.BoosterToElement).Where(name => name != ZElementName.NULL)];
        if (names.Length == 0) return;

        replaceNames = names;
        if (needRandom) GameUtils.ArrayShuffle(names);
        replacePoints = _eraseMap.FindItemReplace(names, needRandom);
    }

    /// <summary>Replaces pieces by special pieces: all at once, or one after another for a winning streak.</summary>
    public void ReplaceBoosterItems(List<ZCoordinate>? replacePoints, ZElementName[]? replaceNames, bool isLianSheng)
    {
        if (replacePoints == null || replaceNames == null) return;
        var config = ZEraseConfig.segConfig;
        var response = new ZEraseMsgResponse();
        for (int i = 0; i < replacePoints.Count; i++)
        {
            uint delay = isLianSheng ? config.BOX_PRE_FLY_DELAY_SEG * (uint)(i + 1) + config.BOX_REPLACE_DELAY_SEG : (uint)i;
            Replace(response, replacePoints[i], replaceNames[i], delay, delay, _prefinedAnim.ModifyBooster);
        }
        if (isLianSheng)
        {
            // The effect switches the input on when it ends. Without an effect the input is switched on immediately.
            var effect = _prefinedAnim.PlayLianshengFX(replaceNames, replacePoints);
            if (effect == null) _host?.SetInputSate(true);
            response.Animate(effect);
        }
        PlayRsp(response);
    }

    public void PrewarPropsFill(List<ZCoordinate>? replacePoints, ZElementName[]? replaceNames)
    {
        if (replacePoints == null || replaceNames == null) return;
        var response = new ZEraseMsgResponse();
        for (int i = 0; i < replacePoints.Count; i++)
        {
            uint delay = (uint)i * ZEraseConfig.segConfig.PrewarPropsFillIntervalSeg;
            Replace(response, replacePoints[i], replaceNames[i], delay, delay, _prefinedAnim.PrewarPropsFillAnim);
            response.BlockCell(replacePoints[i], (int)delay);
        }
        PlayRsp(response);
    }

    private void Replace(ZEraseMsgResponse response, ZCoordinate co, ZElementName name, uint animDelay, uint replaceDelay,
        ZEraseMsgResponse.ModifyElement anim)
    {
        if (_eraseMap.GetCell(co) is { } cell)
            response.Modify(cell.ObjectOrEmpty, name, animDelay * Time.FixedDeltaTime, anim, null, replaceDelay);
    }

    /// <summary>Continues to place the items that are left. Called at the end of every chain.</summary>
    public void FillItem()
    {
        switch (_eraseRuntime.FillItemState)
        {
            case FillItemState.FillItemDoing:
                FillBattleBeforeItems();
                break;
            case FillItemState.FillItemDone:
                FillWinningStreakRewards();
                break;
        }
    }

    internal void LetPlayerTouch() => _host?.SetInputSate(true);

    public void FillBattleBeforeItems()
    {
        if (_eraseRuntime.FillItemElementNames is { Count: > 0 } names)
        {
            if (TakePlaces(names) is not (List<ZCoordinate> points, ZElementName[] placed)) return;
            _host?.SetInputSate(false);
            _timelineExecutor.InsertPrewarPropsFillSegment(this, _eraseRuntime, points, placed);
            return;
        }
        _eraseRuntime.FillItemState = FillItemState.FillItemDone;
        FillItem();
    }

    public void FillWinningStreakRewards()
    {
        if (_eraseRuntime.WinningStreakRewards.Length > 0)
        {
            CheckReplaceBoosterItems(_eraseRuntime.WinningStreakRewards, true, false, out var points, out var names);
            if (points == null || names == null || points.Count != names.Length)
            {
                _host?.SetInputSate(true);
                return;
            }
            _host?.SetInputSate(false);
            ReplaceBoosterItems(points, names, true);
        }
        _eraseRuntime.FillItemState = FillItemState.FillWinningStreakRewardsDone;
        FillItem();
    }

    /// <summary>Places the items that a move has earned. Items without a free cell stay in the list.</summary>
    public void FillStepRewardItems(ZEraseRuntimeData runtime, List<ZElementName> itemElementNames)
    {
        if (itemElementNames.Count > 0 && TakePlaces(itemElementNames) is (List<ZCoordinate> points, ZElementName[] placed))
            _timelineExecutor.InsertOnlyPropsFillSegment(this, runtime, points, placed);
    }

    /// <summary>Finds cells for the items and removes the placed items from the list. Null if there is no cell.</summary>
    private (List<ZCoordinate> Points, ZElementName[] Names)? TakePlaces(List<ZElementName> names)
    {
        if (_eraseMap.FindItemReplace(names, false) is not { Count: > 0 } points) return null;
        ZElementName[] placed = [.. names.Take(points.Count)];
        names.RemoveRange(0, placed.Length);
        return (points, placed);
    }
}
