namespace Cinderhold;

/// <summary>The field names with which a plot reports its changes.</summary>
public static class MapLandVOField
{
    public const string WORK_STATE = "state";
    public const string WORK_QUQUE_UPDATE = "OnWorkQueueUpdate";
    public const string UPGRADE_FINISH = "buildingOrUpgradeFinish";
    public const string COLLECT_STATE = "CollectState";
    public const string HERO_DISPATCH_STATE = "HeroDispatchState";
    public const string RESOURCE_CHANGE = "ResourceChange";
    public const string TRANSPORT_START = "TRANSPORT_START";
    public const string TRANSPORT_END = "TRANSPORT_END";
    public const string UNLOCK_STATE_CHANE = "unlockStateChanged";
    public const string DISTANCE_FACTOR_CHANGE = "OnDistanceFactorChange";
    public const string BUILDING_CONNECTIVITY_CHANGE = "BuildingConnectivityChange";
    public const string BUILDING_REPAIR_STATUS_CHANGE = "OnBuildingRepairStatusChange";
    public const string ON_ROAD_STYLE_CHANGE = "OnRoadStyleChange";
    public const string ON_OUTLINE_STATE_CHANGE = "OnOutLineStateChange";
    public const string ON_CITY_LEVEL_UP = "OnCityLevelUp";
    public const string FAKE_REMOVE = "FakeRemoved";
    public const string ON_COORDINATION_CHANGE = "OnCoordinationChange";
    public const string ON_LAND_VISIBILITY_CHANGE = "OnLandVisibilityChange";
    public const string CITY_CONTRY_CHANGE = "OnCityCountryChanged";
    public const string UPDATE_LAND_ASSET = "OnLandAssetUpdate";
    public const string BUY_HERO_BUBBLE_STATE_UPDATE = "BuyHeroBubbleStateUpdate";
    public const string ON_AREA_POCESSED_BY_ZOMBIE = "LandAreaPocessedByZombie";
    public const string ON_AREA_STATE_CHANGED = "OnAreaStateChanged";
    public const string FILED_UPDATE_PRESERVE = "FiledUpdatePreserved";
    public const string FILED_UPDATE_PRESERVE1 = "FiledUpdatePreserved1";
    public const string FILED_UPDATE_PRESERVE2 = "FiledUpdatePreserved2";
    public const string FILED_UPDATE_PRESERVE3 = "FiledUpdatePreserved3";
    public const string FILED_UPDATE_PRESERVE4 = "FiledUpdatePreserved4";
    public const string FILED_UPDATE_PRESERVE5 = "FiledUpdatePreserved5";
    public const string FILED_UPDATE_PRESERVE6 = "FiledUpdatePreserved6";
    public const string FILED_UPDATE_PRESERVE7 = "FiledUpdatePreserved7";
    public const string FILED_UPDATE_PRESERVE8 = "FiledUpdatePreserved8";
    public const string FILED_UPDATE_PRESERVE9 = "FiledUpdatePreserved9";
    public const string DEFENSE_CENTER_FIRE_STATE = "DEFENSE_CENTER_FIRE_STATE";
}
