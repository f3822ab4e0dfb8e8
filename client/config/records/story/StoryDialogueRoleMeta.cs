/*
 * Describes who speaks in a story dialogue and where that speaker is placed. StoryDialogueMeta
 * finds these records by the id in its storyRole column. Each row is read once, and the side flag
 * and the tip position are derived from its columns at the end, so they do not follow later
 * changes to side or tip.
 */
using System.Numerics;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A speaker of story dialogues, with a name, a portrait and a side of the screen.</summary>
public class StoryDialogueRoleMeta : MetaBase<StoryDialogueRoleMeta>
{
    public string? talkName;
    public string? talkAsset;
    public StoryMissionTalkAssetType talkAssetType;
    public string? talkHead;
    public float[] rolePos = [];
    public float[] roleScale = [];
    public float[] tip = [];
    public StoryDialogueMeta.StoryDialogueRoleSide side;

    /// <summary>
    /// True for the two left values of side; false for any other number, including one without a
    /// name in the enum.
    /// </summary>
    public bool IsLeftShowRoleDir;
    public Vector3 tipPos;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        talkName = row.ReadString("talkName");
        talkAsset = row.ReadString("talkAsset");
        talkAssetType = (StoryMissionTalkAssetType)row.ReadInt("talkAssetType");
        talkHead = row.ReadString("talkHead");
        rolePos = CommonUtil.StrToFloatOneArr(row.ReadString("rolePos"));
        roleScale = CommonUtil.StrToFloatOneArr(row.ReadString("roleScale"));
        tip = CommonUtil.StrToFloatOneArr(row.ReadString("tip"));
        side = (StoryDialogueMeta.StoryDialogueRoleSide)row.ReadInt("side");

        IsLeftShowRoleDir = side is StoryDialogueMeta.StoryDialogueRoleSide.TopLeft or StoryDialogueMeta.StoryDialogueRoleSide.BottomLeft;
        // Cells "10" and "20" in tip give (10, 20, 0). With fewer than two numbers the position is
        // zero, and numbers after the second are ignored.
        tipPos = tip.Length > 1 ? new Vector3(tip[0], tip[1], 0) : Vector3.Zero;
    }
}
