namespace Cinderhold;

/// <summary>What happened to a plot that is reported to <see cref="BuildingStatisticsInfo"/>.</summary>
public static class StatisticUpdateOp
{
    public const int ADD = 1, REMOVE = 2, UPDATE_LEVEL = 3, AREA_UNLOCKED = 4;

    /// <summary>The groups that the plot's level opens get their limits anew.</summary>
    public const int UPDATE_OTHER_BUILDING_LIMIT = 5;

    /// <summary>The groups that any level up to the plot's opens get their limits anew.</summary>
    public const int INIT_OTHER_BUILDING_LIMIT = 6;
}
