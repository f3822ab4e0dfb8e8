using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets scripts hear when a timeline stops.</summary>
public static class EventConvertorUtil
{
    /// <summary>A callback that is added twice is called once.</summary>
    public static void AddTimelineDirectorStopped(TimelineDirector? pd, Action<TimelineDirector> callback)
    {
        RemoveTimelineDirectorStopped(pd, callback);
        if (pd != null) pd.Stopped += callback;
    }

    public static void RemoveTimelineDirectorStopped(TimelineDirector? pd, Action<TimelineDirector> callback)
    {
        if (pd != null) pd.Stopped -= callback;
    }
}
