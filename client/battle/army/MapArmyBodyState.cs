namespace Cinderhold;

/// <summary>
/// The action of a figure in an army. The numbers are the row indices of <see cref="AnimationConfig.ANIMATION_2D_STATE_MAP"/>.
/// </summary>
public enum MapArmyBodyState { Invalid = -1, Walk = 0, Attack = 1, Die = 2, Idle = 3 }
