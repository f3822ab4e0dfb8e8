namespace Cinderhold;

public enum AIMoveType
{
    Swap = 0,
    Tap = 1,
}

/// <summary>A move of the bot: a swap, or a tap on <see cref="CoFrom"/>.</summary>
public sealed class AIMove
{
    public AIMoveType MoveType;
    public int Weight;
    public ZCoordinate CoFrom;
    public ZCoordinate CoTo;
}

/// <summary>Plays a battle automatically. It always makes the first move of the hint list.</summary>
public sealed class ZBotAI(ZEraseFlow flow)
{
    private const int TapBonus = 45;

    /// <summary>The turn flow that the bot plays.</summary>
    public ZEraseFlow Flow { get; } = flow;

    /// <summary>Returns the next move, or null if there is none.</summary>
    public AIMove? GetMove()
    {
        if (Flow.eraseMap.GetHintMove() is not [var best, ..]) return null;
        bool isTap = best.IsTrigger();
        return new AIMove
        {
            MoveType = isTap ? AIMoveType.Tap : AIMoveType.Swap,
            Weight = best.GetWeight() + (isTap ? TapBonus : 0),
            CoFrom = best.From,
            CoTo = best.To,
        };
    }
}
