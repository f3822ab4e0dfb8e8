using System.Collections.Generic;

/// <summary>What events have laid over the town. Those that ended during a battle go when it is over.</summary>
public static class EventCoverManager
{
    public static readonly List<int> Removed = [];

    public static void ClearRemoveData() => Removed.Clear();
}
