using System;
using System.Collections.Generic;
using Cinderhold;

namespace GameEvents;

// What the player does.

/// <summary>A gesture on a cell of the board. Only a drag has a direction.</summary>
public sealed class EraseAction : ZGameEventBase<EraseAction>
{
    public ZEraseActionType eventType;
    public ZCoordinate coordinate;
    public ZDirection direction;

    public static EraseAction Create(ZEraseActionType eventType, ZCoordinate coordinate, ZDirection direction)
    {
        var gameEvent = Create();
        gameEvent.eventType = eventType;
        gameEvent.coordinate = coordinate;
        gameEvent.direction = direction;
        return gameEvent;
    }
}

/// <summary>A gesture beside the board.</summary>
public sealed class InvalidAction : ZGameEventBase<InvalidAction>;

/// <summary>From now on only these gestures count.</summary>
public sealed class EraseSetActionAllowed : ZGameEventBase<EraseSetActionAllowed>
{
    public uint mask;

    public static EraseSetActionAllowed Create(params ZEraseActionType[] actions)
    {
        // Without its class named this would be the method itself.
        var gameEvent = ZGameEventBase<EraseSetActionAllowed>.Create();
        gameEvent.mask = 0;
        foreach (var action in actions) gameEvent.mask |= (uint)action;
        return gameEvent;
    }
}

/// <summary>Asks the tutorial whether a drag over these cells is allowed.</summary>
public sealed class IsCoordsValidInFTE : ZGameEventBase<IsCoordsValidInFTE>
{
    public List<ZCoordinate> coords = [];
    public Action<bool>? validCallback;

    public static IsCoordsValidInFTE Create(List<ZCoordinate> coords, Action<bool>? validCallback)
    {
        var gameEvent = Create();
        gameEvent.coords = coords;
        gameEvent.validCallback = validCallback;
        return gameEvent;
    }
}

/// <summary>A swap that nobody's hand made has ended.</summary>
public sealed class SwapNoActionFinish : ZGameEventBase<SwapNoActionFinish>;
