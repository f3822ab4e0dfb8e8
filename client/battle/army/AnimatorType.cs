namespace Guide.Battle;

/// <summary>The parts of a <see cref="BattleUnit3D"/> that an animation applies to.</summary>
public enum AnimatorType { Body = 0, Weapon = 1, Both = 2 }
