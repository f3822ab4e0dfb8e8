using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;

namespace Cinderhold;

// The spectator of the battle.
public partial class ZEraseNormalBattleView
{
    private const string Happy = "xiyue", Sad = "jusang";

    public List<GirlAnim> girlIdleStates = [];
    public Skeleton? girlIconSkeleton;
    public UIPlaceHolderWidget? skeletonWidget;

    private readonly List<Action> unRegisterEventActions = [];
    private Routine? idleRoutine;

    /// <summary>The number of reactions so far. It prevents the second part of an earlier reaction from being played.</summary>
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

    /// <summary>Ends the spectator's reaction when a battle starts or is continued after a defeat.</summary>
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
        UnRegisterAll(); // the idle animation must not continue when this clip ends
        girl.SetAnimation(0, first, false);
        int reaction = ++_reactions;
        // The timer keeps running while the screen is hidden, and does nothing after the screen was destroyed.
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

    /// <summary>Calls the action once, when the current clip has completed.</summary>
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
