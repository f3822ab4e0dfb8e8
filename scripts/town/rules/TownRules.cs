using System;
using System.Collections.Generic;
using Cinderhold;

/// <summary>
/// The rules of the town. The service checks every request by them, and the scripts use them to offer only what is possible. Each
/// WhyNot method returns the key of the text that gives the reason, or null if the action is allowed.
/// </summary>
public sealed class TownRules(TownTables tables, Town town)
{
    public const string Hall = BuildingMeta.GroupId.City, TooLittle = "refuse_too_little";

    private const long Minute = 60_000;

    public TownTables Tables => tables;
    public int HallLevel => town.LevelOf(Hall);

    /// <summary>The next area to win; null if all are won.</summary>
    public TownArea? NextArea => town.AreasWon < tables.Areas.Count ? tables.Areas[town.AreasWon] : null;

    public bool IsWon(int areaId) => tables.Areas.FindIndex(area => area.Id == areaId) is >= 0 and var at && at < town.AreasWon;

    public bool IsWon(int x, int y) => CityUtils.PositonInCityRange(x, y) && IsWon(CityUtils.GetUnlockIntIdByCoordinate(x, y));

    /// <summary>Returns all obstacles that are not cleared yet, on won land and elsewhere.</summary>
    public List<TownCover> CoversLeft() => tables.Covers.FindAll(cover => !town.Cleared.Contains(cover.Id));

    /// <summary>Returns the current level of a plot, or the first one while the building is still under construction.</summary>
    public BuildingLevel LevelOf(Plot plot) => tables.Find(plot.Group, Math.Max(1, plot.Level))!;

    /// <summary>Returns the next level of a plot; null at the highest level.</summary>
    public BuildingLevel? NextLevelOf(Plot plot) => tables.Find(plot.Group, plot.Level + 1);

    /// <summary>Returns how many buildings of a group the town may have: those that the hall allows, and the rebuilt ruins.</summary>
    public int Allowed(string group)
    {
        int count = group == Hall ? 1 : tables.Covers.FindAll(cover => cover.Becomes == group && town.Cleared.Contains(cover.Id)).Count;
        for (int level = HallLevel; level >= 1; level--) count += tables.Find(Hall, level)!.Opens.GetValueOrDefault(group);
        return count;
    }

    /// <summary>Returns the next level of the hall that allows another building of a group; 0 if there is none.</summary>
    public int HallLevelForMore(string group)
    {
        for (int level = HallLevel + 1; tables.Find(Hall, level) is { } hall; level++)
            if (hall.Opens.ContainsKey(group)) return level;
        return 0;
    }

    /// <summary>Returns the first group that has not reached the level which is required for this one; null if all have.</summary>
    public string? MissingFor(BuildingLevel level)
    {
        foreach (var need in level.Needs)
            if (town.LevelOf(need.Key) < need.Value) return need.Key;
        return null;
    }

    /// <summary>Returns how much of a resource the stores can hold. Rewards for won battles may exceed this limit.</summary>
    public int Room(int kind)
    {
        int room = tables.FirstRoom[kind];
        foreach (var plot in town.Plots)
            if (plot.Level > 0) room += LevelOf(plot).Room[kind];
        return room;
    }

    /// <summary>Returns the amount of goods that can be collected from a plot. Nothing is produced during an upgrade.</summary>
    public int Waiting(Plot plot, long now)
    {
        var level = LevelOf(plot);
        if (level.Product == 0 || plot.IsInWork) return 0;
        return (int)Math.Clamp((now - plot.CollectedAt) * level.PerMinute / Minute, 0, level.MostWaiting);
    }

    /// <summary>Returns whether a plot has enough goods to show its bubble.</summary>
    public bool IsRipe(Plot plot, long now) => Waiting(plot, now) >= Math.Max(1, LevelOf(plot).LeastCollected);

    /// <summary>Checks whether another building of a group may be built, regardless of its place.</summary>
    public string? WhyNotBuild(string group) =>
        tables.Find(group, 1) is not { } first ? "refuse_unknown"
        : town.CountOf(group) >= Allowed(group) ? "refuse_no_more"
        : WhyNotWork(first);

    /// <param name="moved">The plot that is being moved. Its own tiles count as free.</param>
    public string? WhyNotStand(string group, int x, int y, Plot? moved = null) =>
        tables.Find(group, 1) is { Size: var size } ? WhyNotStand(x, y, size, moved) : "refuse_unknown";

    /// <summary>Checks a square of tiles, as the other overload does for a building of that size.</summary>
    public string? WhyNotStand(int x, int y, int size, Plot? moved)
    {
        int lastX = x + size - 1, lastY = y + size - 1;
        if (!CityUtils.PositonInCityRange(x, y) || !CityUtils.PositonInCityRange(lastX, lastY)) return "refuse_off_grid";

        bool Meets(int otherX, int otherY, int otherSize) =>
            otherX <= lastX && x < otherX + otherSize && otherY <= lastY && y < otherY + otherSize;
        // A building comes before the fog, because the player sees it. An obstacle may be hidden in the fog, so it comes after it.
        if (town.Plots.Exists(plot => plot.Id != moved?.Id && Meets(plot.X, plot.Y, LevelOf(plot).Size))) return "refuse_taken";
        // No building is larger than an area, so it is enough to check the areas of its corners.
        if (!IsWon(x, y) || !IsWon(lastX, y) || !IsWon(x, lastY) || !IsWon(lastX, lastY)) return "refuse_not_won";
        return tables.Covers.Exists(cover => Meets(cover.X, cover.Y, cover.Size) && !town.Cleared.Contains(cover.Id)) ? "refuse_taken" : null;
    }

    public string? WhyNotRaise(Plot plot) =>
        plot.IsInWork ? "refuse_in_work" : NextLevelOf(plot) is { } next ? WhyNotWork(next) : "refuse_highest";

    public string? WhyNotMove(Plot plot, int x, int y) => plot.Group == Hall ? "refuse_hall_stays" : WhyNotStand(plot.Group, x, y, plot);

    public string? WhyNotCollect(Plot plot, long now) =>
        Waiting(plot, now) == 0 ? "refuse_nothing_waits"
        : LevelOf(plot).Product is var kind && town.Goods[kind] >= Room(kind) ? "refuse_stores_full"
        : null;

    public string? WhyNotClear(TownCover cover) =>
        town.Cleared.Contains(cover.Id) ? "refuse_cleared" : !IsWon(cover.X, cover.Y) ? "refuse_not_won" : WhyNotPay(cover.Cost);

    public string? WhyNotWin(int areaId) =>
        NextArea is not { } next || next.Id != areaId ? "refuse_out_of_turn"
        : HallLevel < next.HallLevel ? "refuse_hall_too_low"
        : WhyNotPay(next.Cost);

    /// <param name="hordeLevel">The level of a horde on the world map. The hall must have reached the same level.</param>
    public string? WhyNotAttack(int hordeLevel) => HallLevel < hordeLevel ? "refuse_hall_too_low" : null;

    private string? WhyNotWork(BuildingLevel level) => MissingFor(level) != null ? "refuse_needs_other" : WhyNotPay(level.Cost);

    private string? WhyNotPay(Goods cost) => town.Goods.Lacks(cost) == 0 ? null : TooLittle;
}
