using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>How the one who watches a battle waits. The names are those of the clips.</summary>
public enum GirlIdleState
{
    Girl_Idle_1 = 0,
    Girl_Idle_2 = 1,
    Girl_Idle_3 = 2,
}

/// <summary>A way to wait, and how often it is chosen beside the others.</summary>
[Authored]
public class GirlAnim
{
    public GirlIdleState girlState;
    public float prob;
}
