namespace Cinderhold;

public enum AIMoveType
{
    Swap = 0,
    Tap = 1,
}

/// <summary>A move the bot makes: a swap, or a tap on CoFrom.</summary>
public sealed class AIMove
{
    public AIMoveType MoveType;
    public int Weight;
    public ZCoordinate CoFrom;
    public ZCoordinate CoTo;
}

/// <summary>Plays a battle by itself: always the best move that a hint would show.</summary>
public sealed class ZBotAI(ZEraseFlow flow)
{
    private const int TapBonus = 45;

    /// <summary>The flow it plays.</summary>
    public ZEraseFlow Flow { get; } = flow;

    /// <summary>The move to make, or null when there is none.</summary>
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
