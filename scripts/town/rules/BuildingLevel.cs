using System.Collections.Generic;
using Selvane.Config;

/// <summary>One level of a building, with the values of the table of buildings that the rules use.</summary>
public sealed class BuildingLevel
{
    // The ids of the table's properties that add storage for a resource, and of those that produce one.
    private static readonly Dictionary<string, int>
        _stored = new() { ["111"] = Goods.Food, ["112"] = Goods.Water, ["113"] = Goods.Wood, ["114"] = Goods.Iron },
        _produced = new() { ["101"] = Goods.Food, ["102"] = Goods.Water, ["103"] = Goods.Wood, ["104"] = Goods.Iron };

    public readonly string Group;
    public readonly int Level, Size, Seconds;
    public readonly Goods Cost, Room = new();

    /// <summary>The resource that the building produces; 0 for none.</summary>
    public readonly int Product;

    /// <summary>
    /// The production per minute, the largest amount that the building can hold, and the smallest amount that can be collected.
    /// </summary>
    public readonly int PerMinute, MostWaiting, LeastCollected;

    /// <summary>The levels that other groups must have reached before this level can be built.</summary>
    public readonly Dictionary<string, int> Needs;

    /// <summary>The number of additional buildings of each group that this level allows.</summary>
    public readonly Dictionary<string, int> Opens;

    /// <summary>The tiles on which the building stands in a new town, or which are suggested first for a new building.</summary>
    public readonly List<(int X, int Y)> Places = [];

    public BuildingLevel(IMetaKeyValueCollection row)
    {
        Group = row.ReadString("group")!;
        Level = row.ReadInt("level");
        Size = row.ReadInt("size");
        Seconds = row.ReadInt("upgrade");
        Cost = Goods.Parse(row.ReadString("needResource"));
        PerMinute = row.ReadInt("product");
        MostWaiting = row.ReadInt("productMax");
        LeastCollected = row.ReadInt("harvestNum");
        Needs = Counts(row.ReadString("condition"));
        Opens = Counts(row.ReadString("newBuilding"));
        foreach (var property in Entries(row.ReadString("property"), ':'))
        {
            if (_stored.TryGetValue(property[0], out int stored)) Room[stored] = int.Parse(property[1]);
            if (_produced.TryGetValue(property[0], out int produced)) Product = produced;
        }
        foreach (var place in Entries(row.ReadString("defaultBuildPosition"), ',')) Places.Add((int.Parse(place[0]), int.Parse(place[1])));
    }

    private static List<string[]> Entries(string? cell, char separator)
    {
        var entries = new List<string[]>();
        if (string.IsNullOrEmpty(cell)) return entries;
        foreach (string entry in cell.Split('|')) entries.Add(entry.Split(separator));
        return entries;
    }

    private static Dictionary<string, int> Counts(string? cell)
    {
        var counts = new Dictionary<string, int>();
        foreach (var entry in Entries(cell, ':')) counts[entry[0]] = int.Parse(entry[1]);
        return counts;
    }
}
