using System;
using System.Collections.Generic;
using Cinderhold;

/// <summary>
/// Finds the next step toward more land. The hall comes first, because it opens land and buildings, and its construction goes on during
/// the battles.
/// </summary>
public sealed class StepSearch(Town town, TownRules rules, long now)
{
    // Conditions in the table are only a few levels deep. The limit prevents an endless loop if a faulty table has a cycle.
    private const int MostConditions = 12;

    private readonly GoodsSources _sources = new(town, rules, now);
    private int _depth;

    public NextStep First()
    {
        // The farm and the sawmill come first, because a town has no income without them.
        foreach (string group in (string[])[BuildingMeta.GroupId.Farm, BuildingMeta.GroupId.Sawmill])
            if (town.CountOf(group) == 0) return Begin(group, null);
        if (rules.NextArea is not { } area) return new NextStep { Kind = NextStep.Kinds.Done };

        var hall = town.Best(TownRules.Hall)!;
        var work = hall.IsInWork ? TowardLaterLevel(hall) : Begin(TownRules.Hall, hall);
        bool isOpen = rules.HallLevel >= area.HallLevel;
        if (work.Kind is NextStep.Kinds.Build or NextStep.Kinds.Raise)
        {
            if (work.Group == TownRules.Hall || CanSpare(work, area.Cost)) return work;
            if (hall.IsInWork) work = Await(hall);
        }
        if (isOpen) return Paying(area.Cost, new NextStep { Kind = NextStep.Kinds.WinArea });
        return work.IsWait ? Preparing(work) : work;
    }

    private static NextStep Await(Plot plot) => new() { Kind = NextStep.Kinds.AwaitWork, Group = plot.Group, Plot = plot };

    /// <summary>Returns whether enough for the next area is left after a building was paid for.</summary>
    private bool CanSpare(NextStep work, Goods kept)
    {
        var cost = rules.Tables.Find(work.Group, (work.Plot?.Level ?? 0) + 1)!.Cost;
        return Array.TrueForAll(Goods.Kinds, kind => cost[kind] == 0 || town.Goods[kind] >= cost[kind] + kept[kind]);
    }

    /// <summary>Returns a step toward what the hall will need for the level after the one that is being built.</summary>
    private NextStep TowardLaterLevel(Plot hall)
    {
        var later = rules.Tables.Find(TownRules.Hall, hall.Level + 2);
        return later != null && TowardNeedsOf(later) is { IsWait: false } step ? step : Await(hall);
    }

    /// <summary>
    /// Returns a step that prepares the town for the areas which the hall's next level opens: their prices need income and storage.
    /// Returns the given wait if there is nothing to prepare.
    /// </summary>
    private NextStep Preparing(NextStep wait)
    {
        foreach (var area in rules.Tables.Areas.GetRange(town.AreasWon, rules.Tables.Areas.Count - town.AreasWon))
            if (area.HallLevel <= rules.HallLevel + 1 && Paying(area.Cost, wait) is { IsWait: false } step) return step;
        return wait;
    }

    /// <summary>Returns the step toward the next level of a group's best building, or toward its first building.</summary>
    private NextStep Improve(string group)
    {
        var plot = town.Best(group);
        return plot is { IsInWork: true } ? Await(plot) : Begin(group, plot);
    }

    /// <param name="plot">The building to upgrade; null for a new one.</param>
    private NextStep Begin(string group, Plot? plot)
    {
        var level = rules.Tables.Find(group, (plot?.Level ?? 0) + 1);
        if (level == null || _depth == MostConditions) return new NextStep { Kind = NextStep.Kinds.Done };
        _depth++;
        var begun = new NextStep { Kind = plot == null ? NextStep.Kinds.Build : NextStep.Kinds.Raise, Group = group, Plot = plot };
        var step = plot == null && town.CountOf(group) >= rules.Allowed(group) ? Improve(TownRules.Hall)
            : TowardNeedsOf(level) ?? Paying(level.Cost, begun);
        _depth--;
        return step;
    }

    /// <summary>
    /// Returns a step toward the buildings that a level requires; null if the town has them all. Several can be in work at once, so one
    /// that can be worked on comes before one that is in work.
    /// </summary>
    private NextStep? TowardNeedsOf(BuildingLevel level)
    {
        NextStep? first = null;
        foreach (var need in level.Needs)
        {
            if (town.LevelOf(need.Key) >= need.Value) continue;
            var step = Improve(need.Key);
            if (!step.IsWait) return step;
            first ??= step;
        }
        return first;
    }

    /// <summary>Returns the given step if the town can pay for it, otherwise the step that brings the missing resource.</summary>
    private NextStep Paying(Goods cost, NextStep step)
    {
        foreach (int kind in Goods.Kinds)
        {
            int lacking = cost[kind] - town.Goods[kind];
            if (lacking <= 0) continue;
            if (cost[kind] > rules.Room(kind)) return MoreRoom(kind);
            if (!_sources.Cover(kind, lacking)) return MoreIncome(kind, lacking) ?? _sources.Await(kind, lacking);
        }
        int missing = town.Goods.Lacks(cost);
        return missing == 0 ? step : _sources.Best(missing, cost[missing] - town.Goods[missing]);
    }

    /// <summary>
    /// Returns the step that adds a producer or upgrades the lowest one, so that the player need not wait so long for goods; null if the
    /// wait is short or the town can do neither.
    /// </summary>
    private NextStep? MoreIncome(int kind, int lacking)
    {
        string group = rules.Tables.Groups.Find(group => rules.Tables.Find(group, 1)!.Product == kind)!;
        var producers = town.Plots.FindAll(plot => plot.Group == group);
        // The first sawmill costs wood itself, so it cannot help out a town without any.
        if (producers.Count == 0) return rules.Tables.Find(group, 1)!.Cost[kind] > town.Goods[kind] ? null : Improve(group);
        int perMinute = 0;
        foreach (var plot in producers) perMinute += rules.LevelOf(plot).PerMinute;
        if (lacking <= perMinute) return null;

        var ruin = rules.CoversLeft().Find(cover => cover.Becomes == group && rules.WhyNotClear(cover) == null);
        if (ruin != null) return new NextStep { Kind = NextStep.Kinds.Clear, Cover = ruin };
        if (rules.WhyNotBuild(group) == null) return new NextStep { Kind = NextStep.Kinds.Build, Group = group };
        producers.Sort((a, b) => a.Level - b.Level);
        var raised = producers.Find(plot =>
            !plot.IsInWork && rules.NextLevelOf(plot) is { } next && rules.MissingFor(next) == null && IsInReach(next.Cost));
        return raised == null ? null : Begin(group, raised);
    }

    /// <summary>Returns whether the town can pay a cost now or after a few collections.</summary>
    private bool IsInReach(Goods cost) => Array.TrueForAll(Goods.Kinds, kind =>
        cost[kind] <= rules.Room(kind) && _sources.Cover(kind, cost[kind] - town.Goods[kind]));

    /// <summary>
    /// Returns the step that adds storage: another store if the hall allows it, otherwise an upgrade of the store with the
    /// lowest level.
    /// </summary>
    private NextStep MoreRoom(int kind)
    {
        string group = rules.Tables.Groups.Find(group => rules.Tables.Find(group, 1)!.Room[kind] > 0)!;
        var stores = town.Plots.FindAll(plot => plot.Group == group);
        if (stores.Find(plot => plot.IsInWork) is { } busy) return Await(busy);
        stores.Sort((a, b) => a.Level - b.Level);
        return Begin(group, stores.Count == 0 || stores.Count < rules.Allowed(group) ? null : stores[0]);
    }
}
