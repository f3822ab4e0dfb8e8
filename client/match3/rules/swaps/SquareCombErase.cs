namespace Cinderhold;

/// <summary>What planes carry to their targets.</summary>
public readonly struct SquareCombErase(int flyCount, string msg)
{
    public readonly int flyCount = flyCount;

    /// <summary>The key of the message that arrives with each plane.</summary>
    public readonly string msg = msg;
}
