using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>
/// Handles the Escape key. It closes the topmost thing: the message box, else a window, else the chat, else whatever registered last.
/// Battles read the key themselves.
/// </summary>
public static class EscapeKey
{
    private static readonly List<Func<bool>> _closers = [];

    private static bool _wasTyping;

    public static void Begin()
    {
        _closers.Clear();
        var frames = RunTimer.Instance!;
        frames.OnLateUpdate += OnLateFrame;
        // After a soft restart is requested, the current frame still runs to its end, but these scripts are unloaded before that.
        _ = new Listener("OnReloadGame", _ => frames.OnLateUpdate -= OnLateFrame);
    }

    /// <summary>
    /// Registers a handler for something that is not a window, such as a menu. Returns a delegate that removes the handler.
    /// </summary>
    /// <param name="close">Closes the thing; returns false if it was not open.</param>
    public static Action Add(Func<bool> close)
    {
        _closers.Add(close);
        return () => _closers.Remove(close);
    }

    public static void Press()
    {
        if (Question.IsShown) Question.Dismiss();
        else if (PopupFacade.instance!.HasAnyPopup()) PopupFacade.instance.CloseTopView(null);
        else if (MatchManager.Instance is not { IsFighting: true } && !ChatScreens.GoBack())
            for (int i = _closers.Count - 1; i >= 0; i--)
                if (_closers[i]()) return;
    }

    // Runs late in the frame. A battle reads the key earlier and ignores it if a window is open, so that window must not be closed
    // before.
    private static void OnLateFrame()
    {
        // While a text field has the focus, Escape only removes the focus.
        if (Input.WasPressed(Key.Escape) && !_wasTyping) Press();
        _wasTyping = InputField.selection != null;
    }
}
