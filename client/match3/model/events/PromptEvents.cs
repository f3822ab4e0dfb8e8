using System;
using Cinderhold;

namespace GameEvents;

// Events for messages in front of the battle.

/// <summary>Shows a line of text in front of the battle.</summary>
public sealed class PromptShowTip : ZGameEventBase<PromptShowTip>
{
    public string text = "";

    public static PromptShowTip Create(string text)
    {
        var gameEvent = Create();
        gameEvent.text = text;
        return gameEvent;
    }
}

/// <summary>Shows a word of praise.</summary>
public sealed class PromptShowImage : ZGameEventBase<PromptShowImage>
{
    public string text = "";
    public Action<string>? callback;

    public static PromptShowImage Create(string text, Action<string>? callback)
    {
        var gameEvent = Create();
        gameEvent.text = text;
        gameEvent.callback = callback;
        return gameEvent;
    }
}

/// <summary>Hides the line of text.</summary>
public sealed class CloseTip : ZGameEventBase<CloseTip>;

/// <summary>Sent when the screen has been faded out or in.</summary>
public sealed class ScreenFadeState : ZGameEventBase<ScreenFadeState>
{
    public bool hasScreenFade;

    public static ScreenFadeState Create(bool hasScreenFade)
    {
        var gameEvent = Create();
        gameEvent.hasScreenFade = hasScreenFade;
        return gameEvent;
    }
}

/// <summary>Sent when the dialog with the goals has closed and the player can start.</summary>
public sealed class GameTargetDisplayDialogClosed : ZGameEventBase<GameTargetDisplayDialogClosed>;
