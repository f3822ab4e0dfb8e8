/*
 * Connects the level's targets with their displays. For each battle, InitTarget pairs goals and
 * displays by index and fills the dictionary that CellOf reads. ListenToGoals registers its
 * handlers only once; they look up the dictionary when an event arrives, so they also work after a
 * restart. Events for targets without a goal or display are ignored.
 */
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

// The target displays. In a boss battle, they show which pieces hurt the boss.
public abstract partial class ZEraseCornerBattleView
{
    public Grid TargetUIGrid = null!;
    public ZEraseTargetUI[] TargetUIArray = [];
    private Dictionary<ZLvTarget, ZEraseTargetUI> _eraseTargetItemDict = [];

    /// <summary>Returns the display of a target, or null if the level does not have this target.</summary>
    protected ZEraseTargetUI? CellOf(ZLvTarget target) => _eraseTargetItemDict.GetValueOrDefault(target);

    protected virtual void InitTarget()
    {
        var goals = _runtime.goal.targets;
        for (int i = 0; i < TargetUIArray.Length; i++) TargetUIArray[i].root.SetActive(i < goals.Length);
        // Zip stops at the shorter list: with two goals and four displays, the last two displays
        // stay hidden and unpaired. A target must not occur twice among the pairs, or ToDictionary
        // throws an exception.
        _eraseTargetItemDict = goals.Zip(TargetUIArray).ToDictionary(pair => pair.First.target, pair => pair.Second);
        foreach (var (goal, cell) in goals.Zip(TargetUIArray)) cell.Begin(goal);
        TargetUIGrid.Reposition();
    }

    private void ListenToGoals()
    {
        var events = GetEventComp();
        events.Listen<AddCollectTarget>(changed => SyncTargetDisplay(changed.Target));
        events.Listen<EraseIncreaseTargetDisplay>(arrived => IncreaseTargetDisplay(arrived.target));
        events.Listen<EraseSyncTargetNeedDisplay>(changed => SyncTargetDisplay(changed.target));
    }

    private void IncreaseTargetDisplay(ZLvTarget target)
    {
        if (_runtime.goal.GetTargetData(target) is { } goal) CellOf(target)?.Advance(goal, IsGardenOpen(_runtime, target));
    }

    private void SyncTargetDisplay(ZLvTarget target)
    {
        if (_runtime.goal.GetTargetData(target) is { } goal) CellOf(target)?.Sync(goal);
    }
}
