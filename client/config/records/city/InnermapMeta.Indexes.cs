/*
 * Lets callers find areas by position, required building, chapter or earlier area without scanning
 * the table. The parser calls AddToIndexes at the end of a row, which files the area's id under
 * its conditions, and the static Get methods read those maps. They therefore know only the areas
 * parsed so far. ResetStatic has to run before the table is parsed again, or the lists would hold
 * the same ids twice.
 */
using System.Collections.Generic;

namespace Cinderhold;

/// <content>Indexes of the areas by their conditions. They grow with every parse, and only a soft restart clears them.</content>
public partial class InnermapMeta
{
    public static readonly ILDictionary<int, string> orderMap = new();
    public static InnermapMeta? firstArea;
    public static readonly List<InnermapMeta> outLineOrders = [];
    public static readonly ILDictionary<string, List<string>> chapterMissionMap = new();
    public static readonly ILDictionary<string, List<string>> exploreMissionMap = new();
    public static readonly List<string> cityHallRebuiltRefreshAreas = [];

    /// <summary>
    /// Copied from outLineOrders on the first request. A drained queue is not refilled, because
    /// only null leads to a new copy.
    /// </summary>
    private static Queue<InnermapMeta>? _orderQueue;
    private static readonly ILDictionary<string, List<string>> _unlockPreConditions = new();
    private static readonly ILDictionary<string, List<string>> _needBuildingMap = new();

    public static string? GetInnermapIdByOrder(int order) => orderMap[order];

    public static int GetInnermapIdIntByOrder(int order) => orderMap[order] is { } id ? MetaNumber.ParseInt(id) : -1;

    /// <summary>
    /// Gaps in the order are skipped: from order 5, with no area at 6, the second pass finds the
    /// area at 7. The number of areas bounds the search, and null means that no later one was
    /// found.
    /// </summary>
    public static string? GetNextUnlockID(string curUnlockId)
    {
        if (Get(curUnlockId) is not { } current) return null;
        for (int i = 1; i <= GetMetaTotalCount(); i++)
            if (orderMap[current.order + i] is { } next) return next;
        return null;
    }

    public static InnermapMeta? GetNextUnlock(string curUnlockId) => GetNextUnlockID(curUnlockId) is { } next ? Get(next) : null;

    /// <summary>The areas in outline order. All callers share the queue, and taking an item removes it for all.</summary>
    public static Queue<InnermapMeta> GetOutlineOrderQueue() => _orderQueue ??= new Queue<InnermapMeta>(outLineOrders);

    public static List<string>? GetCanExploreAreaAfterUnlock(string unlockedId) => _unlockPreConditions[unlockedId];

    public static List<string>? GetBuildingLevelEffectedAreas(string buildingGroupId) => _needBuildingMap[buildingGroupId];

    public static List<string>? GetChapterMissionEffectedAreas(string chapterId) => chapterMissionMap[chapterId];

    public static void ResetStatic()
    {
        outLineOrders.Clear();
        orderMap.Clear();
        _unlockPreConditions.Clear();
        _needBuildingMap.Clear();
        chapterMissionMap.Clear();
        exploreMissionMap.Clear();
        cityHallRebuiltRefreshAreas.Clear();
        _orderQueue = null;
        firstArea = null;
    }

    private void AddToIndexes()
    {
        AddTo(_unlockPreConditions, preNeedUnlockId);
        AddTo(_needBuildingMap, exploreNeedBuilding);
        AddTo(chapterMissionMap, needChapter);
        AddTo(exploreMissionMap, exploreMission);
        if (!string.IsNullOrEmpty(coverId)) cityHallRebuiltRefreshAreas.Add(id);
        if (order != -1) orderMap.Add(order, id);
        if (order == 1) firstArea = this;
        if (outlineOrder <= 0) return;
        // Keeps the list sorted without a later sort. Into 2, 5, 7 another 5 goes before the 7, so
        // equal values stay in parse order; -1 means no larger value, so the area goes last.
        int place = outLineOrders.FindIndex(area => area.outlineOrder > outlineOrder);
        outLineOrders.Insert(place < 0 ? outLineOrders.Count : place, this);
    }

    private void AddTo(ILDictionary<string, List<string>> index, string? key)
    {
        if (string.IsNullOrEmpty(key)) return;
        if (!index.TryGetValue(key, out var areas)) index.Add(key, areas = new List<string>(5));
        areas.Add(id);
    }
}
