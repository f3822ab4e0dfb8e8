namespace Cinderhold;

/// <summary>The highest level in a building group. Plots that must be rebuilt are not included.</summary>
public class MaxLevelProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.MAX_LEVEL)
{
    public override void RefreshValue()
    {
        (refBuilding, intValue) = (null, int.MinValue);
        foreach (var land in owner.Lands())
            if (string.IsNullOrEmpty(land.rebuildId) && land.level > intValue) (refBuilding, intValue) = (land, land.level);
    }

    public override void Reset()
    {
        base.Reset();
        intValue = int.MinValue;
    }
}

/// <summary>The lowest level in a building group. Plots that must be rebuilt are not included.</summary>
public class MinLevelProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.MIN_LEVEL)
{
    public override void RefreshValue()
    {
        (refBuilding, intValue) = (null, int.MaxValue);
        foreach (var land in owner.Lands())
            if (string.IsNullOrEmpty(land.rebuildId) && land.level < intValue) (refBuilding, intValue) = (land, land.level);
    }

    public override void Reset()
    {
        base.Reset();
        intValue = int.MaxValue;
    }
}

/// <summary>The number of buildings in a group. It is updated with each change instead of being calculated.</summary>
public class CountProperty() : AbstractStatisticProperty(StatisticPropId.OWN_COUNT)
{
    public override void RefreshValue()
    {
    }
}

/// <summary>The number of buildings of a group in unlocked areas. It is updated with each change instead of being calculated.</summary>
public class UnlockCountProperty() : AbstractStatisticProperty(StatisticPropId.IN_UNLOCKED_AREA_COUNT)
{
    public override void RefreshValue()
    {
    }
}

/// <summary>The number of buildings of a group that are currently allowed.</summary>
public class BuildLimitProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.CURRENT_BUILD_LIMIT)
{
    public override void RefreshValue() => intValue = BuildingStatisticsInfo.instance.GetCurrentBuildLimitFromMeta(owner.groupId);
}

/// <summary>The number of buildings of a group that are allowed at the highest level.</summary>
public class TotalBuildLimitProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.TOTAL_BUILD_LIMIT)
{
    public override void RefreshValue() => intValue = BuildingMeta.GetMaxBuildLimitFromMeta(owner.groupId);

}
