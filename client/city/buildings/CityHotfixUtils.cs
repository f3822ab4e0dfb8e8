using System.Collections.Generic;
using ZAD.Game.Map.City;

namespace Cinderhold;

/// <summary>Lists and orders of the city that scripts use.</summary>
public static class CityHotfixUtils
{
    /// <summary>The halls that are on the map. Scripts tell each of them when the camera's scale changes.</summary>
    public static List<CityHallEntity> scalingCities { get; set; } = new(20);

    /// <summary>Won land first, then by group, then by level. It is no consistent order, so the class library's sort may throw.</summary>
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
