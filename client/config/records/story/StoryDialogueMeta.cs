/*
 * Holds the lines of story dialogues and groups them by dialogue number. Rows are read through
 * UpdatePropertyFrom, which also adds the record to the static group index that GetGroupList and
 * HasGroup read. MetaBase calls Reset on the first record of a build, before any row is read, so
 * the index does not mix old and new lines. The speaker is looked up on first use, when its own
 * table must already be built.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A line of a story dialogue.</summary>
public class StoryDialogueMeta : MetaBase<StoryDialogueMeta>
{
    /// <summary>
    /// StoryDialogueRoleMeta casts its side column to these numbers, so they must agree with the
    /// table.
    /// </summary>
    public enum StoryDialogueRoleSide
    {
        TopLeft = 1,
        BottomLeft = 2,
        TopRight = 3,
        BottonRight = 4,
    }

    private static readonly ILDictionary<int, List<StoryDialogueMeta>> _groupMap = new();

    /// <summary>
    /// Filled on first access by roleMeta. A failed look-up leaves it null and is tried again on
    /// the next access.
    /// </summary>
    private StoryDialogueRoleMeta? _roleMeta;

    /// <summary>The id as a number.</summary>
    public int sn;
    public int groupID;
    public int style;
    public string? option;
    public string? bg;
    public string? storyRole;
    public int offY;
    public string? title;
    public string? dialogue;
    public string? audio;
    public string[] chooseKey = [];
    public int[] innermapMissionId = [];
    public float transparency;
    public string? roleName;
    public float dialogueDelay;
    public float surfaceTime;
    public float typewriterSpeed;

    /// <summary>The speaker; null for a line without one, or with an unknown one.</summary>
    public StoryDialogueRoleMeta? roleMeta =>
        string.IsNullOrEmpty(storyRole) ? null : _roleMeta ??= StoryDialogueRoleMeta.Get(storyRole);

    /// <summary>The lines of a dialogue in the order of the table, or null.</summary>
    public static List<StoryDialogueMeta>? GetGroupList(int group) => _groupMap[group];

    /// <summary>
    /// A list is created only together with its first line, so true means at least one line.
    /// </summary>
    public static bool HasGroup(int group) => _groupMap.ContainsKey(group);

    public static void ResetStatic() => _groupMap.Clear();

    public override void Reset() => _groupMap.Clear();

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        groupID = row.ReadInt("groupID");
        style = row.ReadInt("style");
        option = row.ReadString("option");
        bg = row.ReadString("bg");
        storyRole = row.ReadString("storyRole");
        offY = row.ReadInt("offY");
        // The title is replaced by its text from Language, whereas dialogue below keeps the text
        // of the cell.
        title = Language.GetContent(row.ReadString("title"));
        dialogue = row.ReadString("dialogue");
        audio = row.ReadString("audio");
        chooseKey = CommonUtil.StrToStringOneArr(row.ReadString("chooseKey"));
        innermapMissionId = CommonUtil.StrToIntOneArr(row.ReadString("innermapMissionId"));
        transparency = row.ReadFloat("transparency");
        roleName = row.ReadString("roleName");
        dialogueDelay = row.ReadFloat("dialogueDelay");
        surfaceTime = row.ReadFloat("surfaceTime");
        typewriterSpeed = row.ReadFloat("typewriterSpeed");

        sn = MetaNumber.ParseInt(id);
        // A row without a speaker cell, without a dialogue cell or with group -1 stays out of the
        // index, but can still be found by its id.
        if (storyRole == null || dialogue == null || groupID == -1) return;
        // The first line of a group creates its list: rows with the groups 7, 7 and 8 give one
        // list of two lines and one of a single line.
        if (!_groupMap.TryGetValue(groupID, out var lines)) _groupMap.Add(groupID, lines = []);
        lines.Add(this);
    }
}
