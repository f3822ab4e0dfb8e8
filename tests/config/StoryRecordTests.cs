/*
 * Tests the records of guides and story dialogues that are filled from tables. Each test builds
 * its tables from short tab-separated text and then asks the static lookups of the record types,
 * so the built tables are held by a using variable until the test ends. The rows mix good cells
 * with empty and unreadable ones to pin down what those become.
 */
using System.Linq;
using System.Numerics;
using Xunit;

namespace Cinderhold.Tests.Config;

public class StoryRecordTests
{
    [Fact]
    public void Steps_belong_to_the_guide_of_their_number()
    {
        // The group is the id without its last two digits: 1201 and 1202 belong to 12, 1301 to 13.
        using var built = Built.Table<GuideSequenceMeta>("id\tClickType\tsendServer\n1201\t-1\t1\n1301\t\t0\n1202\t1\t2");
        Assert.Equal(["1201", "1202"], GuideSequenceMeta.GetGroupList(12)!.Select(step => step.id));
        Assert.Equal((true, false), (GuideSequenceMeta.HasGroup(13), GuideSequenceMeta.HasGroup(14)));
        // An empty ClickType gives AnyThing, while -1 gives None. Only a sendServer of 1 counts as
        // true; the 2 in the last row does not.
        Assert.Equal([(TutorialSequnceClickType.None, true), (TutorialSequnceClickType.AnyThing, false),
            (TutorialSequnceClickType.Collider, false)], GuideSequenceMeta.array.Select(step => (step.clickType, step.sendServer)));
    }

    [Fact]
    public void Rows_of_a_guide_group_share_their_list()
    {
        using var built = Built.Table<GuideGroupMeta>("id\tguideGroup\tisForce\na\t1\t1\nb\t1\tx\nc\t2\t-");
        Assert.Same(GuideGroupMeta.Get("a")!.ids, GuideGroupMeta.Get("b")!.ids);
        Assert.Equal(["a", "b"], GuideGroupMeta.tutorialIdsDic[1]);
        // A group is represented by the id of its first row, so group 1 gives a and not b.
        Assert.Equal(("a", "c"), (GuideGroupMeta.tutorialGroupIdDic[1], GuideGroupMeta.tutorialGroupIdDic[2]));
        Assert.Equal([true, false, false], GuideGroupMeta.array.Select(group => group.isForce));
    }

    [Fact]
    public void Only_lines_that_somebody_speaks_make_a_dialogue()
    {
        using var built = Built.Table<StoryDialogueRoleMeta>("id\tside\ttip\nann\t1\t5|6\nbob\t3\t5")
            .And<StoryDialogueMeta>(
                "id\tgroupID\tstoryRole\tdialogue\tchooseKey\tinnermapMissionId\n1\t5\tann\thello\ta|b\t1|x\n2\t5\t-\thello\t-\t-\n" +
                "3\t-1\tann\thello\t-\t-\n4\t5\tbob\tbye\t-\t-");
        Assert.Equal([1, 4], StoryDialogueMeta.GetGroupList(5)!.Select(line => line.sn));
        Assert.False(StoryDialogueMeta.HasGroup(-1));
        var (ann, bob) = (StoryDialogueMeta.Get("1")!.roleMeta!, StoryDialogueMeta.Get("4")!.roleMeta!);
        Assert.Equal((true, new Vector3(5, 6, 0)), (ann.IsLeftShowRoleDir, ann.tipPos));
        // Side 3 is not left, and a tip with one number instead of two gives zero rather than (5,
        // 0, 0).
        Assert.Equal((false, Vector3.Zero), (bob.IsLeftShowRoleDir, bob.tipPos));
        Assert.Null(StoryDialogueMeta.Get("2")!.roleMeta);
        // The unreadable x becomes 0 and keeps its place in the list.
        Assert.Equal([1, 0], StoryDialogueMeta.Get("1")!.innermapMissionId);
        Assert.Empty(StoryDialogueMeta.Get("2")!.chooseKey);
    }
}
