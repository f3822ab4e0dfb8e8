using System.Collections.Generic;

/// <summary>Lists the event objects on the town's land that ended during a battle. The client clears the list after the battle.</summary>
public static class EventCoverManager
{
    public static readonly List<int> Removed = [];

    public static void ClearRemoveData() => Removed.Clear();
}
