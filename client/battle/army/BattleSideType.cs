/*
 * Names a unit's side, which decides the colour of its marker.
 */
namespace Guide.Battle;

public enum BattleSideType { Self = 0, SelfSupport = 1, Enemy = 2, EnemySupport = 3 }
