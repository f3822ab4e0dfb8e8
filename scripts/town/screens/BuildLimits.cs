using Cinderhold;

/// <summary>How many of a group stand and may stand, by the building statistics. Those do not count roads, so the rules do.</summary>
public static class BuildLimits
{
    public static int CountOf(string group) =>
        Statistics.IsInvalidateGroupId(group) ? TownModel.Town.CountOf(group) : Statistics.GetBuildingCount(group);

    public static int Allowed(string group) =>
        Statistics.IsInvalidateGroupId(group) ? TownModel.Rules.Allowed(group) : Statistics.GetBuildingBuildLimit(group);

    private static BuildingStatisticsInfo Statistics => BuildingStatisticsInfo.instance;
}
