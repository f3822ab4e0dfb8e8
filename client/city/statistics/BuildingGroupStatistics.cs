using System;
using System.Collections.Generic;
using static Cinderhold.StatisticPropId;

namespace Cinderhold;

/// <summary>The statistics of a building group, and the linked list of its plots.</summary>
public class BuildingGroupStatistics : IDisposable
{
    public string? groupId;

    /// <summary>The plot that was added last.</summary>
    public MapLandVO? firstLand;

    private readonly ILDictionary<int, AbstractStatisticProperty> _properties = new();
    private BuildingMeta.GroupMeta? _groupMeta;

    public BuildingGroupStatistics()
    {
        AbstractStatisticProperty[] properties =
        [
            new MaxLevelProperty(this), new MinLevelProperty(this), new CountProperty(), new BuildLimitProperty(this),
            new TotalBuildLimitProperty(this), new UnlockCountProperty(),
        ];
        foreach (var property in properties) _properties.Add(property.id, property);
        Dispose();
    }

    public BuildingMeta.GroupMeta? groupMeta => _groupMeta ??= BuildingMeta.GroupMeta.GetMeta(groupId);

    /// <summary>The number of buildings that are allowed in addition to both limits.</summary>
    public int curBuildLimitExtra { get; set; }

    public bool hasGift { get; set; }

    public int maxLevel { get => GetProperty(MAX_LEVEL).intValue; set => GetProperty(MAX_LEVEL).intValue = value; }
    public MapLandVO? maxLevelLand { get => GetProperty(MAX_LEVEL).refBuilding; set => GetProperty(MAX_LEVEL).refBuilding = value; }
    public bool needRefreshMaxLevel { get => GetProperty(MAX_LEVEL).isPropDirty; set => SetPropertyDirty(MAX_LEVEL, value); }

    public int minLevel { get => GetProperty(MIN_LEVEL).intValue; set => GetProperty(MIN_LEVEL).intValue = value; }
    public MapLandVO? minLevelLand { get => GetProperty(MIN_LEVEL).refBuilding; set => GetProperty(MIN_LEVEL).refBuilding = value; }
    public bool needRefreshMinLevel { get => GetProperty(MIN_LEVEL).isPropDirty; set => SetPropertyDirty(MIN_LEVEL, value); }

    public int count { get => GetProperty(OWN_COUNT).intValue; set => GetProperty(OWN_COUNT).intValue = value; }

    public int inUnlockedAreaCount
    {
        get => GetProperty(IN_UNLOCKED_AREA_COUNT).intValue;
        set => GetProperty(IN_UNLOCKED_AREA_COUNT).intValue = value;
    }

    public int curBuildLimit => GetProperty(CURRENT_BUILD_LIMIT).intValue + curBuildLimitExtra;
    public int curTotalBuildLimit => GetProperty(TOTAL_BUILD_LIMIT).intValue + curBuildLimitExtra;

    /// <summary>Whether another building of the group can be built.</summary>
    public bool unlocked => count < curBuildLimit;

    public void AddCurTotalBuildLimit(int addCount) => GetProperty(TOTAL_BUILD_LIMIT).intValue += addCount;

    public AbstractStatisticProperty GetProperty(int propId) =>
        _properties[propId] ?? throw new ArgumentException($"a building group has no property {propId}");

    public void SetPropertyDirty(int propId, bool isDirty) => GetProperty(propId).isPropDirty = isDirty;

    public void Dispose()
    {
        curBuildLimitExtra = 0;
        hasGift = false;
        firstLand = null;
        for (int i = 0; i < _properties.Count; i++) _properties.At(i).Reset();
    }

    /// <summary>Returns the plots of the group, beginning with the newest.</summary>
    internal IEnumerable<MapLandVO> Lands()
    {
        for (var land = firstLand; land != null; land = land.nextGroupLand) yield return land;
    }

    // Adds a plot to the list. A plot that is already in the list is ignored, since the list would become circular.
    internal void Link(MapLandVO land)
    {
        if (IsLinked(land)) return;
        (land.preGroupLand, land.nextGroupLand) = (null, firstLand);
        firstLand?.preGroupLand = land;
        firstLand = land;
    }

    // Removes a plot from the list. The plot keeps its own links, so that a loop that has reached it can continue.
    internal void Unlink(MapLandVO land)
    {
        if (!IsLinked(land)) return;
        land.preGroupLand?.nextGroupLand = land.nextGroupLand;
        land.nextGroupLand?.preGroupLand = land.preGroupLand;
        if (firstLand == land) firstLand = land.nextGroupLand;
    }

    // The links of a removed plot are outdated, so the whole list is searched. A group contains only a few buildings.
    private bool IsLinked(MapLandVO land)
    {
        var other = firstLand;
        while (other != null && other != land) other = other.nextGroupLand;
        return other != null;
    }
}
