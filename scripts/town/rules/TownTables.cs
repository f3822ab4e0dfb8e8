using System;
using System.Collections.Generic;
using Cinderhold;
using Selvane.Config;

/// <summary>The data of the town, read once from the tables. It never changes afterwards, so it can be used from any thread.</summary>
public sealed class TownTables
{
    private readonly Dictionary<string, List<BuildingLevel>> _levels = [];

    /// <param name="sheet">Returns a table by its name.</param>
    public TownTables(Func<string, IMetaItemSet?> sheet)
    {
        void Read(string name, Action<IMetaKeyValueCollection> read)
        {
            var rows = sheet(name) ?? throw new ArgumentException($"expected a table '{name}'");
            rows.Reset();
            while (rows.MoveNext()) read(rows.Current);
        }

        Read("Building_XQB", ReadBuilding);
        Read("Innermap_XQB", row => Areas.Add(new TownArea(row)));
        Areas.Sort((a, b) => a.Order - b.Order);
        Read("Setting_XQB", ReadSetting);
        Read("NewTown", row => FirstGoods = Goods.Parse(row.ReadString("goods")));

        var things = new Dictionary<string, TownCover>();
        var ruins = new Dictionary<string, TownCover>();
        Read("Eventtable_XQB", row =>
            things[row.ReadString("id")!] = new TownCover { Size = row.ReadInt("size"), Reward = Goods.Parse(row.ReadString("reward")) });
        Read("Rebuild", row => ruins[row.ReadString("id")!] = new TownCover
        {
            Becomes = row.ReadString("rebuildGroup"),
            Size = Find(row.ReadString("rebuildGroup")!, 1)!.Size,
            Cost = Goods.Parse(row.ReadString("needResource")),
            Seconds = row.ReadInt("needTime"),
        });
        Read("Cover_XQB", row =>
        {
            // The table also contains the guards of the areas, which are no obstacles: they disappear with the fog.
            var type = (CoverEventType)row.ReadInt("event");
            if (type == CoverEventType.Covers) AddCover(row, things[row.ReadString("value")!]);
            else if (type == CoverEventType.Building) AddCover(row, ruins[row.ReadString("rebuild")!]);
        });
    }

    /// <summary>The groups of buildings that a town can have, in the table's order.</summary>
    public List<string> Groups { get; } = [];

    /// <summary>The areas in the order in which they are won.</summary>
    public List<TownArea> Areas { get; } = [];

    public List<TownCover> Covers { get; } = [];
    public Goods FirstGoods { get; private set; } = new();

    /// <summary>The amount of each resource that a town can hold without a store.</summary>
    public Goods FirstRoom { get; } = new();

    /// <summary>Returns a level of a group; null if the group is not available or does not have that level.</summary>
    public BuildingLevel? Find(string group, int level) =>
        _levels.TryGetValue(group, out var levels) && level >= 1 && level <= levels.Count ? levels[level - 1] : null;

    private void ReadBuilding(IMetaKeyValueCollection row)
    {
        if (row.ReadInt("display") == 0) return;
        var level = new BuildingLevel(row);
        if (_levels.TryAdd(level.Group, [])) Groups.Add(level.Group);
        _levels[level.Group].Add(level);
    }

    private void ReadSetting(IMetaKeyValueCollection row)
    {
        switch (row.ReadString("name"))
        {
            case "foodInitialUpperLimit": FirstRoom[Goods.Food] = row.ReadInt("value"); break;
            case "waterInitialUpperLimit": FirstRoom[Goods.Water] = row.ReadInt("value"); break;
            case "woodInitialUpperLimit": FirstRoom[Goods.Wood] = row.ReadInt("value"); break;
            case "ironInitialUpperLimit": FirstRoom[Goods.Iron] = row.ReadInt("value"); break;
        }
    }

    private void AddCover(IMetaKeyValueCollection row, TownCover kind) => Covers.Add(new TownCover
    {
        Id = row.ReadInt("id"),
        X = row.ReadInt("x"),
        Y = row.ReadInt("y"),
        Size = kind.Size,
        Becomes = kind.Becomes,
        Cost = kind.Cost,
        Seconds = kind.Seconds,
        Reward = kind.Reward,
    });
}
