namespace Cinderhold;

/// <summary>The number of planes that start, and the message that they carry.</summary>
public readonly struct SquareCombErase(int flyCount, string msg)
{
    public readonly int flyCount = flyCount;

    /// <summary>The message key that is sent to the target of each plane.</summary>
    public readonly string msg = msg;
}
