/*
 * Switches buildings on and off by group and cover, and remembers hides that come too early.
 * SetBuildingEntityShow acts on an existing entity at once; if there is none, a hide is stored in
 * cacheHideEntity. SetBuildingEntityShowByCacheHide applies the stored state once the entity is
 * available. The stored hides stay until they are removed by a show or by ResetStatic.
 */
using System.Collections.Generic;
using ZAD.Framework.Map;

namespace Cinderhold;

/// <summary>Shows and hides the buildings below covers, even if their entities do not exist yet.</summary>
public static class EntityShowUtil
{
    /// <summary>The covers whose buildings must be hidden when their entities are created, by building group.</summary>
    public static readonly Dictionary<string, Dictionary<string, string>> cacheHideEntity = [];

    public static void SetBuildingEntityShow(string? GroupId, string[]? CoverIdArr, bool isShow)
    {
        if (string.IsNullOrEmpty(GroupId) || CoverIdArr == null) return;
        foreach (string coverId in CoverIdArr)
        {
            var land = GetBuildingIdByCoverMetaID(GroupId, coverId);
            var entity = land == null ? null : MapManager.instance.GetEntity((MapObjectDisplayType)land.displayType, land.buildingId);
            entity?.ForceActive = isShow;
            // A show clears the stored hide whether or not the entity exists; otherwise the
            // building would be hidden when it is created later.
            if (isShow) RemoveCacheHideEntityData(GroupId, coverId);
            else if (entity == null) AddCacheHideEntityData(GroupId, coverId);
        }
    }

    public static MapLandVO? GetBuildingIdByCoverMetaID(string? groupId, string? coverID) =>
        BuildingStatisticsInfo.instance.GetBuildingsByGroupId(groupId, false).Find(land => land.initialCoverId == coverID);

    public static void SetBuildingEntityShowByCacheHide(MapLandVO? landVO, MapEntity? entity)
    {
        if (entity == null || string.IsNullOrEmpty(landVO?.groupId) || string.IsNullOrEmpty(landVO.initialCoverId)) return;
        // Also assigns true, so an entity without a stored hide becomes active even if it was
        // inactive before.
        entity.ForceActive = !(cacheHideEntity.TryGetValue(landVO.groupId, out var covers) && covers.ContainsKey(landVO.initialCoverId));
    }

    public static void AddCacheHideEntityData(string? GroupId, string? CoverId)
    {
        if (string.IsNullOrEmpty(GroupId) || string.IsNullOrEmpty(CoverId)) return;
        if (!cacheHideEntity.TryGetValue(GroupId, out var covers)) cacheHideEntity[GroupId] = covers = [];
        // The inner dictionary serves as a set, with the cover as both key and value, so storing a
        // hide twice has no effect.
        covers[CoverId] = CoverId;
    }

    public static void RemoveCacheHideEntityData(string? GroupId, string? CoverId)
    {
        if (GroupId == null || CoverId == null || !cacheHideEntity.TryGetValue(GroupId, out var covers)) return;
        covers.Remove(CoverId);
        // Drops the group with its last cover, so no empty groups remain.
        if (covers.Count == 0) cacheHideEntity.Remove(GroupId);
    }

    public static void ResetStatic() => cacheHideEntity.Clear();
}
