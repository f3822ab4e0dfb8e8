/*
 * Checks the values that game events carry after Create: defaults for what was left out, gestures
 * packed into a mask, and the reuse of event objects.
 */
using GameEvents;
using Xunit;

namespace Cinderhold.Tests.Foundation;

public class EventVocabularyTests
{
    [Fact]
    public void A_start_without_boosters_has_empty_lists()
    {
        var start = EraseStartGame.Create(new PuzzleMiniBattleInitData(), []);
        Assert.Equal((0, 0, 0, -1, true, true),
            (start.UsedItems.Length, start.WinningStreakRewards.Length, start.LevelId, start.ConstantWinId, start.IsEditor, start.ShowOpeningAnimation));
    }

    [Fact]
    public void Allowed_gestures_are_a_mask()
    {
        // 6 is binary 110, one bit for each of the two gestures; no gesture gives 0.
        Assert.Equal(6u, EraseSetActionAllowed.Create(ZEraseActionType.TAP, ZEraseActionType.DOUBLE_TAP).mask);
        Assert.Equal(0u, EraseSetActionAllowed.Create().mask);
    }

    [Fact]
    public void An_event_that_was_sent_is_used_again_with_new_values()
    {
        var first = EraseGameFinish.Create(null, true, true, true, true, true);
        // Sending gives the object back for reuse, so a reference kept beyond this point will show
        // the values of a later event. The three flags compared below were true in the first
        // event, so a value left over would be noticed.
        ZEventManager.Send(first);
        var second = EraseGameFinish.Create(null, false, true, false, true, false);
        Assert.Same(first, second);
        Assert.Equal((false, false, false), (second.success, second.ExecuteFailAction, second.AbnormalEnd));
    }
}
