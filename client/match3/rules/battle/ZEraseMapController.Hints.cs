using System.Collections.Generic;
using System.Linq;
using GameEvents;

namespace Cinderhold;

// Hints, praise and collected counts.
public sealed partial class ZEraseMapController
{
    private readonly Dictionary<ZLvTarget, int> _cacheCollectTargetDict = [];
    private List<HintMove>? _hintMoveList;
    private int _hintMoveIndex;
    private bool _showNormalHint, _showTriggerHint;
    private float _noOperationTime;

    private bool IsInHintState => _state is State.INIT or State.RUNNING && _eraseMapBoard != null && !_eraseMapBoard.isMoving && !_animPlayer.isRunning;

    public void HideHintEffect()
    {
        _hintMoveList = null;
        _predefinedAnim.HideHint();
    }

    public int GetTargetIndex(ZLvTarget target) => System.Array.FindLastIndex(_eraseRuntime.goal.targets, entry => entry.target == target);

    /// <summary>Whether a goal is finished. A coin goal never is; a target that is not a goal always is.</summary>
    public bool IsTargetDisplayFinished(ZLvTarget target)
    {
        if (target == ZLvTarget.COIN) return false;
        int index = GetTargetIndex(target);
        return index < 0 || _eraseRuntime.goal.targets[index].IsFinished();
    }

    public void WaitForInput()
    {
        var praise = ZTableManager.Instance.GetM3Praise.entries
            .Where(row => row.MatchRound > 0 && row.MatchRound <= _eraseFlow.autoEraseRound).MaxBy(row => row.MatchRound);
        if (praise is { AniRes: not "" })
        {
            ZEventManager.Send(PromptShowImage.Create(praise.AniRes, null));
            ZEventManager.Send(PlaySound.Create("word_" + praise.AniRes, 1, null, false));
        }
        ZEventManager.Send(EraseWaitForInput.Create());
    }

    /// <summary>Shows the counts that the last chain added to the box goals.</summary>
    public void CheckCollectInfo()
    {
        var goal = _eraseRuntime.goal;
        var changes = new List<(ZLvTarget Target, int Count)>();
        foreach (var target in goal.GetBoxCollectElementInfo().Keys)
        {
            int now = goal.GetCollectTargetInfo().GetValueOrDefault(target), before = _cacheCollectTargetDict.GetValueOrDefault(target);
            if (now == before) continue;
            _cacheCollectTargetDict[target] = now;
            changes.Add((target, now - before));
        }
        foreach (var (target, count) in changes) _predefinedAnim.CollectInfoAnim(target, _lastInputCoordinate, count);
    }

    private void WaitForHint(float seconds)
    {
        if (!IsInHintState) return;
        if (_eraseFlow.isWaitingForInput) _noOperationTime += seconds;
        if (boosterButtonPressed || _noOperationTime <= ZEraseConfig.segConfig.HintMoveTime) return;
        _noOperationTime = 0;
        HintErase();
    }

    /// <summary>
    /// Shows the next hint of the list, which starts with the best. After a hint for a special piece, plain matches are skipped.
    /// </summary>
    private void HintErase()
    {
        if (ZEraseManager.Instance.IsGuideElement()) return;
        if (_hintMoveList == null)
        {
            _hintMoveIndex = 0;
            // Hints of the same weight are ordered by whether they help with a goal. The list is copied, since the page reuses its
            // own.
            _hintMoveList = [.. eraseMap!.GetHintMove().OrderByDescending(move => move.GetWeight()).ThenByDescending(CountsForGoal)];
            (_showNormalHint, _showTriggerHint) = (true, false);
        }
        if (_hintMoveList.Count == 0) return;

        var hint = _hintMoveList[_hintMoveIndex];
        _hintMoveIndex = (_hintMoveIndex + 1) % _hintMoveList.Count;
        if (hint.Cos.Count == 0) return;

        if (hint.IsSpecialSwap())
        {
            (_showNormalHint, _showTriggerHint) = (false, true);
            _predefinedAnim.HintSpecial(hint);
        }
        else if (hint.IsMerge())
        {
            _showNormalHint = false;
            _predefinedAnim.HintMerge(hint);
        }
        else if (hint.IsTrigger() ? _showTriggerHint : _showNormalHint)
        {
            if (hint.IsTrigger()) _predefinedAnim.HintTrigger(hint);
            else _predefinedAnim.HintNormal(hint);
        }
        else
        {
            // A skipped hint is followed by the next one after 0.1 seconds.
            _noOperationTime = ZEraseConfig.segConfig.HintMoveTime - 0.1f;
        }
    }
}
