/*
 * Answers questions about building groups and categories from the statistics that
 * RefreshBuildingStatistics maintains. A query by group looks up its entry through Known, which
 * accepts roads, or Counted, which rejects them, and then reads a property or walks the group's
 * plots from newest to oldest. An absent entry is not created here; the query returns a default
 * such as 0, -1, null or an empty list. Limits lead back into this code: BuildLimitProperty calls
 * GetCurrentBuildLimitFromMeta, which reads the highest level of the group named in the condition.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

// Queries of the building statistics. A "fake" building is the placeholder of a building that must be rebuilt. The returned lists
// belong to the caller.
public partial class BuildingStatisticsInfo
{
    public List<string> GetBuildingGroupList() => [.. _groupStatusMap.KeyList()];

    public int GetBuildingMaxLevel(string? groupId)
    {
        // Roads get int.MinValue, so a comparison such as "level <= reached" fails for them, while
        // a group without statistics gets 0.
        if (groupId == CityConst.BuildingGroup.Road) return int.MinValue;
        int level = Known(groupId)?.maxLevel ?? 0;
        // MaxLevelProperty starts at int.MinValue and keeps it while no plot qualifies; callers
        // see 0 instead.
        return level == int.MinValue ? 0 : level;
    }

    public int GetBuildingMinLevel(string? groupId) => Counted(groupId)?.minLevel ?? -1;
    public long GetBuildingMaxLevelLandId(string? groupId, bool includeFake) => GetMaxLevelBuilding(groupId)?.buildingId ?? -1;
    public long GetBuildingMinLevelLandId(string? groupId) => GetMinLevelBuilding(groupId)?.buildingId ?? -1;
    public MapLandVO? GetMinLevelBuilding(string? groupId) => Counted(groupId)?.minLevelLand;
    public MapLandVO? GetMaxLevelBuilding(string? groupId) => Counted(groupId)?.maxLevelLand;
    public MapLandVO? GetFirstBuildingLand(string? groupId) => Known(groupId)?.firstLand;
    public int GetBuildingCount(string? groupId) => Counted(groupId)?.count ?? 0;
    public int GetBuildingBuildLimit(string? groupId) => Known(groupId)?.curBuildLimit ?? 0;
    public int GetBuildingMaxBuildLimit(string? groupId) => Known(groupId)?.curTotalBuildLimit ?? 0;
    /// <summary>
    /// Compares the count with the limit plus the extra allowance: with 2 buildings, a limit of 2
    /// and an extra of 1, the result is true because 2 &lt; 3. A group that has no entry yet counts
    /// as not unlocked.
    /// </summary>
    public bool IsBuildingGroupUnlocked(string? groupId) => Counted(groupId)?.unlocked ?? false;
    public bool GetBuildingGroupHasGift(string? targetGroup) => Known(targetGroup)?.hasGift ?? false;

    /// <summary>
    /// Returns the number of buildings of a group that are allowed at the current level of the group on which the limit depends.
    /// </summary>
    public int GetCurrentBuildLimitFromMeta(string? groupId)
    {
        if (string.IsNullOrEmpty(groupId) || BuildingMeta.GetBuildLimitByGroupId(groupId) is not { } condition) return 0;
        int reached = GetBuildingMaxLevel(condition.needBuildingGroup);
        // The map holds the number of buildings that each level adds, so the entries up to the
        // reached level are summed. With {1: 1, 5: 2, 10: 1} and a reached level of 5, the limit
        // is 1 + 2 = 3.
        return condition.levelCountMap.KeyList().Where(level => level <= reached).Sum(level => condition.levelCountMap[level]);
    }

    /// <summary>
    /// LandsOf yields nothing for a null or empty groupId, so the condition never receives a null
    /// group despite the "!".
    /// </summary>
    public int GetBuildingCount(string? groupId, Func<MapLandVO, string, bool>? conditionFunc) =>
        conditionFunc == null ? 0 : LandsOf(groupId).Count(land => conditionFunc(land, groupId!));

    public MapLandVO? GetBuildingByGroupIdWithCondition(string? groupId, Func<MapLandVO, bool>? conditionFunc) =>
        conditionFunc == null ? null : LandsOf(groupId).FirstOrDefault(conditionFunc);

    /// <summary>
    /// Groups are searched in the order of the array, and within a group the newest plot comes
    /// first, so the order decides which of several matches is returned. Null entries contribute no
    /// plots.
    /// </summary>
    public MapLandVO? GetBuildingByGroupIdWithCondition(string?[]? buildGroupIds, Func<MapLandVO, bool>? conditionFunc) =>
        conditionFunc == null ? null : buildGroupIds?.SelectMany(LandsOf).FirstOrDefault(conditionFunc);

    public List<MapLandVO> GetBuildingsByGroupId(string? groupId, bool includeFakeBuilding) =>
        [.. LandsOf(groupId).Where(land => includeFakeBuilding || !land.isRebuildBuilding)];

    /// <summary>
    /// Plots stay in the order of the given groups, and a group that is named twice contributes its
    /// plots twice. Only a null list gives null; an empty one gives an empty list.
    /// </summary>
    public List<MapLandVO>? GetBuildingsByGroupId(List<string>? groupIds, bool includeFakeBuilding) =>
        groupIds?.SelectMany(groupId => GetBuildingsByGroupId(groupId, includeFakeBuilding)).ToList();

    public List<long> GetBuildingLandIds(string? groupId, bool includeFakeBuilding) =>
        GetBuildingsByGroupId(groupId, includeFakeBuilding).ConvertAll(land => land.buildingId);

    public List<long>? GetBuildingLandIds(List<string>? groupIds, bool includeFakeBuilding) =>
        GetBuildingsByGroupId(groupIds, includeFakeBuilding)?.ConvertAll(land => land.buildingId);

    /// <summary>Returns the number of groups in a category that are unlocked or have a building.</summary>
    public int GetCategoryUnlockBuildCount(byte cate) => CountsOf(cate)?.intValue ?? 0;

    /// <summary>Returns the number of groups in a category in which another building can be built.</summary>
    public int GetCategoryRedPointCount(byte cate) => CountsOf(cate)?.intValue2 ?? 0;

    /// <summary>
    /// Covers only open categories that already have statistics. The "!" holds because the types
    /// are the keys of the same map that CountsOf reads.
    /// </summary>
    public int GetTotalCategoryRedPoint() =>
        _categoryStatusMap.KeyList().Where(type => IsOpenCategory(type) && CountsOf(type)!.intValue3 > 0).Sum(GetCategoryRedPointCount);

    private AbstractStatisticProperty? CountsOf(byte category) =>
        _categoryStatusMap[category]?.GetProperty(StatisticPropId.CATE_UNLOCKED_AND_RED_POINT_COUNT);

    private BuildingGroupStatistics? Known(string? groupId) => string.IsNullOrEmpty(groupId) ? null : _groupStatusMap[groupId];
    /// <summary>
    /// Use this instead of Known where a road must look like a group without buildings.
    /// </summary>
    private BuildingGroupStatistics? Counted(string? groupId) => IsInvalidateGroupId(groupId) ? null : Known(groupId);
    private IEnumerable<MapLandVO> LandsOf(string? groupId) => Counted(groupId)?.Lands() ?? [];
}
