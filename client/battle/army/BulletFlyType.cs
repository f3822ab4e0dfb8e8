/*
 * Gives four kinds of projectile flight the fixed numbers 0 to 3.
 */
namespace Guide.Battle;

public enum BulletFlyType { Linear = 0, Parabola = 1, HighParabola = 2, Aircraft = 3 }
