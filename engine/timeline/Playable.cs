using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A behavior within a running timeline: a clip, or a track that mixes its clips.</summary>
public sealed class Playable
{
    private readonly List<Playable> _inputs = [];

    private Playable(PlayableGraph graph, PlayableBehavior behavior) => (Graph, Behavior) = (graph, behavior);

    public PlayableGraph Graph { get; }
    public PlayableBehavior Behavior { get; }
    public PlayState State { get; private set; }

    /// <summary>The time in seconds since the start of the clip or, for a track, of the timeline.</summary>
    public double Time { get; internal set; }
    public double Duration { get; internal set; }
    /// <summary>The weight of the clip, above 0 while the timeline is inside it.</summary>
    public float Weight { get; internal set; }

    public int InputCount => _inputs.Count;
    public Playable GetInput(int index) => _inputs[index];
    public float GetInputWeight(int index) => _inputs[index].Weight;

    /// <summary>Creates a playable with its own copy of a behavior, which has the authored members of the template.</summary>
    public static Playable Create<T>(PlayableGraph graph, T template) where T : PlayableBehavior => Create<T>(graph, template, out _);

    /// <param name="behavior">The copy of the behavior, for setting values that the template cannot contain.</param>
    public static Playable Create<T>(PlayableGraph graph, T template, out T behavior) where T : PlayableBehavior =>
        new(graph, behavior = ValueCopy.CopyRecord<T>(template)!);

    internal void AddInput(Playable input) => _inputs.Add(input);

    internal void SetState(PlayState state, PlayableFrame frame)
    {
        if (State == state) return;
        State = state;
        frame = frame with { EffectivePlayState = state, Weight = Weight };
        Guard(() => { if (state == PlayState.Playing) Behavior.OnPlay(this, frame); else Behavior.OnPause(this, frame); });
    }

    /// <summary>Runs a callback. An exception is logged, and the other behaviors go on.</summary>
    internal static void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }
}
