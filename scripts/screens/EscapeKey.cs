using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Escape closes what is on top: the message box, else a window, else what was opened last. A battle reads the key itself.</summary>
public static class EscapeKey
{
    private static readonly List<Func<bool>> _closers = [];

    private static bool _wasTyping;

    public static void Begin()
    {
        _closers.Clear();
        var frames = RunTimer.Instance!;
        frames.OnLateUpdate += OnLateFrame;
        // The frame of a soft restart runs to its end, but these scripts are unloaded before that.
        _ = new Listener("OnReloadGame", _ => frames.OnLateUpdate -= OnLateFrame);
    }

    /// <summary>Adds a handler for what is no window, such as a menu or the chat. Returns the call that removes it.</summary>
    /// <param name="close">Answers whether there was something to close.</param>
    public static Action Add(Func<bool> close)
    {
        _closers.Add(close);
        return () => _closers.Remove(close);
    }

    public static void Press()
    {
        if (Question.IsShown) Question.Dismiss();
        else if (PopupFacade.instance!.HasAnyPopup()) PopupFacade.instance.CloseTopView(null);
        else if (MatchManager.Instance is not { IsFighting: true })
            for (int i = _closers.Count - 1; i >= 0; i--)
                if (_closers[i]()) return;
    }

    // Late in the frame, so that a battle still finds the window that this press closes, and leaves the press alone.
    private static void OnLateFrame()
    {
        // While the player types, Escape only leaves the field.
        if (Input.WasPressed(Key.Escape) && !_wasTyping) Press();
        _wasTyping = InputField.selection != null;
    }
}
