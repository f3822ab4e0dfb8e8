/*
 * Builds and runs the playables of a timeline: one for each clip that has an asset on a track that
 * is not muted, and a mixer where the track creates one. Each evaluation first sets times and
 * weights and pauses the clips that were left, then starts the entered ones, then runs
 * PrepareFrame on all active playables before ProcessFrame, and last sends signals. Callbacks can
 * destroy the graph in the middle of this, so the steps test _isOver as they go. Weight above 0 is
 * the one test for being inside a clip.
 */
using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>The runtime state of a timeline in one director: the playables of all its tracks.</summary>
public sealed class PlayableGraph
{
    /// <summary>
    /// Clips keeps the track's order by start, since WeightOf compares a clip only with its direct
    /// neighbors.
    /// </summary>
    private sealed record Row(TimelineTrack Track, EngineObject? Target, Playable? Mixer, List<(TimelineClip Clip, Playable Playable)> Clips);

    private readonly List<Row> _rows = [];
    private bool _isOver;

    internal PlayableGraph(TimelineAsset asset, SceneObject owner, IReferenceTable? resolver)
    {
        Resolver = resolver;
        foreach (var track in asset.Tracks)
        {
            if (track.Muted) continue;
            EngineObject? target = track.Target.Resolve<EngineObject>(resolver);
            // Only a track without a name falls back to the owner. A name that finds nothing
            // leaves the target null, so the wrong object is not animated.
            if (target == null) target = string.IsNullOrEmpty(track.Target.Name) ? owner : null;
            var clips = new List<(TimelineClip, Playable)>();
            foreach (var clip in track.Clips)
            {
                if (clip.Asset == null) continue;
                // A clip whose creation throws is logged and left out. Mixer inputs therefore
                // match the row's clips by index, not the track's list.
                Playable.Guard(() =>
                {
                    var playable = clip.Asset.CreatePlayable(this, owner);
                    playable.Duration = clip.Duration;
                    clips.Add((clip, playable));
                });
            }
            var mixer = track.CreateMixer(this, owner, clips.Count);
            foreach (var (_, playable) in clips) mixer?.AddInput(playable);
            if (mixer != null) mixer.Duration = asset.Duration;
            _rows.Add(new(track, target, mixer, clips));
        }
        // Runs after all rows exist, and OnGraphStart only after every OnPlayableCreate, so a
        // behavior can rely on the others being there.
        ForEach(static playable => playable.Behavior.OnPlayableCreate(playable));
        ForEach(static playable => playable.Behavior.OnGraphStart(playable));
    }

    /// <summary>Finds the scene objects for the clips, usually the director.</summary>
    public IReferenceTable? Resolver { get; }

    /// <summary>Brings all tracks to a point in time.</summary>
    /// <param name="from">The previous time, which is later than the new one after a jump back.</param>
    internal void Evaluate(double from, double time, float deltaTime, bool isPlaying, bool isFirst)
    {
        var frame = new PlayableFrame(deltaTime, PlayState.Playing, 1);
        foreach (var row in _rows)
        {
            if (row.Mixer is { } mixer) (mixer.Time, mixer.Weight) = (time, 1);
            for (int i = 0; i < row.Clips.Count; i++)
            {
                var (clip, playable) = row.Clips[i];
                playable.Weight = WeightOf(row, i, time);
                // With ClipIn 0.5, Start 2 and Speed 2, timeline time 3 gives clip time 2.5. A
                // clip that was left keeps its last time.
                if (playable.Weight > 0) playable.Time = clip.ClipIn + (time - clip.Start) * clip.Speed;
                // Clips that were left are ended before new ones begin.
                else playable.SetState(PlayState.Paused, frame);
                if (_isOver) return;
            }
        }
        foreach (var row in _rows)
        {
            // When a paused timeline is evaluated, OnPlay is not called, but the frame callbacks
            // below still run and show the moment.
            if (isPlaying) row.Mixer?.SetState(PlayState.Playing, frame);
            foreach (var (_, playable) in row.Clips)
                if (isPlaying && playable.Weight > 0)
                    playable.SetState(PlayState.Playing, frame);
            if (_isOver) return;
        }
        Run(frame, prepare: true);
        Run(frame, prepare: false);
        // Signals are sent only when playing forward; a paused evaluation or a step back sends
        // none.
        if (!isPlaying || time < from) return;
        foreach (var row in _rows)
            if (!_isOver && row.Track is SignalTrack signals)
                signals.Tell(row.Target, from, time, isFirst);
    }

    internal void Pause() => ForEach(static playable => playable.SetState(PlayState.Paused, default));

    internal void Destroy()
    {
        if (_isOver) return;
        // Must come before _isOver is set and before the stop callbacks, so that playing behaviors
        // get OnPause first. SetState skips those already paused.
        Pause();
        _isOver = true;
        ForEach(static playable => playable.Behavior.OnGraphStop(playable));
        ForEach(static playable => playable.Behavior.OnPlayableDestroy(playable));
    }

    // Runs the clips before the track that mixes them.
    private void Run(PlayableFrame frame, bool prepare)
    {
        foreach (var row in _rows)
        {
            foreach (var (_, playable) in row.Clips) Run(playable, frame, prepare, row.Target);
            if (row.Mixer != null) Run(row.Mixer, frame, prepare, row.Target);
        }
    }

    private void Run(Playable playable, PlayableFrame frame, bool prepare, EngineObject? target)
    {
        if (_isOver || playable.Weight <= 0) return;
        frame = frame with { Weight = playable.Weight };
        try
        {
            if (prepare) playable.Behavior.PrepareFrame(playable, frame);
            else playable.Behavior.ProcessFrame(playable, frame, target);
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    // Where two clips overlap, the weight shifts evenly from the earlier to the later one.
    private static float WeightOf(Row row, int index, double time)
    {
        var clip = row.Clips[index].Clip;
        bool isLast = index == row.Clips.Count - 1;
        // At its exact end a clip gives way to the next one, but the last clip still shows there,
        // and a clip of zero duration shows at its single moment.
        if (time < clip.Start || time > clip.End || time == clip.End && clip.Duration > 0 && !isLast) return 0;
        double weight = 1;
        // With clips at 0 to 4 and 3 to 6, time 3.25 gives the later one 0.25 here and the earlier
        // one 0.75 below.
        if (index > 0 && row.Clips[index - 1].Clip.End is var before && before > clip.Start && time < before)
            weight = (time - clip.Start) / (before - clip.Start);
        if (!isLast && row.Clips[index + 1].Clip.Start is var after && after < clip.End && time > after) weight *= 1 - (time - after) / (clip.End - after);
        // At the first moment of an overlap the share is 0; the small minimum keeps the clip
        // counted as inside, so it is started and run.
        return (float)Math.Max(weight, 1e-4);
    }

    /// <summary>
    /// Calls the mixer before its clips, the reverse of Run, and guards each call so that one
    /// failure does not skip the rest.
    /// </summary>
    private void ForEach(Action<Playable> call)
    {
        foreach (var row in _rows)
        {
            if (row.Mixer is { } mixer) Playable.Guard(() => call(mixer));
            foreach (var (_, playable) in row.Clips) Playable.Guard(() => call(playable));
        }
    }
}
