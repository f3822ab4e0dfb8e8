/*
 * Reads one row of the event cover table, keeping most cells as they are and splitting the
 * eventType cell into a list of typed events.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A cover on the city map with the events below it.</summary>
public class EventCoverMeta : MetaBase<EventCoverMeta>
{
    public class EventTypeData
    {
        public int eventType;
        public string eventID = "";
    }

    public int isTest;
    public int size;
    public int x;
    public int y;
    public string? model;
    public string? reward1;
    public string? reward2;
    public string? next1;
    public string? next2;
    public string? eventType;
    public int tmp_Type;
    public string? bsmallMatch;
    public string? region;
    public string? coverID;

    /// <summary>The parsed entries of <see cref="eventType"/>, such as "1:a|2:b".</summary>
    public readonly List<EventTypeData> listEventTypeInfo = [];

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        isTest = row.ReadInt("isTest");
        size = row.ReadInt("size");
        x = row.ReadInt("x");
        y = row.ReadInt("y");
        model = row.ReadString("model");
        reward1 = row.ReadString("reward1");
        reward2 = row.ReadString("reward2");
        next1 = row.ReadString("next1");
        next2 = row.ReadString("next2");
        eventType = row.ReadString("eventType");
        // Reads the same cell as eventType, this time as a number.
        tmp_Type = row.ReadInt("eventType");
        bsmallMatch = row.ReadString("bsmallMatch");
        region = row.ReadString("region");
        coverID = row.ReadString("coverID");

        // Keeps entries that have a number and an id, and ignores parts after the second.
        // "1:a|2:b:c|x:d|3" gives (1, a) and (2, b): x is not a number, and 3 has no id. A null
        // cell is treated as empty text and adds nothing.
        foreach (string entry in (eventType ?? "").Split('|'))
            if (entry.Split(':') is [var type, var eventId, ..] && MetaNumber.TryParse(type, out int number))
                listEventTypeInfo.Add(new EventTypeData { eventType = number, eventID = eventId });
    }
}
