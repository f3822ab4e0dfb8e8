/*
 * Reports cells that name a missing row or text key. The References list drives it: an entry tells
 * which column to read, how to cut names out of a cell and where they must be found. Run applies
 * the entries to the rows of their tables, lets Reference.Names extract the names, and looks them
 * up with GameData.Has or, for texts, among the keys of the text files. A new link between tables
 * needs just a new entry.
 */
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Packer.Tables;

/// <summary>Checks that the rows and texts that cells refer to exist.</summary>
public sealed class ReferencesExist : IGameDataCheck
{
    /// <summary>
    /// Several entries may read the same column. For coverMonster, a cell "5|7,6|8" is cut at the
    /// commas, then at "|": part 0 gives 5 and 6 for Cover_XQB, part 1 gives 7 and 8 for Npc. The
    /// three entries for the value of Cover_XQB depend on the row's event, so values of rows with
    /// another event are not checked.
    /// </summary>
    private static readonly Reference[] References =
    [
        new("Building_XQB", "newBuilding", "Building_XQB.group") { Entries = "|", Parts = ":" },
        new("Building_XQB", "condition", "Building_XQB.group") { Entries = "|", Parts = ":" },
        new("Building_XQB", "property", "Property_XQB") { Entries = "|", Parts = ":" },
        new("BuildingType", "id", "Building_XQB.group"),
        new("Innermap_XQB", "monsterid", "Npc"),
        new("Innermap_XQB", "coverId", "Cover_XQB"),
        new("Innermap_XQB", "coverMonster", "Cover_XQB") { Entries = ",", Parts = "|" },
        new("Innermap_XQB", "coverMonster", "Npc") { Entries = ",", Parts = "|", Part = 1 },
        new("Innermap_XQB", "innermapId", "Innermap_XQB"),
        new("Innermap_XQB", "exploration", "Building_XQB.group") { Parts = "|" },
        new("Innermap_XQB", "triggerEvent", "PuzzleMiniLevel_XQB") { Parts = "|", Part = 1 },
        new("Cover_XQB", "region", "Innermap_XQB"),
        new("Cover_XQB", "rebuild", "Rebuild"),
        new("Cover_XQB", "levelupLimit", "Building_XQB.group") { Entries = ",", Parts = "|" },
        new("Cover_XQB", "value", "Eventtable_XQB") { Where = ("event", "1") },
        new("Cover_XQB", "value", "Building_XQB.group") { Where = ("event", "2") },
        new("Cover_XQB", "value", "Npc") { Where = ("event", "3") },
        new("Rebuild", "rebuildGroup", "Building_XQB.group"),
        new("Rebuild", "unlock", "Innermap_XQB") { Parts = "|", Part = 1 },
        new("EventCover_XQB", "region", "Innermap_XQB"),
        new("EventCover_XQB", "coverID", "Cover_XQB"),
        new("EventCover_XQB", "next1", "EventCover_XQB"),
        new("EventCover_XQB", "next2", "EventCover_XQB"),
        new("EventCover_XQB", "eventType", "Eventtable_XQB") { Entries = "|", Parts = ":", Part = 1 },
        new("Npc", "ZombieGroup", "Zombie") { Entries = ",", Parts = "|" },
        new("Npc", "zombieAnimationGroup", "Zombie") { Entries = ",", Parts = "|" },
        new("StoryDialogue_XQB", "storyRole", "StoryDialogueRole_XQB"),
        new("StoryDialogue_XQB", "innermapMissionId", "Innermap_XQB.innermapMissionIdNew"),
        new("GuideGroup_XQB", "nextID", "GuideGroup_XQB"),
        new("PuzzleMiniLevel_XQB", "eventList", "PuzzleMiniEvent_XQB") { Entries = "|" },
        new("PuzzleMiniLevel_XQB", "bossId", "PuzzleMiniMonster_XQB"),
        new("PuzzleMiniEvent_XQB", "behaviourList", "PuzzleMiniBehaviour_XQB") { Entries = "|" },

        .. Texts("Building_XQB", "name", "desc", "detailDesc", "feature"),
        .. Texts("Property_XQB", "desc", "desc2"),
        .. Texts("Innermap_XQB", "title", "storyText", "explorationDesc", "explorationReportDesc"),
        .. Texts("Rebuild", "name", "des"),
        .. Texts("Eventtable_XQB", "name"),
        .. Texts("Npc", "name", "npcDesc"),
        .. Texts("StoryDialogueRole_XQB", "talkName"),
        .. Texts("StoryDialogue_XQB", "title", "roleName", "dialogue"),
        .. Texts("GuideSequence_XQB", "desc"),
        .. Texts("ChannelPush_XQB", "des"),
    ];

    public IEnumerable<string> Run(GameData data)
    {
        var keys = data.Texts.SelectMany(sheet => sheet.Rows).Select(row => row["key"]).ToHashSet();
        // Target is tested for null first because TargetTable and TargetColumn need one. Empty
        // cells, and columns that a table lacks, give no names and so no faults, but a name whose
        // target table is missing is reported.
        return from reference in References
               from row in data.Rows(reference.Table)
               from name in reference.Names(row)
               where reference.Target == null ? !keys.Contains(name) : !data.Has(reference.TargetTable, reference.TargetColumn, name)
               select $"{row.Place}: {reference.Column} names '{name}', which {(reference.Target == null ? "is no text" : $"no row of {reference.Target} is")}";
    }

    /// <summary>
    /// A null Target marks a text key, and without separators the whole cell is one key.
    /// </summary>
    private static IEnumerable<Reference> Texts(string table, params string[] columns) => columns.Select(column => new Reference(table, column, null));
}
