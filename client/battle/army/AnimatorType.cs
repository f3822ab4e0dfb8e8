namespace Guide.Battle;

/// <summary>Which parts of a <see cref="BattleUnit3D"/> an animation is for.</summary>
public enum AnimatorType { Body = 0, Weapon = 1, Both = 2 }
