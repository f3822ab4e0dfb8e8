using Cinderhold;

namespace GameEvents;

// Goals and moves.

/// <summary>A goal's counter goes on by one.</summary>
public sealed class EraseIncreaseTargetDisplay : ZGameEventBase<EraseIncreaseTargetDisplay>
{
    public ZLvTarget target;

    public static EraseIncreaseTargetDisplay Create(ZLvTarget target)
    {
        var gameEvent = Create();
        gameEvent.target = target;
        return gameEvent;
    }
}

/// <summary>A goal needs another number than before.</summary>
public sealed class EraseSyncTargetNeedDisplay : ZGameEventBase<EraseSyncTargetNeedDisplay>
{
    public ZLvTarget target;

    public static EraseSyncTargetNeedDisplay Create(ZLvTarget target)
    {
        var gameEvent = Create();
        gameEvent.target = target;
        return gameEvent;
    }
}

/// <summary>A lost battle goes on: with more moves, or seconds, and boosters on the board.</summary>
public sealed class EraseIncreaseMove : ZGameEventBase<EraseIncreaseMove>
{
    public int move;
    public string[]? booster;
    public bool boosterBeside;

    public static EraseIncreaseMove Create(int move, string[]? booster, bool boosterBeside)
    {
        var gameEvent = Create();
        gameEvent.move = move;
        gameEvent.booster = booster;
        gameEvent.boosterBeside = boosterBeside;
        return gameEvent;
    }
}

/// <summary>Moves or time were added and are counted up.</summary>
public sealed class AddMoveOrTime : ZGameEventBase<AddMoveOrTime>;
