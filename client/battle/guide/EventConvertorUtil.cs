using System;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets scripts add callbacks for the end of a timeline.</summary>
public static class EventConvertorUtil
{
    /// <summary>Adds a callback. A callback that is added twice is only called once.</summary>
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
