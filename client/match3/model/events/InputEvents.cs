using System;
using System.Collections.Generic;
using Cinderhold;

namespace GameEvents;

// Events about the player's input.

/// <summary>A gesture on a cell of the board. The direction is set only for a drag.</summary>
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

/// <summary>Sent for a gesture outside the board.</summary>
public sealed class InvalidAction : ZGameEventBase<InvalidAction>;

/// <summary>Restricts the player's input to certain gestures.</summary>
public sealed class EraseSetActionAllowed : ZGameEventBase<EraseSetActionAllowed>
{
    public uint mask;

    public static EraseSetActionAllowed Create(params ZEraseActionType[] actions)
    {
        // The class must be named, since Create alone would call this method again.
        var gameEvent = ZGameEventBase<EraseSetActionAllowed>.Create();
        gameEvent.mask = 0;
        foreach (var action in actions) gameEvent.mask |= (uint)action;
        return gameEvent;
    }
}

/// <summary>Asks the tutorial whether a drag across these cells is allowed.</summary>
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

/// <summary>Sent when a swap that the player did not make has ended.</summary>
public sealed class SwapNoActionFinish : ZGameEventBase<SwapNoActionFinish>;
