using System;
using System.Collections.Generic;
using System.Linq;
using ZGame;

namespace Cinderhold;

/// <summary>The goals of the current page, and what the player has collected on it.</summary>
public sealed class ZEraseGoal
{
    private ZLevelTargetData[] _targets = [];
    private bool _coinGoal;
    private Dictionary<ZLvTarget, int> _boxCollectTargetDict = [];
    private Dictionary<ZLvTarget, int> _collectTargetDict = [];

    public ZLevelTargetData[] targets => _targets;

    /// <summary>
    /// Whether the level is a coin level, in which the player collects as many coins as possible within the moves or the time.
    /// </summary>
    public bool IsCoinGoal => _coinGoal;

    public void Load(ZEraseMapData data, string[]? collectElements)
    {
        var entries = new List<ZLevelTargetData>();
        foreach (var row in data.targets)
        {
            var target = GameUtils.ParseEnum<ZLvTarget>(row.name);
            if (entries.Exists(entry => entry.target == target)) throw new FormatException($"goal '{row.name}' is listed twice");
            entries.Add(new ZLevelTargetData { target = target, need = row.count });
        }
        _coinGoal = entries.Exists(entry => entry.target == ZLvTarget.COIN);

        // A garden releases sand. The sand is a goal too as soon as there is some.
        foreach (var twin in entries.SelectMany(entry => ZTargetHelper.GetTwinTarget(entry.target) ?? []).ToArray())
            if (!entries.Exists(entry => entry.target == twin))
                entries.Add(new ZLevelTargetData { target = twin });
        _targets = [.. entries];

        _boxCollectTargetDict = [];
        foreach (string name in collectElements ?? []) _boxCollectTargetDict[GameUtils.ParseEnum<ZLvTarget>(name)] = 0;
        _collectTargetDict = Enum.GetValues<ZLvTarget>().Where(target => target > ZLvTarget.NULL).ToDictionary(target => target, _ => 0);
    }

    public bool HasTarget(ZLvTarget target) => GetTargetData(target) != null;

    public bool HasTarget(ZLvTarget target, out bool isReach)
    {
        var data = GetTargetData(target);
        isReach = data != null && data.IsFinished();
        return data != null;
    }

    public ZLevelTargetData? GetTargetData(ZLvTarget target)
    {
        foreach (var data in _targets)
            if (data.target == target)
                return data;
        return null;
    }

    public bool IsTargetFinished()
    {
        foreach (var data in _targets)
            if (!data.IsFinished())
                return false;
        return true;
    }

    public void IncreaseTarget(ZLvTarget target, int n)
    {
        if (GetTargetData(target) is { } data) data.current += n;
    }

    public void IncreaseTargetNeed(ZLvTarget target, int n)
    {
        if (GetTargetData(target) is { } data) data.need += n;
    }

    public void DecreaseTargetNeed(ZLvTarget target, int n) => IncreaseTargetNeed(target, -n);

    /// <summary>Counts an element that was cleared or collected.</summary>
    public void CollectElement(ZElementName name)
    {
        var target = ZTargetHelper.GetTarget(name);
        if (target != ZLvTarget.NULL)
        {
            IncreaseTarget(target, 1);
            if (_collectTargetDict.TryGetValue(target, out int count)) _collectTargetDict[target] = count + 1;
        }

        // The level counts a closed jar of sand as nine cells of sand. An opened jar has spread its sand, and each of these cells
        // is counted separately.
        if (name == ZElementName.SPREAD_SAND_JAR1) DecreaseTargetNeed(ZLvTarget.SPREAD_SAND, 9);
    }

    /// <summary>Counts an element that was added to the board.</summary>
    public void GenerateElement(ZElementName name)
    {
        var target = ZTargetHelper.GetTarget(name);
        if (target == ZLvTarget.SPREAD_SAND) IncreaseTargetNeed(target, 1);
        else if (target == ZLvTarget.JAM) IncreaseTarget(target, 1);
    }

    /// <summary>Returns the remaining percentage of each goal for analytics.</summary>
    public string GetTargetLeftBiMsg() => _coinGoal ? "" : string.Join(",", _targets.Select(data =>
        $"{data.target}_{(data.need == 0 ? 0 : Math.Clamp((int)((data.need - data.current) * 100.0 / data.need), 0, 100))}"));

    /// <summary>Returns the goals whose elements the battle's caller wants to have counted.</summary>
    public Dictionary<ZLvTarget, int> GetBoxCollectElementInfo() => _boxCollectTargetDict;

    /// <summary>Returns how many of each goal were collected on this page.</summary>
    public Dictionary<ZLvTarget, int> GetCollectTargetInfo() => _collectTargetDict;
}
