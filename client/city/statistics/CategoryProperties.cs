namespace Cinderhold;

/// <summary>
/// The number of groups in a category that are unlocked or have a building, and the number of groups in which another building can
/// be built, twice.
/// </summary>
public class CategoryUnlockAndRedPointCountProperty(BuildingCategoryStatistics owner)
    : AbstractStatisticProperty(StatisticPropId.CATE_UNLOCKED_AND_RED_POINT_COUNT)
{
    public override void RefreshValue()
    {
        intValue = intValue2 = intValue3 = 0;
        if (!BuildingStatisticsInfo.IsOpenCategory(owner.buildingType) || !owner.hasNeedBuildingBuilt) return;
        var statistics = BuildingStatisticsInfo.instance;
        foreach (string groupId in BuildingTypeMeta.GetGroupsByType(owner.buildingType) ?? [])
        {
            bool allowsMore = statistics.IsBuildingGroupUnlocked(groupId);
            if (allowsMore || statistics.GetBuildingCount(groupId) > 0) intValue++;
            if (allowsMore) intValue3 = ++intValue2;
        }
    }

    public override void Reset()
    {
        base.Reset();
        isPropDirty = true;
    }
}

/// <summary>Whether the buildings that a category requires were built.</summary>
public class CategoryNeedBuildingBuiltProperty(BuildingCategoryStatistics owner)
    : AbstractStatisticProperty(StatisticPropId.CATE_PREBUILDLING_COMPLETED)
{
    public override void RefreshValue() => boolValue = owner.RegainNeedBuildingCondition();

    public override void Reset()
    {
        base.Reset();
        boolValue = true;
    }
}
