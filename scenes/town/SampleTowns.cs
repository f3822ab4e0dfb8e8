using System;
using System.Linq;

namespace Cinderhold.Scenes;

/// <summary>Advances a new town to a later state, by the game's own tables and rules.</summary>
public static class SampleTowns
{
    private const string Road = CityConst.BuildingGroup.Road;
    private const long Minute = 60_000;

    /// <summary>
    /// Creates a town with goods at the farm and the sawmill, a shield yard under construction, and a road from the gate.
    /// </summary>
    public static void MakeYoung(Town town, TownTables tables)
    {
        foreach (string group in
            (string[])[BuildingMeta.GroupId.Farm, BuildingMeta.GroupId.Sawmill, BuildingMeta.GroupId.InfantryTrainCamp])
            if (town.CountOf(group) == 0) Add(town, group, tables.Find(group, 1)!.Places[0], 1);
        var yard = town.Best(BuildingMeta.GroupId.InfantryTrainCamp)!;
        (yard.Level, yard.FinishAt) = (0, ClientConfig.serverTime + Minute);
        var rules = new TownRules(tables, town);
        for (int x = 26; x <= 37; x++) Pave(town, rules, x, 31);
        for (int y = 32; y <= 37; y++) Pave(town, rules, 33, y);
    }

    /// <summary>Creates a town with the highest level of the hall, all buildings and roads that it allows, and sixteen areas.</summary>
    public static void MakeGrown(Town town, TownTables tables)
    {
        MakeYoung(town, tables);
        town.Best(BuildingMeta.GroupId.InfantryTrainCamp)!.FinishAt += 10 * Minute;
        town.AreasWon = Math.Max(town.AreasWon, 16);
        var rules = new TownRules(tables, town);
        var hall = town.Best(TownRules.Hall)!;
        while (rules.NextLevelOf(hall) != null) hall.Level++;
        for (int along = 18; along < 50; along++)
        {
            Pave(town, rules, along, 31);
            Pave(town, rules, 33, along);
        }

        var places = (from x in Enumerable.Range(0, 13) from y in Enumerable.Range(0, 13) select (X: 4 + 5 * x, Y: 2 + 5 * y))
            .OrderBy(place => Math.Abs(place.X - 32) + Math.Abs(place.Y - 32)).ToList();
        // The groups take turns, so that equal buildings are not adjacent.
        for (int round = 0; round < places.Count; round++)
            foreach (string group in tables.Groups.Where(group => group != Road && town.CountOf(group) < rules.Allowed(group)))
                if (places.FindIndex(place => rules.WhyNotStand(group, place.X, place.Y) == null) is >= 0 and var free)
                    Add(town, group, places[free], HighestLevel(group, 2 + town.Plots.Count % 8));

        int HighestLevel(string group, int limit) => Enumerable.Range(1, limit).Last(level => tables.Find(group, level) != null);
    }

    private static void Pave(Town town, TownRules rules, int x, int y)
    {
        if (rules.WhyNotStand(Road, x, y) == null) Add(town, Road, (x, y), 1);
    }

    private static void Add(Town town, string group, (int X, int Y) place, int level) => town.Plots.Add(new Plot
    {
        Id = town.Plots.Count + 1,
        Group = group,
        Level = level,
        X = place.X,
        Y = place.Y,
        CollectedAt = ClientConfig.serverTime - Minute,
    });
}
