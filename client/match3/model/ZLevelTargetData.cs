namespace Cinderhold;

/// <summary>A goal of a page: the needed and the collected number.</summary>
public sealed class ZLevelTargetData
{
    public ZLvTarget target;
    public int need;
    public int current;

    /// <summary>
    /// Whether the goal is reached. A coin goal never is, since a coin level ends when its moves or its time are used up.
    /// </summary>
    public bool IsFinished() => target != ZLvTarget.COIN && current >= need;
}
