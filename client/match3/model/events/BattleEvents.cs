using System;
using Cinderhold;

namespace GameEvents;

// Events about the course of a battle.

/// <summary>Sent when the level editor returns from playing to editing.</summary>
public sealed class EraseEndGame : ZGameEventBase<EraseEndGame>;

/// <summary>Sent when a battle has a result.</summary>
public sealed class EraseGameFinish : ZGameEventBase<EraseGameFinish>
{
    public ZEraseRuntimeData? runtime;
    public bool success;
    public bool Settlement;
    public bool ExecuteFailAction;
    public bool ExecuteVictoryAction;
    public bool AbnormalEnd;

    public static EraseGameFinish Create(ZEraseRuntimeData? runtime, bool success, bool settlement,
        bool executeFailAction, bool executeVictoryAction, bool abnormalEnd)
    {
        var gameEvent = Create();
        gameEvent.runtime = runtime;
        gameEvent.success = success;
        gameEvent.Settlement = settlement;
        gameEvent.ExecuteFailAction = executeFailAction;
        gameEvent.ExecuteVictoryAction = executeVictoryAction;
        gameEvent.AbnormalEnd = abnormalEnd;
        return gameEvent;
    }
}

/// <summary>Ends the running battle as a defeat.</summary>
public sealed class EraseGameFailed : ZGameEventBase<EraseGameFailed>
{
    public int levelId;
    public bool exitManually;

    public static EraseGameFailed Create(int levelId, bool exitManually)
    {
        var gameEvent = Create();
        gameEvent.levelId = levelId;
        gameEvent.exitManually = exitManually;
        return gameEvent;
    }
}

/// <summary>Asks whether the battle may continue after its end. The callback gets true if it continues.</summary>
public sealed class EraseTryEndGame : ZGameEventBase<EraseTryEndGame>
{
    public ZEraseRuntimeData? runtime;
    public Action<bool>? callback;

    public static EraseTryEndGame Create(ZEraseRuntimeData? runtime, Action<bool>? callback)
    {
        var gameEvent = Create();
        gameEvent.runtime = runtime;
        gameEvent.callback = callback;
        return gameEvent;
    }
}

/// <summary>Sent when the player leaves a challenge map.</summary>
public sealed class EraseChallengeFinish : ZGameEventBase<EraseChallengeFinish>
{
    public ZEraseRuntimeData? runtime;
    public bool success;

    public static EraseChallengeFinish Create(ZEraseRuntimeData? runtime, bool success)
    {
        var gameEvent = Create();
        gameEvent.runtime = runtime;
        gameEvent.success = success;
        return gameEvent;
    }
}

/// <summary>Sent when a level was won.</summary>
public sealed class FinishM3Level : ZGameEventBase<FinishM3Level>
{
    public int level;

    public static FinishM3Level Create(int level)
    {
        var gameEvent = Create();
        gameEvent.level = level;
        return gameEvent;
    }
}

/// <summary>Sent when a level was won and the success is displayed.</summary>
public sealed class GameSuccessAction : ZGameEventBase<GameSuccessAction>;

/// <summary>Sent together with <see cref="GameSuccessAction"/> so that the character above the board cheers.</summary>
public sealed class EraseGirlAction : ZGameEventBase<EraseGirlAction>;

/// <summary>Sent when the next page of the level is displayed.</summary>
public sealed class EraseGamePageChanged : ZGameEventBase<EraseGamePageChanged>
{
    public ZEraseRuntimeData? runtime;

    public static EraseGamePageChanged Create(ZEraseRuntimeData? runtime)
    {
        var gameEvent = Create();
        gameEvent.runtime = runtime;
        return gameEvent;
    }
}

/// <summary>Sent when the player can start on a page. Contains the level id and the page number, joined by "_".</summary>
public sealed class GameLevelPageStarted : ZGameEventBase<GameLevelPageStarted>
{
    public string levelPageId = "";

    public static GameLevelPageStarted Create(string levelPageId)
    {
        var gameEvent = Create();
        gameEvent.levelPageId = levelPageId;
        return gameEvent;
    }
}

/// <summary>Sent when the player has made a move or a tap on the board.</summary>
public sealed class EraseLevelOperated : ZGameEventBase<EraseLevelOperated>;

/// <summary>Sent when the board is waiting for the player.</summary>
public sealed class EraseWaitForInput : ZGameEventBase<EraseWaitForInput>;

/// <summary>Asks whether a battle is running.</summary>
public sealed class IsInGame : ZGameEventBase<IsInGame>
{
    public Action<bool>? callback;

    public static IsInGame Create(Action<bool>? callback)
    {
        var gameEvent = Create();
        gameEvent.callback = callback;
        return gameEvent;
    }
}

/// <summary>Asks whether playing is free of energy costs.</summary>
public sealed class EraseGameEnergyStatus : ZGameEventBase<EraseGameEnergyStatus>
{
    public bool isUnlimited;

    public static EraseGameEnergyStatus Create(bool isUnlimited)
    {
        var gameEvent = Create();
        gameEvent.isUnlimited = isUnlimited;
        return gameEvent;
    }
}
