using Cinderhold;

/// <summary>Follows a battle and buys boosters in it.</summary>
public static class BattleWatcher
{
    private static int _changes;

    public static void Watch(ZEraseRuntimeData battle) => battle.MoveChangeEvent += () => _changes++;

    public static string Buy(ZEraseRuntimeData battle, string booster, int count, int cost)
    {
        battle.OnBuyBooster(booster, count, cost);
        int left = battle.BuyBoosterDict[booster] - battle.UsedBoosterDict[booster];
        return $"{_changes} changes, {left} left, paid {battle.CostBooster}, level type {battle.mapData.levelProperty.levelType}";
    }
}
