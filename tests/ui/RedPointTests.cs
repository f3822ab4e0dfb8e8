/*
 * Builds a tree of badges from dotted keys and checks how numbers and visibility travel from a
 * leaf to the keys above it. Adding TestA.B.1 also makes TestA.B and TestA, which are then read
 * through GetRedPointNode.
 */
using System.Collections.Generic;
using Xunit;

namespace Cinderhold.Tests.Ui;

public class RedPointTests
{
    private readonly RedPointSystem _badges = new();
    private readonly List<string> _told = [];

    [Fact]
    public void Numbers_climb_to_every_badge_above_and_listeners_hear_what_changed()
    {
        _badges.AddRedPointNode("TestA.B.1");
        _badges.AddRedPointNode("TestA.B.2");
        _badges.AddListener("TestA", (node, param) => _told.Add($"{param}{node.IsShow}"), RedPointChange.State, "shown ");
        _badges.SetRedPointNum("TestA.B.1", 2);
        _badges.SetRedPointNum("TestA.B.2", 3);
        Assert.Equal((5, 5), (Number("TestA.B"), Number("TestA")));

        // From here TestA counts the items below it instead of adding their numbers: B has 4 + 3 =
        // 7, while TestA has 2.
        _badges.GetRedPointNode("TestA")!.RedPointNumCalcModel = RedPointNumCalcModel.SubRedPointItemCount;
        _badges.SetRedPointNum("TestA.B.1", 4);
        Assert.Equal((7, 2), (Number("TestA.B"), Number("TestA")));

        _badges.SetRedPointNum("TestA.B.1", -1); // no number
        _badges.SetRedPointState("TestA.B.1", false);
        _badges.SetRedPointState("TestA.B.2", false);
        // The listener asked for State, so later changes of number told nothing while the badge
        // stayed visible.
        Assert.Equal(["shown True", "shown False"], _told);
    }

    [Fact]
    public void A_removed_root_leaves_the_keys_below_it_without_a_path()
    {
        _badges.AddRedPointNode("TestA.B");
        _badges.RemoveRedPointNode("TestA");
        _badges.AddRedPointNode("TestA.B");
        Assert.Null(_badges.GetRedPointNode("TestA.B"));
        _badges.SetRedPointNum("TestA.B", 1); // logged, not thrown
    }

    private int Number(string key) => _badges.GetRedPointNode(key)!.PointNum;
}
