/*
 * Holds the table row of one puzzle level, from which SmallPuzzleStoryControl sets up the battle,
 * its music and its story events.
 */
using Selvane.Config;

namespace Cinderhold;

/// <summary>A small puzzle battle that is started from the city: a story level or a boss level.</summary>
public class PuzzleMiniLevel_XQBMeta : MetaBase<PuzzleMiniLevel_XQBMeta>
{
    /// <summary>The ID as a number.</summary>
    public int sn;
    public string? json;
    public int showTarget;
    public string? targetIcon;
    public string? template;
    /// <summary>
    /// The order matters, because GetTypeData returns the first event that matches.
    /// </summary>
    public int[] eventList = [];
    public int button;
    /// <summary>
    /// OpenPuzzleMiniStory uses this value as it is, while OpenPuzzleMiniView doubles it, so 0.5
    /// becomes 1.
    /// </summary>
    public float scale;
    public string? bgSound;
    /// <summary>
    /// PlayBgMusic loops the sound only if this is 2.
    /// </summary>
    public int bgCtrl;
    /// <summary>
    /// In OpenPuzzleMiniStory, 0 shows the end panel and any other value hides it.
    /// </summary>
    public int ifDontShowEnd;
    public int ifDontShowClose;
    public int bossId;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        sn = MetaNumber.ParseInt(id);
        json = row.ReadString("json");
        showTarget = row.ReadInt("showTarget");
        targetIcon = row.ReadString("targetIcon");
        template = row.ReadString("template");
        eventList = CommonUtil.StrToIntOneArr(row.ReadString("eventList"));
        button = row.ReadInt("button");
        scale = row.ReadFloat("scale");
        bgSound = row.ReadString("bgSound");
        bgCtrl = row.ReadInt("bgCtrl");
        ifDontShowEnd = row.ReadInt("ifDontShowEnd");
        ifDontShowClose = row.ReadInt("ifDontShowClose");
        bossId = row.ReadInt("bossId");
    }
}
