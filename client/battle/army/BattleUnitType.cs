namespace Guide.Battle;

/// <summary>The types of units. The last three are displayed as ballista, catapult and fire kite.</summary>
public enum BattleUnitType { Soldier = 1, Tank = 2, Missile = 3, Helicopter = 4 }
