using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays a figure that plays an idle animation from time to time.</summary>
public abstract class ZEraseIdlingView : ZEraseElementView
{
    /// <summary>The shortest and the longest time in seconds between two idle animations.</summary>
    public float idleLowerLimit, idleUpperLimit;

    private readonly List<Action> unRegisterEventActions = [];
    private Routine? idleRoutine;

    protected Skeleton? Figure { get; set; }

    protected Renderer? FigureRenderer => Figure == null ? null : Figure.Renderer;

    public override void Reset()
    {
        base.Reset();
        StopIdlePause();
    }

    /// <summary>Plays an idle animation, and repeats this after a pause.</summary>
    protected abstract void Idle();

    /// <summary>Plays an idle animation and then the standing animation until the next idle animation begins.</summary>
    protected void PlayIdle(string action, Func<string> standing)
    {
        Play(action, false);
        AddCompleteCallBack(() =>
        {
            Play(standing(), false);
            IdleAfter(EngineRandom.Range(idleLowerLimit, idleUpperLimit));
        });
    }

    protected void IdleAfter(float seconds)
    {
        StopIdlePause();
        idleRoutine = this.Delay(seconds, Idle);
    }

    protected void StopIdlePause()
    {
        StopRoutine(idleRoutine);
        idleRoutine = null;
    }

    protected void Play(string clip, bool isLoop)
    {
        if (Figure != null) Figure.SetAnimation(0, clip, isLoop);
    }

    /// <summary>Calls the action when a clip has completed. All actions that are registered by then are removed.</summary>
    protected void AddCompleteCallBack(Action? action)
    {
        if (Figure == null || Figure.State is not { } state) return;
        state.Completed += Completed;
        unRegisterEventActions.Add(() => state.Completed -= Completed);

        void Completed()
        {
            UnRegisterAll();
            action?.Invoke();
        }
    }

    protected void UnRegisterAll()
    {
        foreach (var unregister in unRegisterEventActions) unregister();
        unRegisterEventActions.Clear();
    }

    /// <summary>Draws a random entry by weight. If the drawn number exceeds all weights, the last entry is returned.</summary>
    protected static T Draw<T>(List<T> entries, Func<T, float> weight, float times = 1)
    {
        float total = 0;
        foreach (var entry in entries) total += weight(entry);
        float draw = times * total * EngineRandom.Range(0f, 1f);
        foreach (var entry in entries)
        {
            if (draw < weight(entry)) return entry;
            draw -= weight(entry);
        }
        return entries[^1];
    }
}
