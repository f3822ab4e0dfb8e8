namespace Cinderhold;

/// <summary>One goal of a page: how many of a thing are needed and how many are there.</summary>
public sealed class ZLevelTargetData
{
    public ZLvTarget target;
    public int need;
    public int current;

    /// <summary>Coins are never enough: a coin level ends with its moves or its time.</summary>
    public bool IsFinished() => target != ZLvTarget.COIN && current >= need;
}
