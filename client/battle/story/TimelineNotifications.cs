namespace Cinderhold;

/// <summary>The notifications between story timelines and the scripts.</summary>
public static class TimelineNotifications
{
    public const string PauseForDialog = "PAUSE_GUIDE_DIALOG", ResumeAfterDialog = "RESUME_GUIDE_DIALOG";
    public const string ButtonPressed = "WAIT_FOR_TIMELINE_BUTTON_END";

    /// <summary>The body is a marker for a loop track, or [marker, jump, playable] for a cycle clip.</summary>
    public const string Loop = "TimelineLoopEvent";

    /// <summary>The body is the name of the event that releases a jump or ends a bubble.</summary>
    public const string CycleFrame = "CycleFrameEvent";
}
