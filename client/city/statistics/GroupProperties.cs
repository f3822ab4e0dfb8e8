namespace Cinderhold;

/// <summary>The highest level in a building group; rebuild plots do not count.</summary>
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

/// <summary>The lowest level in a building group; rebuild plots do not count.</summary>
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

/// <summary>How many buildings of a group there are. It is counted along, never computed.</summary>
public class CountProperty() : AbstractStatisticProperty(StatisticPropId.OWN_COUNT)
{
    public override void RefreshValue()
    {
    }
}

/// <summary>How many buildings of a group stand in won areas. It is counted along, never computed.</summary>
public class UnlockCountProperty() : AbstractStatisticProperty(StatisticPropId.IN_UNLOCKED_AREA_COUNT)
{
    public override void RefreshValue()
    {
    }
}

/// <summary>How many buildings of a group are allowed now.</summary>
public class BuildLimitProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.CURRENT_BUILD_LIMIT)
{
    public override void RefreshValue() => intValue = BuildingStatisticsInfo.instance.GetCurrentBuildLimitFromMeta(owner.groupId);
}

/// <summary>How many buildings of a group will ever be allowed.</summary>
public class TotalBuildLimitProperty(BuildingGroupStatistics owner) : AbstractStatisticProperty(StatisticPropId.TOTAL_BUILD_LIMIT)
{
    public override void RefreshValue() => intValue = BuildingMeta.GetMaxBuildLimitFromMeta(owner.groupId);

    public override void Reset() => (refBuilding, intValue, isPropDirty, boolValue) = (null, 0, false, false);
}
