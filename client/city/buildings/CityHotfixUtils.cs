using System.Collections.Generic;
using ZAD.Game.Map.City;

namespace Cinderhold;

/// <summary>Lists and comparisons for the scripts.</summary>
public static class CityHotfixUtils
{
    /// <summary>The visible city halls. The scripts notify them when the scale of the camera changes.</summary>
    public static List<CityHallEntity> scalingCities { get; set; } = new(20);

    /// <summary>
    /// Compares plots: first those in unlocked areas, then by group, then by level. The order is not consistent, so the sorting
    /// methods of .NET may throw an exception.
    /// </summary>
    public static int LandComparison(MapLandVO left, MapLandVO right)
    {
        if (left.unlocked && !right.unlocked) return -1;
        bool haveGroups = !string.IsNullOrEmpty(left.groupId) && !string.IsNullOrEmpty(right.groupId);
        return haveGroups && Number(left.groupId) < Number(right.groupId) ? -1 : left.level - right.level;
    }

    public static int WorkQueueGuideBuildingCom(MapLandVO landA, MapLandVO landB) =>
        landA.level != landB.level ? landA.level - landB.level : Number(landA.metaId) - Number(landB.metaId);

    public static void ResetStatic() => scalingCities.Clear();

    private static int Number(string? id) => id == null ? 0 : int.Parse(id);
}
