using System;
using Cinderhold;
using Cinderhold.Engine;

namespace GameEvents;

// Events about boosters, coins and festival currency.

/// <summary>Sent when the number of a booster that the player owns has changed.</summary>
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

/// <summary>Sent when a booster was used.</summary>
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

/// <summary>Asks to buy a booster. The callback gets the number that was bought and the price.</summary>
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

/// <summary>Sent when the player got boosters during the battle.</summary>
public sealed class EraseGiftUpdateBoosterInfo : ZGameEventBase<EraseGiftUpdateBoosterInfo>;

/// <summary>Sent when the player has chosen the coin multiplier.</summary>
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

/// <summary>Sent when a coin was cleared.</summary>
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

/// <summary>Sent when an energy item of the battle is triggered.</summary>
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

/// <summary>Asks for the object that displays the challenge ticket. A listener fills it in.</summary>
public sealed class GetChallengeRecomendUI : ZGameEventBase<GetChallengeRecomendUI>
{
    public Transform? component;
}

/// <summary>Sent when festival currency was cleared.</summary>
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

/// <summary>Synchronizes the amount of festival currency.</summary>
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

/// <summary>Sent when festival currency was added.</summary>
public sealed class EraseAddFestivalCurrency : ZGameEventBase<EraseAddFestivalCurrency>;

/// <summary>Hides the festival currency.</summary>
public sealed class EraseHideFestivalCurrency : ZGameEventBase<EraseHideFestivalCurrency>;
