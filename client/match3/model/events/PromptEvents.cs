using System;
using Cinderhold;

namespace GameEvents;

// Messages over the battle.

/// <summary>Shows a line of text over the battle.</summary>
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

/// <summary>Takes the line of text away.</summary>
public sealed class CloseTip : ZGameEventBase<CloseTip>;

/// <summary>Whether the screen is faded.</summary>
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

/// <summary>The goals were shown and the player may begin.</summary>
public sealed class GameTargetDisplayDialogClosed : ZGameEventBase<GameTargetDisplayDialogClosed>;
