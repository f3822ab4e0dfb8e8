/*
 * Keeps at most one listed speech bubble per speaker: showing a line first closes that speaker's
 * earlier bubble, and clearing closes them all.
 */
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Creates the speech bubbles of timelines, one for each speaking object. The client calls this class.</summary>
public static class TimelineDialogFactory
{
    /// <summary>
    /// A bubble that closes itself, because its speaker or camera is gone, stays in this list until
    /// it is hidden or cleared here.
    /// </summary>
    private static readonly List<SpeechBubble> _bubbles = [];

    public static void ShowDialog(SceneObject? anchor, TimelineDialogContext context)
    {
        HideDialog(anchor);
        if (anchor == null) Log.Warning($"nobody is there to say '{context.dialogContent}'");
        else _bubbles.Add(new SpeechBubble(anchor, context));
    }

    public static void HideDialog(SceneObject? anchor)
    {
        if (_bubbles.Find(bubble => bubble.Speaker == anchor) is not { } shown) return;
        _bubbles.Remove(shown);
        shown.Close();
    }

    public static void ClearDialog()
    {
        foreach (var bubble in _bubbles) bubble.Close();
        _bubbles.Clear();
    }
}
