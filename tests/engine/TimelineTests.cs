/*
 * Plays timelines written as JSON and checks what their clips, signals and mixers do, and when.
 * Direct packs the tracks into content in memory, loads them as an asset and gives it to a
 * director on the stage object. Clip behaviours, the Prompter and the Stopped event write to
 * _told, which the tests compare in order. The first step evaluates time 0, so three steps of 0.1
 * seconds leave the director at 0.2.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;
using Cinderhold.Tests.Assets;
using Xunit;

namespace Cinderhold.Tests.Engine;

public sealed class TimelineTests : IDisposable
{
    private readonly World _world = new();
    private readonly SceneObject _stage = new("stage"), _actor = new("actor");
    /// <summary>
    /// Static because the behaviours are created from data and cannot be handed a list. It outlives
    /// a test, so the constructor clears it.
    /// </summary>
    private static readonly List<string> _told = [];

    public TimelineTests() => _told.Clear();
    public void Dispose() => _world.Dispose();

    public sealed class Line : PlayableAsset
    {
        public string Words = "";
        public SceneReference Speaker;
        public LineBehavior Template = new();

        /// <summary>
        /// Words and speaker are set on the behaviour that Create hands back, not on Template, so
        /// clips do not overwrite one another. The speaker is a name until the graph's resolver
        /// turns it into an object; without one the log shows an empty name, as in ": run".
        /// </summary>
        public override Playable CreatePlayable(PlayableGraph graph, SceneObject owner)
        {
            var playable = Playable.Create(graph, Template, out var line);
            (line.Words, line.Speaker) = (Words, Speaker.Resolve<SceneObject>(graph.Resolver));
            return playable;
        }
    }

    /// <summary>
    /// In the log a line that starts reads "speaker: words", one that pauses has "/" before its
    /// words and one that is destroyed "-".
    /// </summary>
    public sealed class LineBehavior : PlayableBehavior
    {
        public string Mood = "";
        internal string Words = "";
        internal SceneObject? Speaker;

        public override void OnPlay(Playable playable, PlayableFrame frame) => _told.Add($"{Speaker?.Name}: {Words}{Mood}");
        public override void OnPause(Playable playable, PlayableFrame frame) => _told.Add("/" + Words);
        public override void OnPlayableDestroy(Playable playable) => _told.Add("-" + Words);
    }

    /// <summary>Jumps back to the start of a clip at its end, a given number of times.</summary>
    public sealed class Repeat : TimelineTrack
    {
        public int Times;

        public override Playable CreateMixer(PlayableGraph graph, SceneObject owner, int inputCount) => Playable.Create(graph, new Mixer { Times = Times });

        public sealed class Mixer : PlayableBehavior
        {
            public int Times;

            public override void ProcessFrame(Playable playable, PlayableFrame frame, EngineObject? target)
            {
                // The count is lowered last in the condition, so frames before 0.3 do not use it
                // up. The small tolerance allows for rounding when steps of 0.1 are added. Both
                // times are fixed here and not taken from the clip.
                if (playable.Graph.Resolver is not TimelineDirector director || playable.Time < 0.3 - 1e-6 || Times-- <= 0) return;
                director.Time = 0.1;
            }
        }
    }

    /// <summary>
    /// The signal tracks name these methods in their "call" entries. The component sits on the same
    /// object as the director, where OnWait looks for it.
    /// </summary>
    public sealed class Prompter : Component
    {
        private void OnCue(string text) => _told.Add("cue " + text);
        private void OnWait() => GetComponent<TimelineDirector>()!.Pause();
    }

    /// <summary>
    /// The caller owns the content and disposes of it after the test. In the raw string only double
    /// braces insert a value; single ones are JSON.
    /// </summary>
    private TimelineDirector Direct(string tracks, out PackedContent content)
    {
        content = new PackedContent(("resources/Scene.data.json", $$"""{ "type": "TimelineAsset", "tracks": [{{tracks}}] }"""),
            ("resources/Walk.clip.json", """{ "curves": { "position.x": [[0, 0, "line"], [1, 10]] } }"""));
        // A mistake in the JSON fails here and not later as a missing log entry.
        Assert.Empty(content.Faults);
        _stage.AddComponent<Prompter>();
        var director = _stage.AddComponent<TimelineDirector>();
        director.Asset = BuiltInAssets.Load<TimelineAsset>("Scene");
        director.SetReference("actor", _actor);
        director.Stopped += _ => _told.Add("end");
        return director;
    }

    [Fact]
    public void Clips_play_as_copies_of_their_templates_in_their_time()
    {
        var director = Direct("""
            { "clips": [{ "start": 0.1, "duration": 0.2, "asset": { "type": "Line", "words": "hide", "speaker": "actor", "template": { "mood": "!" } } },
                        { "start": 0.3, "duration": 0.1, "asset": { "type": "Line", "words": "run" } }] },
            { "type": "AnimationTrack", "target": "actor",
              "clips": [{ "start": 0, "duration": 0.4, "asset": { "type": "AnimationPlayable", "clip": "Walk" } }] },
            { "type": "ActivationTrack", "target": "actor", "clips": [{ "start": 0, "duration": 0.2, "asset": { "type": "ActivationClip" } }] }
            """, out var content);
        using var _ = content;
        _world.Step(3, 0.1f);
        Assert.Equal(["actor: hide!"], _told);
        // The walk goes from 0 to 10 in one second, so at 0.2 it has reached 2.
        Assert.Equal((2f, 0.2), (MathF.Round(_actor.Transform.LocalPosition.X, 3), Math.Round(director.Time, 3)));
        _world.Step(4, 0.1f);
        // A clip that ends is told before the one that starts in the same frame. The behaviours
        // are destroyed only when the whole timeline stops, just before "end".
        Assert.Equal(["actor: hide!", "/hide", ": run", "/run", "-hide", "-run", "end"], _told);
        Assert.Equal((false, PlayState.Paused, 0), (_actor.ActiveSelf, director.State, director.Time));
    }

    [Fact]
    public void Signals_may_hold_it_and_a_mixer_may_send_it_back()
    {
        var director = Direct("""
            { "type": "SignalTrack", "signals": [{ "time": 0, "call": "OnCue", "text": "a" }, { "time": 0.1, "call": "OnCue", "text": "b" },
              { "time": 0.2, "call": "OnWait" }] },
            { "type": "Repeat", "times": 1, "clips": [{ "start": 0, "duration": 0.4, "asset": { "type": "Line", "words": "x" } }] }
            """, out var content);
        using var _ = content;
        // The third step reaches 0.2, where OnWait pauses the director; the other three must not
        // move it.
        _world.Step(6, 0.1f);
        Assert.Equal((PlayState.Paused, 0.2), (director.State, Math.Round(director.Time, 3)));
        Assert.Equal([": x", "cue a", "cue b", "/x"], _told);
        _told.Clear();
        // Time stands exactly on the wait signal. It must not fire again on resuming, or 0.3 would
        // never be reached.
        director.Play();
        _world.Step(3, 0.1f); // to 0.3 and back to 0.1, then on to 0.2, where it waits again
        Assert.Equal([": x", "cue b", "/x"], _told);
        _told.Clear();
        // The line is already paused, so it is destroyed without a second "/x".
        _stage.DestroyNow();
        Assert.Equal(["-x", "end"], _told);
    }
}
