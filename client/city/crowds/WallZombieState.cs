namespace Cinderhold;

/// <summary>The states of a zombie at the wall.</summary>
public enum WallZombieState { Invalid, Wander, Idle, Attack }
