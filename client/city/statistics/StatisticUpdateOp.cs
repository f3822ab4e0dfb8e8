namespace Cinderhold;

/// <summary>The types of changes that are reported to <see cref="BuildingStatisticsInfo"/>.</summary>
public static class StatisticUpdateOp
{
    public const int ADD = 1, REMOVE = 2, UPDATE_LEVEL = 3, AREA_UNLOCKED = 4;

    /// <summary>Updates the limits of the groups that depend on the plot's current level.</summary>
    public const int UPDATE_OTHER_BUILDING_LIMIT = 5;

    /// <summary>Updates the limits of the groups that depend on any level up to the plot's current one.</summary>
    public const int INIT_OTHER_BUILDING_LIMIT = 6;
}
