/*
 * Keeps the calculated properties of one category by their identifier and creates them with a
 * reference back to itself. Callers mark a property as changed with SetPropertyDirty and read it
 * through GetProperty, which then calculates it if needed.
 */
using System;

namespace Cinderhold;

/// <summary>The statistics of a category in the building menu.</summary>
public class BuildingCategoryStatistics : IDisposable
{
    private readonly ILDictionary<int, AbstractStatisticProperty> _properties = new();

    public BuildingCategoryStatistics()
    {
        _properties.Add(StatisticPropId.CATE_UNLOCKED_AND_RED_POINT_COUNT, new CategoryUnlockAndRedPointCountProperty(this));
        _properties.Add(StatisticPropId.CATE_PREBUILDLING_COMPLETED, new CategoryNeedBuildingBuiltProperty(this));
    }

    public byte buildingType { get; set; }

    // Always true, since no category requires another building.
    public bool hasNeedBuildingBuilt => true;
    public bool RegainNeedBuildingCondition() => true;

    public void CheckHasNeedBuildingBuilt(string groupId, int curMaxCount)
    {
    }

    /// <summary>
    /// An unknown identifier causes an exception here, so SetPropertyDirty also fails for it.
    /// </summary>
    public AbstractStatisticProperty GetProperty(int propId) =>
        _properties[propId] ?? throw new ArgumentException($"a building category has no property {propId}");

    public void SetPropertyDirty(int propId, bool isDirty) => GetProperty(propId).isPropDirty = isDirty;

    public void Dispose()
    {
        // The properties are reset but stay in the dictionary, so the object can be used again
        // afterwards.
        for (int i = 0; i < _properties.Count; i++) _properties.At(i).Reset();
    }
}
