using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>A behavior in its place in a running timeline: a clip, or a track that mixes the clips below it.</summary>
public sealed class Playable
{
    private readonly List<Playable> _inputs = [];

    private Playable(PlayableGraph graph, PlayableBehavior behavior) => (Graph, Behavior) = (graph, behavior);

    public PlayableGraph Graph { get; }
    public PlayableBehavior Behavior { get; }
    public PlayState State { get; private set; }

    /// <summary>Seconds since the start of its clip; of a track, of the timeline.</summary>
    public double Time { get; internal set; }
    public double Duration { get; internal set; }
    /// <summary>Above 0 while the timeline is inside its clip.</summary>
    public float Weight { get; internal set; }

    public int InputCount => _inputs.Count;
    public Playable GetInput(int index) => _inputs[index];
    public float GetInputWeight(int index) => _inputs[index].Weight;

    /// <summary>With a behavior of its own: the authored members of the template, all else as new.</summary>
    public static Playable Create<T>(PlayableGraph graph, T template) where T : PlayableBehavior => Create<T>(graph, template, out _);

    /// <param name="behavior">To be given what the template cannot know.</param>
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

    /// <summary>An exception in one behavior is logged and leaves the others running.</summary>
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
