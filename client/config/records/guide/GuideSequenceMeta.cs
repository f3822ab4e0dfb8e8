/*
 * Reads the steps of the guides and groups them by guide. UpdatePropertyFrom fills a step from its
 * row, derives the guide's number from the id, and appends the step to that guide's list in a
 * static map. GetGroupList and HasGroup read this map, so they find a guide once its first step is
 * parsed. Clearing the map has to precede a new parse, or the lists would hold old and new steps
 * together.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>A step of a guide: the object it points at, the player's action, and the condition for its end.</summary>
public class GuideSequenceMeta : MetaBase<GuideSequenceMeta>
{
    private static readonly ILDictionary<int, List<GuideSequenceMeta>> _groupMap = new();

    /// <summary>The guide that contains the step: step 1203 belongs to guide 12.</summary>
    public int sequenceGroupID;
    public TutorialTargetType targetType;
    public string? targetPara;
    /// <summary>
    /// Comes from the "OperationType" column; the "guideType" column belongs to GuideGroupMeta.
    /// </summary>
    public int guideType;
    public UIArrowDirection direction;
    public TutorialSequenceSkipType skipType;
    public string? skipPara;
    /// <summary>
    /// The same column as finishType, kept as a plain number. A number that the enum does not name
    /// still survives in both.
    /// </summary>
    public int finishCondition;
    public TutorialSequenceFinishType finishType;
    public string? finishPara1;
    public string? desc;
    public TutorialSequnceClickType clickType;
    public string? ClickBtnName;
    public string? ColliderChild;
    public string? OperationPara;
    public string? OperationPara2;
    public string? OperationPara3;
    public int FakeClick;
    public bool sendServer;
    public string? abTestTag;
    public string? innermapNpcRefreshId;
    public string? Data_Enter;
    public string? Data_Finish;
    public bool NeedPlaceHolder;
    public bool ShowBgEffect;
    public bool ShowClickEmptyAreaEffect;

    /// <summary>The steps of a guide in the order of the table, or null.</summary>
    public static List<GuideSequenceMeta>? GetGroupList(int group) => _groupMap[group];

    /// <summary>
    /// Tests for the guide without fetching its list.
    /// </summary>
    public static bool HasGroup(int group) => _groupMap.ContainsKey(group);

    public static void ResetStatic() => _groupMap.Clear();

    /// <summary>
    /// An instance method, but it drops the steps of all guides, not only this one.
    /// </summary>
    public override void Reset() => _groupMap.Clear();

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        // The enum casts in this method do not check the range, so an unknown number passes
        // through as an unnamed value.
        targetType = (TutorialTargetType)row.ReadInt("targetType");
        targetPara = row.ReadString("targetPara");
        guideType = row.ReadInt("OperationType");
        direction = (UIArrowDirection)row.ReadInt("ArrowDirection");
        skipType = (TutorialSequenceSkipType)row.ReadInt("skipType");
        skipPara = row.ReadString("skipPara");
        finishCondition = row.ReadInt("finishCondition");
        finishType = (TutorialSequenceFinishType)finishCondition;
        finishPara1 = row.ReadString("finishPara1");
        desc = row.ReadString("desc");
        clickType = (TutorialSequnceClickType)row.ReadInt("ClickType");
        ClickBtnName = row.ReadString("ClickBtnName");
        ColliderChild = row.ReadString("boxcolliderChild");
        OperationPara = row.ReadString("OperationPara");
        OperationPara2 = row.ReadString("OperationPara2");
        OperationPara3 = row.ReadString("OperationPara3");
        FakeClick = row.ReadInt("FakeClick");
        // The flags are true for exactly 1; other numbers count as false.
        sendServer = row.ReadInt("sendServer") == 1;
        abTestTag = row.ReadString("abTestTag");
        innermapNpcRefreshId = row.ReadString("innermapNpcRefreshId");
        Data_Enter = row.ReadString("Data_Enter");
        Data_Finish = row.ReadString("Data_Finish");
        NeedPlaceHolder = row.ReadInt("needPlaceHolder") == 1;
        ShowBgEffect = row.ReadInt("showBgEffect") == 1;
        ShowClickEmptyAreaEffect = row.ReadInt("showClickEmptyAreaEffect") == 1;

        // Whole division drops the last two digits: 1203 and 1299 both give 12, which leaves 100
        // ids for a guide. The id must be numeric.
        sequenceGroupID = MetaNumber.ParseInt(id) / 100;
        if (!_groupMap.TryGetValue(sequenceGroupID, out var steps)) _groupMap.Add(sequenceGroupID, steps = []);
        // Appending preserves table order; the steps are not sorted by id.
        steps.Add(this);
    }
}
