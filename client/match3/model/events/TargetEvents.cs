using Cinderhold;

namespace GameEvents;

// Events about goals and moves.

/// <summary>Increases a goal's displayed count by one.</summary>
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

/// <summary>Updates the displayed number that a goal needs.</summary>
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

/// <summary>Continues a lost battle with additional moves or seconds, and with boosters on the board.</summary>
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

/// <summary>Sent when moves or time were added. The display counts up to the new number.</summary>
public sealed class AddMoveOrTime : ZGameEventBase<AddMoveOrTime>;
