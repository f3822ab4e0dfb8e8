namespace Cinderhold;

/// <summary>What one of the dead at the wall is doing.</summary>
public enum WallZombieState { Invalid, Wander, Idle, Attack }
