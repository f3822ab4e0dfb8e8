using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// Stores which alliance owns each grid, and which grids have become invalid for an alliance. A territory is the square within a
/// radius of a global grid. If territories overlap, a grid belongs to the one that was added first.
/// </summary>
public static class MapAllianceAreaUtils
{
    private static readonly Dictionary<int, long> _allinceAreaMap = [], _allinceInvalidAreaMap = [];

    public static void Initilize()
    {
        _allinceAreaMap.Clear();
        _allinceInvalidAreaMap.Clear();
    }

    public static void ResetStatic() => Initilize();

    public static void AddAllianceArea(int x, int y, int territory, long allianceId) => Add(_allinceAreaMap, x, y, territory, allianceId);

    /// <summary>Removes the owner of all grids in a square, whichever alliance it is.</summary>
    public static void RemoveAllianceArea(int x, int y, int territory) => Remove(_allinceAreaMap, x, y, territory);

    public static void AddAllianceInvalidArea(int x, int y, int territory, long allianceId) =>
        Add(_allinceInvalidAreaMap, x, y, territory, allianceId);

    public static void RemoveAllianceInvalidArea(int x, int y, int territory) => Remove(_allinceInvalidAreaMap, x, y, territory);
    public static bool IsInAllianceArea(int gx, int gy) => _allinceAreaMap.ContainsKey(MapUtils.GlobalGridPosToGlobalIndex(gx, gy));
    public static bool InAllianceInvalidArea(int gx, int gy) =>
        _allinceInvalidAreaMap.ContainsKey(MapUtils.GlobalGridPosToGlobalIndex(gx, gy));

    /// <summary>Returns the alliance that owns a grid, or 0.</summary>
    public static long GetAllianceId(int gx, int gy) => _allinceAreaMap.GetValueOrDefault(MapUtils.GlobalGridPosToGlobalIndex(gx, gy));

    public static bool isSelfAllianceArea(int gx, int gy, string? allianceId) =>
        IsInAllianceArea(gx, gy) && allianceId == GetAllianceId(gx, gy).ToString(CultureInfo.InvariantCulture);

    public static bool IsInOtherAlliaceArea(long currentAllianceId, int x, int y, int territory) =>
        HasOther(_allinceAreaMap, currentAllianceId, x, y, territory);

    public static bool IsInOtherAlliaceInvalidArea(long currentAllianceId, int x, int y, int territory) =>
        HasOther(_allinceInvalidAreaMap, currentAllianceId, x, y, territory);

    /// <param name="myallianceId">The ID as a decimal number; empty for a player without an alliance.</param>
    public static bool IsOnOtherAllianceTerritory(string? myallianceId, int gx, int gy) => string.IsNullOrEmpty(myallianceId)
        ? IsInAllianceArea(gx, gy)
        : IsInOtherAlliaceArea(long.Parse(myallianceId, CultureInfo.InvariantCulture), gx, gy, 0);

    private static void Add(Dictionary<int, long> owners, int x, int y, int radius, long allianceId)
    {
        foreach (int index in Square(x, y, radius)) owners.TryAdd(index, allianceId);
    }

    private static void Remove(Dictionary<int, long> owners, int x, int y, int radius)
    {
        foreach (int index in Square(x, y, radius)) owners.Remove(index);
    }

    private static bool HasOther(Dictionary<int, long> owners, long allianceId, int x, int y, int radius) =>
        Square(x, y, radius).Any(index => owners.TryGetValue(index, out long owner) && owner != allianceId);

    /// <summary>Returns the global indices of the grids in a square that are on the map.</summary>
    private static IEnumerable<int> Square(int x, int y, int radius)
    {
        for (int gy = Math.Max(y - radius, 0); gy <= Math.Min(y + radius, MapPlaceConfig.mapGlobalGridHeight - 1); gy++)
            for (int gx = Math.Max(x - radius, 0); gx <= Math.Min(x + radius, MapPlaceConfig.mapGlobalGridWidth - 1); gx++)
                yield return MapUtils.GlobalGridPosToGlobalIndex2(gx, gy);
    }
}
