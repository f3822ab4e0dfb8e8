namespace Cinderhold;

/// <summary>What a figure of an army is doing. The numbers are the rows of <see cref="AnimationConfig.ANIMATION_2D_STATE_MAP"/>.</summary>
public enum MapArmyBodyState { Invalid = -1, Walk = 0, Attack = 1, Die = 2, Idle = 3 }
