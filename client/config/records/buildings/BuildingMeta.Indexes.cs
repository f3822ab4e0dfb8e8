/*
 * Builds static lookup tables from the building rows and answers queries from them. While a row is
 * parsed, UpdatePropertyFrom calls the private Add methods on the new record, and each enters that
 * record in one or more of the shared maps. The public methods then read those maps without
 * touching the rows again, so their answers are complete once the whole table has been parsed.
 * Several queries return the stored lists themselves, so a caller that changes one changes the
 * index. The maps are static and have no locks.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <content>Searches in the whole table: the levels of a group, the buildings that another unlocks, and how many may be built.</content>
public partial class BuildingMeta
{
    /// <summary>
    /// This list and the four after it are written in code rather than read from the table, and the
    /// resets leave them as they are.
    /// </summary>
    public static readonly List<string> carPorts = ["10081", "10082", "10083", "10084", "10085", "10086", "10087", "10088"];
    public static readonly List<string> foodStorehouses = ["10022", "10023", "10024"];
    public static readonly List<string> woodStorehouses = ["10034", "10035", "10036"];
    public static readonly List<string> camps = ["10006", "10007", "10008", "10018"];
    public static readonly List<string> exploreCamps =
        ["10043", "10093", "10094", "10095", "10096", "10097", "10098", "10099", "10100", "10101"];

    /// <summary>All records that unlock a building.</summary>
    public static readonly List<BuildingMeta> hasNewBuildingMetas = new(30);

    /// <summary>
    /// Group id, then level, to record. When two rows have the same group and level, the first one
    /// stays.
    /// </summary>
    private static readonly ILDictionary<string, Dictionary<int, BuildingMeta>> _metaSet = new();
    private static readonly Dictionary<string, (int Low, int High)> _groupIdLevelMap = [];
    private static readonly ILDictionary<string, UnlockCondition> _unlockBuildingSet = new();
    /// <summary>
    /// The lowest level at which any record unlocks the group, whatever the order of the rows.
    /// </summary>
    private static readonly Dictionary<string, int> _groupIdLevelUnlock = [];
    /// <summary>
    /// The level in the first row that unlocks the group, in parsing order. If a row of level 5
    /// comes before one of level 3, this map keeps 5 while _groupIdLevelUnlock ends with 3.
    /// </summary>
    private static readonly Dictionary<string, int> _exploreCampUnlockCityHallLevelMap = [];
    /// <summary>
    /// Turns buildingCondition around: from a required group and level to the groups that wait for
    /// it.
    /// </summary>
    private static readonly ILDictionary<string, ReversePrecondition> _reversePrecondMap = new();
    private static readonly ILDictionary<int, List<string>> _categoryMap = new();
    private static readonly Dictionary<int, List<string>> _currencyStoreHouseMap = [];
    /// <summary>
    /// Scratch set of GetHistoryUnlockBuildings, kept between calls to spare an allocation. Its
    /// content means nothing outside that method.
    /// </summary>
    private static readonly HashSet<string> _cacheSet = [];

    public static BuildingMeta? GetMeta(string? groupId, int level) =>
        !string.IsNullOrEmpty(groupId) && _metaSet.TryGetValue(groupId, out var levels) ? levels.GetValueOrDefault(level) : null;

    public static bool HasMeta(string? groupId, int level) => GetMeta(groupId, level) != null;

    public static void GetUnlockBuildings(string groupId, int level, out List<NewBuilding>? newBuildings) =>
        newBuildings = GetMeta(groupId, level)?.newBuilding;

    /// <summary>The groups unlocked by all levels up to this one. Each group is listed once, with its first unlocking.</summary>
    public static void GetHistoryUnlockBuildings(string groupId, int level, out List<NewBuilding> newBuildings)
    {
        // The set is shared, so what an earlier call left in it would hide groups from this
        // result.
        _cacheSet.Clear();
        newBuildings = [];
        // Levels without a record add nothing, and an unknown group starts at -1 and gives an
        // empty list. If level 1 unlocks A and level 2 unlocks A and B, the result is A with the
        // count of level 1, then B.
        for (int i = GetBuildingMinLevel(groupId); i <= level; i++)
            foreach (var unlocked in GetMeta(groupId, i)?.newBuilding ?? [])
                if (_cacheSet.Add(unlocked.newBuildingGroup)) newBuildings.Add(unlocked);
    }

    /// <summary>The lowest level of a group; -1 for an unknown group.</summary>
    public static int GetBuildingMinLevel(string groupId) => _groupIdLevelMap.GetValueOrDefault(groupId, (Low: -1, High: -1)).Low;

    public static int GetBuildingMaxLevel(string groupId) => _groupIdLevelMap.GetValueOrDefault(groupId, (Low: -1, High: -1)).High;

    /// <summary>
    /// Gives 0 for a group that no record unlocks, whereas GetUnlockCityHallLevel gives -1.
    /// </summary>
    public static int GetUnlockLevelByGroupId(string groupId) => _groupIdLevelUnlock.GetValueOrDefault(groupId);

    public static int GetUnlockCityHallLevel(string groupId) => _exploreCampUnlockCityHallLevelMap.GetValueOrDefault(groupId, -1);

    public static UnlockCondition? GetBuildLimitByGroupId(string groupId) => _unlockBuildingSet[groupId];

    /// <summary>The greatest number of buildings of a group that the table allows.</summary>
    public static int GetMaxBuildLimitFromMeta(string? groupId)
    {
        int limit = 0;
        // The counts are increments, so the limit is their sum: with 1 at level 1 and 2 at level 5
        // it is 3. A group that no record unlocks gives 0.
        if (!string.IsNullOrEmpty(groupId) && _unlockBuildingSet[groupId] is { } condition)
            foreach (int count in condition.levelCountMap.ToList()) limit += count;
        return limit;
    }

    /// <summary>The level of the required group that allows the first building of a group.</summary>
    public static int GetFirstTimeUnlockCondition(string groupId, out string? requiredGroupId)
    {
        // The city is answered before the lookup: it names itself as the required group, with
        // level 0, so it needs no unlocking row.
        if (groupId == GroupId.City)
        {
            requiredGroupId = GroupId.City;
            return 0;
        }
        var condition = _unlockBuildingSet[groupId];
        bool known = condition != null && condition.levelCountMap.Count > 0;
        requiredGroupId = known ? condition!.needBuildingGroup : null;
        // Takes the entry at position 0 without comparing levels, so the answer depends on the
        // order of the map's entries. The result is -1, with a null group, when there is no
        // condition.
        return known ? condition!.levelCountMap.Key(0) : -1;
    }

    /// <summary>The level of the required group that allows another building, depending on how many the player has.</summary>
    public static int GetBuildingUnlockConditionLevel(string? groupId, int ownedCount, out string? requiredGroupId)
    {
        requiredGroupId = null;
        if (groupId == null)
        {
            D.error("大哥！！获取建筑解锁等级！！   groupId为什么为null啊！！！ 赶快去查！！！");
            return -1;
        }
        if (_unlockBuildingSet[groupId] is not { } condition) return -1;
        // Each entry covers the owned counts from the sum before it up to, but not including, the
        // sum after it. With 1 at level 1 and 2 at level 5, owning 0 gives level 1, owning 1 or 2
        // gives level 5, and owning 3 gives -1 because nothing more is allowed. An entry with
        // count 0 covers no number and is passed over.
        for (int i = 0, allowed = 0; i < condition.levelCountMap.Count; i++)
        {
            int before = allowed;
            allowed += condition.levelCountMap.At(i);
            if (ownedCount < before || ownedCount >= allowed) continue;
            requiredGroupId = condition.needBuildingGroup;
            return condition.levelCountMap.Key(i);
        }
        return -1;
    }

    /// <summary>The groups that require this level of this group.</summary>
    public static List<string>? GetPrecondtionUnlockedBuildings(string? requiredGroupId, int requiredLevel) =>
        string.IsNullOrEmpty(requiredGroupId) ? null : _reversePrecondMap[requiredGroupId]?.preConditionUnlockBuildings[requiredLevel];

    public static List<string>? GetStoreHouseByCurrency(int currency) => _currencyStoreHouseMap.GetValueOrDefault(currency);

    public static List<string>? GetBuildingGroupsByCategory(int category) => _categoryMap[category];

    public static int GetBuildingCategory(string groupId)
    {
        // Scans the categories one by one, as there is no map from group to category. All levels
        // of a group share its GroupMeta, so the first match settles it.
        for (int i = 0; i < _categoryMap.Count; i++)
            if (_categoryMap.At(i).Contains(groupId)) return _categoryMap.Key(i);
        return -1;
    }

    /// <summary>All groups, in the order of the table. The list is not a copy and must not be changed.</summary>
    public static List<string> GetBuildingGroupIdEnumerator() => _metaSet.KeyList();

    public static void ResetStatic()
    {
        ClearIndexes();
        _reversePrecondMap.Clear();
        _cacheSet.Clear();
    }

    public override void Reset()
    {
        ClearIndexes();
        // GetOrAdd returns an existing object before it looks at a row, so the level and group
        // objects must go too, or the next parse would keep their old values.
        LevelMetaS.Clear();
        GroupMeta.Clear();
    }

    /// <summary>
    /// Clears the maps before another parse, which would otherwise merge new rows into old ones:
    /// ranges would only widen, and TryAdd would keep the earlier records.
    /// </summary>
    private static void ClearIndexes()
    {
        hasNewBuildingMetas.Clear();
        _metaSet.Clear();
        _unlockBuildingSet.Clear();
        _groupIdLevelMap.Clear();
        _groupIdLevelUnlock.Clear();
        _categoryMap.Clear();
        _currencyStoreHouseMap.Clear();
        _exploreCampUnlockCityHallLevelMap.Clear();
    }

    private void AddToLevelRange(int level)
    {
        // A low of -1 marks a group without a range yet. Levels 3, 1 and 2 in turn give (3, 3),
        // (1, 3) and (1, 3).
        var (low, high) = _groupIdLevelMap.GetValueOrDefault(_groupId, (-1, -1));
        _groupIdLevelMap[_groupId] = low < 0 ? (level, level) : (Math.Min(low, level), Math.Max(high, level));
    }

    private void AddToMetaSet(int level)
    {
        if (!_metaSet.TryGetValue(_groupId, out var levels)) _metaSet.Add(_groupId, levels = []);
        levels.TryAdd(level, this);
    }

    /// <summary>
    /// Reads entries of the form group:count, separated by '|'; the count is required. At level 3,
    /// "A:1|B:2" adds two NewBuilding entries to this record and enters level 3 with 1 for A and
    /// with 2 for B.
    /// </summary>
    private void AddUnlocks(string? text, int level)
    {
        if (string.IsNullOrEmpty(text)) return;
        // Added once per record, however many groups the cell names.
        hasNewBuildingMetas.Add(this);
        foreach (string entry in text.Split('|'))
        {
            string[] parts = entry.Split(':');
            string group = parts[0];
            int count = MetaNumber.ParseInt(parts[1]);

            if (!_groupIdLevelUnlock.TryGetValue(group, out int lowest) || level < lowest) _groupIdLevelUnlock[group] = level;
            _exploreCampUnlockCityHallLevelMap.TryAdd(group, level);
            newBuilding.Add(new NewBuilding { newBuildingGroup = group, newBuildingCount = count });
            // A group has one condition, which takes its needBuildingGroup from the first record
            // that unlocks it. Later records add their level and count to the same condition.
            if (!_unlockBuildingSet.TryGetValue(group, out var condition))
                _unlockBuildingSet.Add(group, condition = new UnlockCondition { needBuildingGroup = _groupId });
            condition.levelCountMap.Add(level, count);
        }
    }

    /// <summary>
    /// Needs _levelMeta, through buildingCondition. If group B requires level 5 of group A, B is
    /// listed under A and 5.
    /// </summary>
    private void AddReversePreconditions()
    {
        if (buildingCondition is not { } conditions) return;
        for (int i = 0; i < conditions.Count; i++)
        {
            string required = conditions.Key(i);
            if (!_reversePrecondMap.TryGetValue(required, out var reverse)) _reversePrecondMap.Add(required, reverse = new ReversePrecondition());
            var levels = reverse.preConditionUnlockBuildings;
            if (!levels.TryGetValue(conditions.At(i), out var groups)) levels.Add(conditions.At(i), groups = new List<string>(10));
            // Several levels of a group can have the same requirement, but the group is listed
            // once.
            if (!groups.Contains(_groupId)) groups.Add(_groupId);
        }
    }

    private void AddToStorehouses()
    {
        // Needs _groupMeta. A depotType of 0 or less means that the group stores no currency.
        if (_groupMeta.depotType <= 0) return;
        if (!_currencyStoreHouseMap.TryGetValue(_groupMeta.depotType, out var groups)) _currencyStoreHouseMap.Add(_groupMeta.depotType, groups = []);
        if (!groups.Contains(_groupId)) groups.Add(_groupId);
    }

    private void AddToCategory()
    {
        if (!_categoryMap.TryGetValue(category, out var groups)) _categoryMap.Add(category, groups = []);
        // Each level of the group comes through here, so the check keeps the group from being
        // listed once per level.
        if (!groups.Contains(_groupId)) groups.Add(_groupId);
    }
}
