using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

// Finds the story's reaction to an event of the battle in the event table of the level.
public partial class SmallPuzzleStoryControl
{
    /// <summary>The type of an action that selects a loop of the timeline. All other types play an effect.</summary>
    public const int TimelineBehaviour = 1;

    public readonly Dictionary<int, PuzzleMiniEventMetaData> dictPuzzleminiEventMetadatas = [];

    /// <param name="type">A constant of <see cref="SmallPuzzleEvent"/>.</param>
    /// <param name="playeffect">Called for each action with the index of a loop, or with the name of an effect, "|" and its
    /// parameter.</param>
    public void ParseEvent(int type, string? args, Action<string>? playeffect)
    {
        if (!ConditionMeet(type, args, out var behaviours)) return;
        foreach (var behaviour in behaviours)
        {
            playeffect?.Invoke(behaviour.type == TimelineBehaviour ? behaviour.param2 ?? "" : $"{behaviour.param1}|{behaviour.param2}");
            if (!string.IsNullOrEmpty(behaviour.sound)) PlayAudio(behaviour.sound, false);
        }
    }

    /// <param name="behaviours">The actions of the event that was found. They are also set if the event's second parameter does not
    /// match.</param>
    public bool ConditionMeet(int type, string? args, out List<PuzzleMiniBehaviour_XQBMeta> behaviours)
    {
        bool hasPair = type is >= SmallPuzzleEvent.time and <= SmallPuzzleEvent.GetTarget;
        string[] pair = args?.Split(':') ?? [];
        var found = type switch
        {
            SmallPuzzleEvent.start or SmallPuzzleEvent.Success or SmallPuzzleEvent.Failure => GetTypeData(type, null),
            SmallPuzzleEvent.CompleteTarget => GetTypeData(type, args),
            _ => hasPair && pair.Length >= 2 ? GetTypeData(type, pair[0]) : null,
        };
        behaviours = BehavioursOf(found);
        return found != null && (!hasPair || found.param2 == pair[1]);
    }

    /// <summary>
    /// Returns the level's first event of this type whose first parameter is the given name. Without a name, returns the first
    /// event of this type.
    /// </summary>
    public PuzzleMiniEvent_XQBMeta? GetTypeData(int eventType, string? targetname) => CurrentMiniLevel_XQBMeta()?.eventList
        .Select(id => PuzzleMiniEvent_XQBMeta.GetMeta(id))
        .FirstOrDefault(row => row?.type == eventType && (string.IsNullOrEmpty(targetname) || row.param1 == targetname));

    /// <summary>Returns the sound of an event's first effect.</summary>
    /// <param name="eventId">The index of the event in the level's list.</param>
    public string GetAudioId(int eventId)
    {
        if (CurrentMiniLevel_XQBMeta() is not { } level || eventId < 0 || eventId >= level.eventList.Length) return "";
        return BehavioursOf(PuzzleMiniEvent_XQBMeta.GetMeta(level.eventList[eventId]))
            .Find(behaviour => behaviour.type != TimelineBehaviour)?.sound ?? "";
    }

    private static List<PuzzleMiniBehaviour_XQBMeta> BehavioursOf(PuzzleMiniEvent_XQBMeta? row) =>
        [.. (row?.behaviourList ?? []).Select(id => PuzzleMiniBehaviour_XQBMeta.GetMeta(id)).OfType<PuzzleMiniBehaviour_XQBMeta>()];

    private void LoadEvents(PuzzleMiniLevel_XQBMeta? level)
    {
        dictPuzzleminiEventMetadatas.Clear();
        foreach (int id in level?.eventList ?? [])
            if (PuzzleMiniEvent_XQBMeta.GetMeta(id) is { } row)
                dictPuzzleminiEventMetadatas[id] = new()
                {
                    eventId = id,
                    param1 = row.param1,
                    param2 = row.param2,
                    behaviours = BehavioursOf(row),
                };
    }
}
