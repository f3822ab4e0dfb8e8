namespace Cinderhold;

/// <summary>The types of work in the city.</summary>
public enum CityWorkType
{
    None, Build1, Build2, Build3, Build4, Build5, Build6, Build7, Build8,
    Tech = 11, Cure, Train_Infantry, Train_Archer, Train_Cavalry, Upgrade_Soldier, Train_vehicle,
    TradingCenter = 20, FoodWorker, WaterWorker, OilWorker, ElectricityWorker, WoodWorker, IronWorker, GoldWorker,
    Explore1 = 31, Explore2, Explore3, Explore4, Explore5, Explore6, Explore7, Explore8, Explore9, Explore10, AllianceCure,
    Truck1 = 50, Truck2, Truck3, Truck4, Truck5,
}
