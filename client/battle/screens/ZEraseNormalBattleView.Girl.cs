using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// One of the town, who watches the battle.
public partial class ZEraseNormalBattleView
{
    private const string Happy = "xiyue", Sad = "jusang";

    public List<GirlAnim> girlIdleStates = [];
    public Skeleton? girlIconSkeleton;
    public UIPlaceHolderWidget? skeletonWidget;

    private readonly List<Action> unRegisterEventActions = [];
    private Routine? idleRoutine;

    /// <summary>Counts changes of mood, so that the second half of an earlier one is not played.</summary>
    private int _reactions;

    private void PlayTopGirlIdleAnim()
    {
        if (girlIdleStates.Count == 0 || girlIconSkeleton is not { } girl || girl == null || girl.AnimationName is Happy or Sad) return;
        girl.SetAnimation(0, CalculateProb(girlIdleStates).ToString(), false);
        AddCompleteCallBack(() =>
        {
            StopRoutine(idleRoutine);
            idleRoutine = this.Delay(0, PlayTopGirlIdleAnim);
        });
    }

    /// <summary>The battle begins, or goes on after a loss: whatever the watcher felt is over.</summary>
    private void StandUp()
    {
        _reactions++;
        if (girlIconSkeleton is { AnimationName: Happy or Sad } girl && girlIdleStates.Count > 0)
            girl.SetAnimation(0, girlIdleStates[0].girlState.ToString(), false);
        PlayTopGirlIdleAnim();
    }

    private void PlayTopGirlSuccessAnim() => React("xiyuechufa", Happy);

    private void PlayTopGirlFailAnim() => React("jusangchufa", Sad);

    private void React(string first, string then)
    {
        const float seconds = 2;
        if (girlIconSkeleton is not { } girl || girl == null) return;
        StopRoutine(idleRoutine);
        UnRegisterAll(); // the end of this is no reason to wait again
        girl.SetAnimation(0, first, false);
        int reaction = ++_reactions;
        // It goes on while the screen is hidden, and ends with it.
        Timers.Start(() =>
        {
            if (girl != null && reaction == _reactions) girl.SetAnimation(0, then, true);
        }, seconds);
    }

    private static GirlIdleState CalculateProb(List<GirlAnim> probs)
    {
        float left = probs.Sum(each => each.prob) * EngineRandom.Range(0f, 1f);
        foreach (var each in probs)
        {
            if (left < each.prob) return each.girlState;
            left -= each.prob;
        }
        return probs[^1].girlState;
    }

    /// <summary>Calls once, at the next end of any clip.</summary>
    private void AddCompleteCallBack(Action action)
    {
        if (girlIconSkeleton?.State is not { } state) return;
        void Complete()
        {
            UnRegisterAll();
            action();
        }
        state.Completed += Complete;
        unRegisterEventActions.Add(() => state.Completed -= Complete);
    }

    private void UnRegisterAll()
    {
        foreach (var unRegister in unRegisterEventActions) unRegister();
        unRegisterEventActions.Clear();
    }
}
