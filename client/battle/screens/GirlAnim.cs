using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The idle animations of the spectator. The names of the members are the names of the clips.</summary>
public enum GirlIdleState
{
    Girl_Idle_1 = 0,
    Girl_Idle_2 = 1,
    Girl_Idle_3 = 2,
}

/// <summary>An idle animation and its weight in the random selection.</summary>
[Authored]
public class GirlAnim
{
    public GirlIdleState girlState;
    public float prob;
}
