using Cinderhold;

namespace GameEvents;

/// <summary>Sent when a special piece is triggered in the bonus and earns coins.</summary>
public sealed class BonusModeAddCoin : ZGameEventBase<BonusModeAddCoin>
{
    public ZEraseElement? element;
    public ZEraseFlow? zEraseFlow;

    public static BonusModeAddCoin Create(ZEraseElement element, ZEraseFlow zEraseFlow)
    {
        var gameEvent = Create();
        gameEvent.element = element;
        gameEvent.zEraseFlow = zEraseFlow;
        return gameEvent;
    }
}

/// <summary>Sent after <see cref="BonusModeAddCoin"/> for the same piece.</summary>
public sealed class EraseMagicExplore : ZGameEventBase<EraseMagicExplore>
{
    public ZEraseElement? element;

    public static EraseMagicExplore Create(ZEraseElement element)
    {
        var gameEvent = Create();
        gameEvent.element = element;
        return gameEvent;
    }
}
