using Cinderhold;

/// <summary>
/// The number of existing and of allowed buildings of a group. Both come from the building statistics, except for roads, which only
/// the rules count.
/// </summary>
public static class BuildLimits
{
    public static int CountOf(string group) =>
        Statistics.IsInvalidateGroupId(group) ? TownModel.Town.CountOf(group) : Statistics.GetBuildingCount(group);

    public static int Allowed(string group) =>
        Statistics.IsInvalidateGroupId(group) ? TownModel.Rules.Allowed(group) : Statistics.GetBuildingBuildLimit(group);

    private static BuildingStatisticsInfo Statistics => BuildingStatisticsInfo.instance;
}
