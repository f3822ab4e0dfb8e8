/*
 * Reads the rows that start guides and gathers them by guide group. UpdatePropertyFrom fills the
 * fields, then records the first id of the group and appends the id to the group's list. Rows 701
 * and 702 in group 7 leave "701" as the first id and a list of both. The two dictionaries are
 * static, so they must be cleared before the table is parsed again.
 */
using System.Collections.Generic;
using Selvane.Config;

namespace Cinderhold;

/// <summary>The condition that starts a guide, and the guide that follows it.</summary>
public class GuideGroupMeta : MetaBase<GuideGroupMeta>
{
    /// <summary>The first row of each guide group.</summary>
    public static readonly Dictionary<int, string> tutorialGroupIdDic = [];

    /// <summary>All rows of each guide group.</summary>
    public static readonly Dictionary<int, List<string>> tutorialIdsDic = [];

    public int guideGroup;
    public TutorialTrigger tutorialTrigger;
    public string? triggerPara;
    public string? nextID;
    public TutorialType tutorialType;
    public string? guidePara;
    /// <summary>
    /// True only when the text parses as the number 1; empty or other text gives false.
    /// </summary>
    public bool isForce;
    public int initGameSkip;
    public int triggerWay;
    public int sendServer;
    public string? startCondition;
    public string? message;
    public string? msgParam;
    public int abTestTag;
    public int isTriggerAgain;

    /// <summary>All rows of this row's guide group, which share this list.</summary>
    public List<string> ids = [];

    public static void ResetStatic()
    {
        tutorialGroupIdDic.Clear();
        tutorialIdsDic.Clear();
    }

    /// <summary>
    /// Called on one row, yet it empties the dictionaries for all groups. Rows keep their ids
    /// lists, because only the dictionaries are cleared.
    /// </summary>
    public override void Reset() => ResetStatic();

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        guideGroup = row.ReadInt("guideGroup");
        tutorialTrigger = (TutorialTrigger)row.ReadInt("trigger");
        triggerPara = row.ReadString("triggerPara");
        nextID = row.ReadString("nextID");
        tutorialType = (TutorialType)row.ReadInt("guideType");
        guidePara = row.ReadString("guidePara");
        isForce = MetaNumber.TryParse(row.ReadString("isForce"), out int force) && force == 1;
        initGameSkip = row.ReadInt("initGameSkip");
        triggerWay = row.ReadInt("triggerWay");
        sendServer = row.ReadInt("sendServer");
        startCondition = row.ReadString("startCondition");
        message = row.ReadString("message");
        msgParam = row.ReadString("msgParam");
        abTestTag = row.ReadInt("abTestTag");
        isTriggerAgain = row.ReadInt("isTriggerAgain");

        // TryAdd ignores a group that is already present, which is what keeps the first row in
        // table order.
        tutorialGroupIdDic.TryAdd(guideGroup, id);
        if (!tutorialIdsDic.TryGetValue(guideGroup, out var group)) tutorialIdsDic.Add(guideGroup, group = []);
        group.Add(id);
        // Shares the list instead of copying it, so rows parsed earlier also see the ids added
        // later.
        ids = group;
    }
}
