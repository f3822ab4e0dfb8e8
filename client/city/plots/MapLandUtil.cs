namespace Cinderhold;

/// <summary>Stores on this device which building groups contain something new for a player.</summary>
public static class MapLandUtil
{
    public static bool GetBuildingNewFeature(string? playerId, string? groupId) => CityUtils.GetCityPrefs(playerId, groupId, false);

    public static void SetBuildingNewFeature(string? playerId, string? groupId, int value) =>
        CityUtils.SetCityPrefs(playerId, groupId, value);
}
