/*
 * Maps each building group, whose id is the row's id, to a type, and keeps a static list of groups
 * per type that grows as rows are parsed.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>Assigns a building group to construction, economy or army.</summary>
public class BuildingTypeMeta : MetaBase<BuildingTypeMeta>
{
    private static readonly ILDictionary<byte, List<string>> typeGroupMap = new(3);

    /// <summary>One of <see cref="BuildingTypeConst"/>.</summary>
    public byte type;
    public int priority;
    public int gradeBoardDisplay;

    /// <summary>
    /// An empty or unknown group gives 0, which equals BuildingTypeConst.INVALID.
    /// </summary>
    public static byte GetBuildingTypeByGroupId(string? groupId) => string.IsNullOrEmpty(groupId) ? (byte)0 : Get(groupId)?.type ?? 0;

    public static List<string>? GetGroupsByType(byte type) => typeGroupMap[type];

    public static void ResetStatic() => typeGroupMap.Clear();

    /// <summary>
    /// Parsing appends without checking for duplicates, so the map must be emptied before the table
    /// is read again.
    /// </summary>
    public override void Reset() => typeGroupMap.Clear();

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        type = (byte)row.ReadInt("type");
        priority = row.ReadInt("priority");
        gradeBoardDisplay = row.ReadInt("gradeBoardDisplay");
        if (!typeGroupMap.TryGetValue(type, out var groups)) typeGroupMap.Add(type, groups = new List<string>(30));
        groups.Add(id);
    }
}
