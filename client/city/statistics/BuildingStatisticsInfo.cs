/*
 * Keeps running statistics of the player's own buildings, with one entry per group and one per
 * category, created on first use. RefreshBuildingStatistics receives each change of a plot,
 * updates counts directly, and marks as dirty what needs a new scan or a look into the tables; the
 * RefreshValue methods of the properties do that work. A plot must be reported with ADD before its
 * other changes mean anything, and changed limits need their own report. The properties of groups
 * and categories read back through the shared instance.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>The statistics of the player's buildings, by group and by category. The scripts report every change of a plot.</summary>
public partial class BuildingStatisticsInfo
{
    private static BuildingStatisticsInfo? _instance;

    private readonly ILDictionary<byte, BuildingCategoryStatistics> _categoryStatusMap = new(20);
    private readonly ObjectPool2<BuildingCategoryStatistics> _categoryPool = new(30);
    private readonly ILDictionary<string, BuildingGroupStatistics> _groupStatusMap = new(50);
    private readonly ObjectPool2<BuildingGroupStatistics> _groupPool = new(100);

    /// <summary>
    /// Created on first use and again after ResetStatic. BuildLimitProperty asks this instance
    /// rather than the object that holds its group, so fetch it anew after a reset instead of
    /// keeping a reference.
    /// </summary>
    public static BuildingStatisticsInfo instance => _instance ??= new BuildingStatisticsInfo();

    public bool useOldStatisticLogic => false;

    public static void ResetStatic() => _instance = null;

    /// <summary>Whether a group is not counted, which applies to roads.</summary>
    public bool IsInvalidateGroupId(string? groupId) => string.IsNullOrEmpty(groupId) || groupId == CityConst.BuildingGroup.Road;

    /// <param name="refreshType">The type of the change, as in <see cref="StatisticUpdateOp"/>.</param>
    public void RefreshBuildingStatistics(MapLandVO? land, int refreshType)
    {
        // Drops roads, plots without a group and plots of other players, so none of them gets an
        // entry; the check also makes the "!" on the next line valid.
        if (land == null || IsInvalidateGroupId(land.groupId) || !land.isSelf) return;
        string groupId = land.groupId!;
        var group = GroupOf(groupId);
        var category = CategoryOf(groupId);
        switch (refreshType)
        {
            case StatisticUpdateOp.ADD:
                RaiseMaximum(group, land);
                // The minimum starts at int.MaxValue, so the first plot replaces it. On equal
                // levels the plot that is already recorded stays.
                if (group.minLevel > land.level) (group.minLevel, group.minLevelLand) = (land.level, land);
                // Link ignores a plot that is already in the list, but Count adds 1 regardless, so
                // a plot must be reported with ADD only once.
                group.Link(land);
                Count(group, category, land, 1);
                break;
            case StatisticUpdateOp.REMOVE:
                // The removed plot may have held the highest or lowest level, and its successor is
                // found only by walking the remaining plots, so both values are marked instead of
                // adjusted.
                group.needRefreshMinLevel = group.needRefreshMaxLevel = true;
                group.Unlink(land);
                Count(group, category, land, -1);
                break;
            case StatisticUpdateOp.UPDATE_LEVEL:
                // A rise can be compared with the maximum directly, but the minimum may have
                // belonged to this plot. With levels 1 and 4, raising the 1 to 5 makes the maximum
                // 5 at once, while the new minimum of 4 needs a scan. Limits of other groups are
                // not touched here; they need a report of their own type.
                RaiseMaximum(group, land);
                group.needRefreshMinLevel = true;
                break;
            case StatisticUpdateOp.AREA_UNLOCKED:
                // Reads the plot's new state, so the report must come after land.unlocked has
                // changed.
                group.inUnlockedAreaCount = Math.Max(0, group.inUnlockedAreaCount + (land.unlocked ? 1 : -1));
                break;
            case StatisticUpdateOp.UPDATE_OTHER_BUILDING_LIMIT:
                BuildingMeta.GetUnlockBuildings(groupId, land.level, out var opened);
                UpdateLimits(opened);
                break;
            case StatisticUpdateOp.INIT_OTHER_BUILDING_LIMIT:
                BuildingMeta.GetHistoryUnlockBuildings(groupId, land.level, out var openedSoFar);
                UpdateLimits(openedSoFar);
                break;
        }
    }

    /// <summary>
    /// Adds to the stored total, which TotalBuildLimitProperty.RefreshValue overwrites with the
    /// value from the tables. The extra limit below lies outside the properties, replaces its
    /// previous value and survives such a refresh.
    /// </summary>
    public void AddBuildingTotalLimit(string groupId, int addCount) => GroupOf(groupId).AddCurTotalBuildLimit(addCount);
    public void SetBuildingGroupExtraLimit(string targetGroup, int extraCount) => GroupOf(targetGroup).curBuildLimitExtra = extraCount;
    public void SetBuildingGroupHasGift(string targetGroup, bool hasGift) => GroupOf(targetGroup).hasGift = hasGift;

    /// <summary>
    /// Marks the limit of a group as changed, so that it is calculated again from the tables. The parameter unlockCount is not
    /// used.
    /// </summary>
    public void UpdateOtherBuildingBuildLimit(string targetGroup, int unlockCount)
    {
        GroupOf(targetGroup).SetPropertyDirty(StatisticPropId.CURRENT_BUILD_LIMIT, true);
        SetBuildingCategoryPropertyDirty(targetGroup, StatisticPropId.CATE_UNLOCKED_AND_RED_POINT_COUNT);
    }

    public void SetBuildingCategoryPropertyDirty(string targetGroup, int propertyId) =>
        CategoryOf(targetGroup)?.SetPropertyDirty(propertyId, true);

    /// <summary>Returns the statistics of a category and creates them if necessary; null for type 0.</summary>
    public BuildingCategoryStatistics? TryAddingCategoryStat(byte categoryType)
    {
        if (categoryType == BuildingTypeConst.INVALID) return null;
        if (_categoryStatusMap.TryGetValue(categoryType, out var category)) return category;
        category = _categoryPool.Allocate();
        category.Dispose();
        // The type is set after Dispose, so that nothing Dispose clears can undo it.
        category.buildingType = categoryType;
        _categoryStatusMap.Add(categoryType, category);
        return category;
    }

    /// <summary>Does nothing, since all categories are unlocked from the start.</summary>
    public void CheckUnlockOtherCategory(string groupId, int maxLev)
    {
    }

    /// <summary>Resets all statistics to their initial values without removing them.</summary>
    public void Reset()
    {
        // Entries keep their groupId because Dispose leaves it alone. Plots also keep their old
        // links, which does no harm: Link overwrites both when a plot is added again.
        foreach (var group in _groupStatusMap.ToList()) group.Dispose();
        foreach (var category in _categoryStatusMap.ToList()) category.Dispose();
    }

    internal static bool IsOpenCategory(byte type) => type is >= BuildingTypeConst.CONSTRUCTION and <= BuildingTypeConst.MILITARY;

    private BuildingCategoryStatistics? CategoryOf(string groupId) =>
        TryAddingCategoryStat(BuildingTypeMeta.GetBuildingTypeByGroupId(groupId));

    private BuildingGroupStatistics GroupOf(string groupId)
    {
        if (_groupStatusMap.TryGetValue(groupId, out var group)) return group;
        group = _groupPool.Allocate();
        // The limit properties pass the owner's groupId to the tables, so it must be set before a
        // limit is read.
        group.groupId = groupId;
        _groupStatusMap.Add(groupId, group);
        return group;
    }

    private static void RaiseMaximum(BuildingGroupStatistics group, MapLandVO land)
    {
        // The strict comparison keeps the earlier plot on equal levels, and the initial
        // int.MinValue lets the first plot win.
        if (group.maxLevel < land.level) (group.maxLevel, group.maxLevelLand) = (land.level, land);
    }

    private static void Count(BuildingGroupStatistics group, BuildingCategoryStatistics? category, MapLandVO land, int change)
    {
        // Counts stop at 0, so a surplus removal cannot make them negative. The category is marked
        // below because its numbers depend on whether its groups have buildings and room for more.
        group.count = Math.Max(0, group.count + change);
        if (land.unlocked) group.inUnlockedAreaCount = Math.Max(0, group.inUnlockedAreaCount + change);
        category?.SetPropertyDirty(StatisticPropId.CATE_UNLOCKED_AND_RED_POINT_COUNT, true);
    }

    private void UpdateLimits(List<NewBuilding>? opened)
    {
        // A null list means that nothing was opened. The limits are only marked here; the numbers
        // come from the tables later.
        foreach (var building in opened ?? []) UpdateOtherBuildingBuildLimit(building.newBuildingGroup, building.newBuildingCount);
    }
}
