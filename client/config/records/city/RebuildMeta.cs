/*
 * Reads the ruins of the city and finds them by the area that unlocks them or by the building they
 * become. UpdatePropertyFrom fills the fields of one row and then enters its id in two static
 * maps, which the two lookup methods read. ResetStatic empties both maps and belongs before a new
 * parse, since the lists by area would otherwise gain duplicates.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A ruin in the city that can be rebuilt, with its costs, the time it takes, and the resulting building.</summary>
public class RebuildMeta : MetaBase<RebuildMeta>
{
    private static readonly ILDictionary<string, List<string>> _unlockRebuildMap = new();
    private static readonly ILDictionary<string, string> _buildingRebuildMap = new();

    public string? name;
    public string? des;
    public string? model;
    public string? oldModel;
    /// <summary>
    /// The raw condition, a kind and its argument. Only kind "1" enters the index by area.
    /// </summary>
    public string? unlock;

    /// <summary>The amount of each type of resource.</summary>
    public ILDictionary<int, int>? needResource;
    public int needTime;

    /// <summary>The resulting building.</summary>
    public string? rebuildGroup;
    public int newX = -1;
    public int newY = -1;
    public int index;

    /// <summary>
    /// Returns the list held by the index itself, so a caller that changes it changes later
    /// results.
    /// </summary>
    public static List<string>? GetRebuildMetaIdsByUnlockId(string unlockId) => _unlockRebuildMap[unlockId];

    /// <summary>
    /// Goes through the id, so the row comes from the table and not from the map.
    /// </summary>
    public static RebuildMeta? GetRebuildMetaByBuildingId(string buildingID) => _buildingRebuildMap[buildingID] is { } id ? Get(id) : null;

    public static void ResetStatic()
    {
        _unlockRebuildMap.Clear();
        _buildingRebuildMap.Clear();
    }

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        name = Language.GetContent(row.ReadString("name"));
        des = Language.GetContent(row.ReadString("des"));
        model = row.ReadString("model");
        unlock = row.ReadString("unlock");
        CommonUtil.ParseToILDictionary(row.ReadString("needResource")!, ',', '|', out needResource);
        needTime = row.ReadInt("needTime");
        rebuildGroup = row.ReadString("rebuildGroup");
        oldModel = row.ReadString("old_model");
        // Without a position, newX and newY stay -1 and index stays 0.
        if (CommonUtil.SplitStringToIntArray(row.ReadString("pos"), '|') is { } place)
        {
            (newX, newY) = (place[0], place[1]);
            index = CityUtils.CityGridPosToIndex(newX, newY);
        }

        // "1|27" means that area 27 unlocks it.
        if (CommonUtil.SplitString(unlock, '|') is ["1", ..] condition)
        {
            if (!_unlockRebuildMap.TryGetValue(condition[1], out var rebuilds)) _unlockRebuildMap.Add(condition[1], rebuilds = []);
            rebuilds.Add(id);
        }
        // Assignment replaces an earlier entry, so when two rows lead to the same building the
        // later one is found.
        _buildingRebuildMap[rebuildGroup!] = id;
    }
}
