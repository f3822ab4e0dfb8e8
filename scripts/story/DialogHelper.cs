using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Plays story dialogues. The client calls this class.</summary>
public static class DialogHelper
{
    private static DialogBox? _box;

    /// <summary>Plays a dialogue of the table. The player touches the screen for the next line.</summary>
    public static void EasyStart(int id, Action? over) => Start(StoryDialogueMeta.GetGroupList(id), 0, over);

    /// <param name="step">The duration of each line as a float, or the integer -1 to wait for the player's touch.</param>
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
        // The callback is called even if the dialogue is missing, because the caller waits for it to continue.
        if (lines == null || !lines.Any())
        {
            Log.Warning("a dialogue without lines is passed over");
            over?.Invoke();
        }
        else _box = new DialogBox(lines.Select(DialogLine.Of), seconds, over);
    }
}
