using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Story dialogues, as the client asks for them.</summary>
public static class DialogHelper
{
    private static DialogBox? _box;

    /// <summary>Plays a dialogue of the table; the player's touch leads through it.</summary>
    public static void EasyStart(int id, Action? over) => Start(StoryDialogueMeta.GetGroupList(id), 0, over);

    /// <param name="step">Seconds for each line; the whole number -1 leaves it to the player.</param>
    public static void StartAuto(Queue<List<StoryDialogueMeta>> groups, object step, Action? over, bool isTimeline) =>
        Start(groups.SelectMany(group => group), step is float seconds ? seconds : 0, over);

    public static void ClearDialog()
    {
        _box?.Close();
        _box = null;
    }

    private static void Start(IEnumerable<StoryDialogueMeta>? lines, float seconds, Action? over)
    {
        ClearDialog();
        // Whoever waits for the end of a dialogue that is not there must go on, too.
        if (lines == null || !lines.Any())
        {
            Log.Warning("a dialogue without lines is passed over");
            over?.Invoke();
        }
        else _box = new DialogBox(lines.Select(DialogLine.Of), seconds, over);
    }
}
