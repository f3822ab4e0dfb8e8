using System;
using Cinderhold;
using Cinderhold.Engine;

namespace GameEvents;

// Boosters, coins and festival currency.

/// <summary>The player has another number of a booster.</summary>
public sealed class BoosterChange : ZGameEventBase<BoosterChange>
{
    public string boosterId = "";
    public int changeCount;

    public static BoosterChange Create(string boosterId, int changeCount)
    {
        var gameEvent = Create();
        gameEvent.boosterId = boosterId;
        gameEvent.changeCount = changeCount;
        return gameEvent;
    }
}

/// <summary>A booster was used.</summary>
public sealed class UseBoosterItemDone : ZGameEventBase<UseBoosterItemDone>
{
    public bool success;
    public string boosterId = "";

    public static UseBoosterItemDone Create(bool success, string boosterId)
    {
        var gameEvent = Create();
        gameEvent.success = success;
        gameEvent.boosterId = boosterId;
        return gameEvent;
    }
}

/// <summary>The player wants to buy a booster; the answer is the number bought and what it cost.</summary>
public sealed class EraseBuyBooster : ZGameEventBase<EraseBuyBooster>
{
    public ZEraseRuntimeData? runtime;
    public string BoosterId = "";
    public Action<int, int>? BuyCallback;

    public static EraseBuyBooster Create(ZEraseRuntimeData? runtime, string boosterId, Action<int, int>? buyCallback)
    {
        var gameEvent = Create();
        gameEvent.runtime = runtime;
        gameEvent.BoosterId = boosterId;
        gameEvent.BuyCallback = buyCallback;
        return gameEvent;
    }
}

/// <summary>Boosters were given during the battle.</summary>
public sealed class EraseGiftUpdateBoosterInfo : ZGameEventBase<EraseGiftUpdateBoosterInfo>;

/// <summary>The player has chosen how often coins count.</summary>
public sealed class GoldMultiply : ZGameEventBase<GoldMultiply>
{
    public int multiply;

    public static GoldMultiply Create(int multiply)
    {
        var gameEvent = Create();
        gameEvent.multiply = multiply;
        return gameEvent;
    }
}

/// <summary>A coin was cleared.</summary>
public sealed class EraseCoinExplore : ZGameEventBase<EraseCoinExplore>
{
    public ZEraseElement? element;

    public static EraseCoinExplore Create(ZEraseElement? element)
    {
        var gameEvent = Create();
        gameEvent.element = element;
        return gameEvent;
    }
}

/// <summary>The energy of a battle goes off.</summary>
public sealed class EnergyItemExplore : ZGameEventBase<EnergyItemExplore>
{
    public bool isBonusMode;
    public ZCoordinate coordinate;

    public static EnergyItemExplore Create(bool isBonusMode, ZCoordinate coordinate)
    {
        var gameEvent = Create();
        gameEvent.isBonusMode = isBonusMode;
        gameEvent.coordinate = coordinate;
        return gameEvent;
    }
}

/// <summary>Asks where the challenge ticket is shown; who knows fills it in.</summary>
public sealed class GetChallengeRecomendUI : ZGameEventBase<GetChallengeRecomendUI>
{
    public Transform? component;
}

/// <summary>Festival currency was cleared.</summary>
public sealed class EraseFestivalCurrency : ZGameEventBase<EraseFestivalCurrency>
{
    public ZEraseElement? element;

    public static EraseFestivalCurrency Create(ZEraseElement? element)
    {
        var gameEvent = Create();
        gameEvent.element = element;
        return gameEvent;
    }
}

/// <summary>Festival currency is counted anew.</summary>
public sealed class EraseSyncFestivalCurrency : ZGameEventBase<EraseSyncFestivalCurrency>
{
    public ZEraseElement? element;

    public static EraseSyncFestivalCurrency Create(ZEraseElement? element)
    {
        var gameEvent = Create();
        gameEvent.element = element;
        return gameEvent;
    }
}

/// <summary>Festival currency was added.</summary>
public sealed class EraseAddFestivalCurrency : ZGameEventBase<EraseAddFestivalCurrency>;

/// <summary>Festival currency is not shown any more.</summary>
public sealed class EraseHideFestivalCurrency : ZGameEventBase<EraseHideFestivalCurrency>;
