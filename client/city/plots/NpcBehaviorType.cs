namespace Cinderhold;

/// <summary>The behaviors of the figures in the city.</summary>
public enum NpcBehaviorType
{
    None, Wood, Water, Food, Oil, Iron, Gold, Electricity, Trade, Builiding, Explore, Waiting,
    Infantry = 30, Rider, Archer,
    Enemy = 66, BBQProvider, StayPosition, BuildingBoringStay, OilElectricProvider, StayInBuilding, GoToTile, LimitedAreaRandomWalk,
    FakeBuildingWorker,
    Default = 99,
}
