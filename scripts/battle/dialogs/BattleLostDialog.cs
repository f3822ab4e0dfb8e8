using System;
using Cinderhold;
using Cinderhold.Engine;

/// <summary>Shows how close the player came to winning, and offers more moves or time, another try, or the way back.</summary>
public sealed class BattleLostDialog : BattleDialog
{
    private const int NearlyDone = 85, HalfDone = 50;

    /// <param name="more">Called with the number of moves or seconds to add; null if the player has already used this offer.</param>
    public BattleLostDialog(ZEraseRuntimeData battle, bool wasStuck, Action<int>? more, Action again, Action leave) : base("LostDialog", false)
    {
        int done = PercentDone(battle.goal.targets);
        Part<Label>("hint").text = wasStuck ? Language.GetContent("battle_lost_stuck")
            : done >= NearlyDone ? Language.GetContent("battle_lost_near", done.ToString())
            : done >= HalfDone ? Language.GetContent("battle_lost_half", done.ToString())
            : Language.GetContent("battle_lost_far", done.ToString());

        bool isTimed = battle.mode == ZMapMode.TIME;
        var config = ZTableManager.Instance.GetGameConfigByID(1)!;
        int amount = isTimed ? config.M3BuyTimeNum : config.M3BuyStepNum;
        Part<Label>("moreText").text = Language.GetContent(isTimed ? "battle_more_time" : "battle_more_moves", amount.ToString());
        // More moves would not help on a board that has no possible swap left.
        bool offersMore = more != null && !wasStuck;
        Part("more").SetActive(offersMore);
        Part("again").SetActive(offersMore);
        Part("againAlone").SetActive(!offersMore);
        if (!offersMore) Part("choices").Transform.LocalPosition = Part("choicesAlone").Transform.LocalPosition;
        OnChoice("more", () => more!(amount));
        OnChoice("again", again);
        OnChoice("againAlone", again);
        OnChoice("leave", leave);
    }

    /// <summary>Returns the average progress of all goals. Goals with a target of 0 are left out.</summary>
    private static int PercentDone(ZLevelTargetData[] goals)
    {
        int sum = 0, count = 0;
        foreach (var goal in goals)
        {
            if (goal.need <= 0) continue;
            sum += 100 * Math.Min(goal.current, goal.need) / goal.need;
            count++;
        }
        return count == 0 ? 0 : sum / count;
    }
}
