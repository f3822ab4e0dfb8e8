using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using GameEvents;

namespace Cinderhold;

/// <summary>The screen of a level against zombies.</summary>
public class ZEraseZombieBattleView : ZEraseCornerBattleView
{
    public Grid TargetUIGrid = null!;
    public ZEraseTargetUI[] TargetUIArray = [];
    private Dictionary<ZLvTarget, ZEraseTargetUI> _eraseTargetItemDict = [];

    public override Vector3 GetTargetPosition(ZLvTarget target) =>
        _eraseTargetItemDict.TryGetValue(target, out var cell) ? cell.icon.Transform.Position : FlyTargetContainer.Position;

    public override bool CheckCollectTarget(ZLvTarget target) => !_eraseTargetItemDict.TryGetValue(target, out var cell) || cell.IsFinish();

    public override void PlayTargetCollectAnimFx(ZLvTarget target)
    {
    }

    protected override void AddListen()
    {
        base.AddListen();
        var events = GetEventComp();
        events.Listen<AddCollectTarget>(changed => SyncTargetDisplay(changed.Target));
        events.Listen<EraseIncreaseTargetDisplay>(arrived => IncreaseTargetDisplay(arrived.target));
        events.Listen<EraseSyncTargetNeedDisplay>(changed => SyncTargetDisplay(changed.target));
    }

    protected override void InitTarget()
    {
        var goals = _runtime.goal.targets;
        for (int i = 0; i < TargetUIArray.Length; i++) TargetUIArray[i].root.SetActive(i < goals.Length);
        _eraseTargetItemDict = goals.Zip(TargetUIArray).ToDictionary(pair => pair.First.target, pair => pair.Second);
        foreach (var (goal, cell) in goals.Zip(TargetUIArray)) cell.Begin(goal);
        TargetUIGrid.Reposition();
    }

    private void IncreaseTargetDisplay(ZLvTarget target)
    {
        if (_runtime.goal.GetTargetData(target) is { } goal && _eraseTargetItemDict.TryGetValue(target, out var cell))
            cell.Advance(goal, IsGardenOpen(_runtime, target));
    }

    private void SyncTargetDisplay(ZLvTarget target)
    {
        if (_runtime.goal.GetTargetData(target) is { } goal && _eraseTargetItemDict.TryGetValue(target, out var cell)) cell.Sync(goal);
    }
}
