using System;
using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>What a timeline does at its end: stop, start again, or keep showing its last moment.</summary>
public enum DirectorWrap { None, Loop, Hold }

/// <summary>Plays a timeline and supplies the scene objects that it refers to.</summary>
public sealed class TimelineDirector : Component, IAnimated, IReferenceTable
{
    [Authored]
    public struct Reference
    {
        public string Name;
        public EngineObject? Value;
    }

    private PlayableGraph? _graph;
    private double _shown;
    private bool _isFirst;
    private int _playedIn;

    [Authored] public TimelineAsset? Asset { get; set; }
    [Authored] public bool PlayOnAwake { get; set; } = true;
    [Authored] public DirectorWrap Wrap { get; set; }
    [Authored] public double InitialTime { get; set; }
    [Authored] public bool IsUnscaled { get; set; }
    [Authored] public List<Reference> References { get; set; } = [];

    /// <summary>Raised when the timeline has ended or was stopped.</summary>
    public event Action<TimelineDirector>? Stopped;
    public event Action<TimelineDirector>? Played;
    public event Action<TimelineDirector>? Paused;

    /// <summary>The current time. After a change, the picture follows in the next frame, or with <see cref="Evaluate"/>.</summary>
    public double Time { get; set; }
    public double Duration => Asset == null ? 0 : Asset.Duration;
    public PlayState State { get; private set; }

    public void Play(TimelineAsset asset)
    {
        if (Asset != asset) Stop();
        Asset = asset;
        Play();
    }

    /// <summary>Starts the timeline, or resumes it after a pause.</summary>
    public void Play()
    {
        if (State == PlayState.Playing || Asset == null) return;
        if (_graph == null && Time == 0) Time = InitialTime;
        State = PlayState.Playing;
        _playedIn = Engine.Time.FrameCount;
        Played?.Invoke(this);
    }

    public void Resume() => Play();

    public void Pause()
    {
        if (State == PlayState.Paused) return;
        State = PlayState.Paused;
        _graph?.Pause();
        Paused?.Invoke(this);
    }

    /// <summary>Stops the timeline and resets its time. Objects stay where the timeline has moved them.</summary>
    public void Stop()
    {
        if (_graph == null && State == PlayState.Paused) return;
        State = PlayState.Paused;
        var graph = _graph;
        _graph = null;
        Time = 0;
        graph?.Destroy();
        Stopped?.Invoke(this);
    }

    /// <summary>Shows the current time at once.</summary>
    public void Evaluate() => Evaluate(0);

    public EngineObject? GetReference(string name)
    {
        foreach (var reference in References)
            if (reference.Name == name)
                return reference.Value;
        return null;
    }

    public void SetReference(string name, EngineObject? value)
    {
        References.RemoveAll(reference => reference.Name == name);
        References.Add(new() { Name = name, Value = value });
    }

    void IAnimated.Animate()
    {
        if (State != PlayState.Playing) return;
        float seconds = _playedIn == Engine.Time.FrameCount ? 0 : IsUnscaled ? Engine.Time.UnscaledDeltaTime : Engine.Time.DeltaTime;
        double end = Duration;
        Time += seconds;
        bool isOver = Time >= end - 1e-6;
        if (isOver && Wrap == DirectorWrap.Loop && end > 0)
        {
            double rest = (Time - end) % end;
            Time = end;
            Evaluate(seconds);
            if (State != PlayState.Playing || Time != end) return;
            Time = Math.Max(0, rest);
            _shown = 0;
            _isFirst = true;
            Evaluate(0);
            return;
        }
        if (isOver) Time = end;
        Evaluate(seconds);
        // A clip may have jumped to another time.
        if (isOver && State == PlayState.Playing && Time >= end - 1e-6 && Wrap == DirectorWrap.None) Stop();
    }

    private void Evaluate(float seconds)
    {
        if (Asset == null) return;
        if (_graph == null)
        {
            _graph = new PlayableGraph(Asset, SceneObject, this);
            (_shown, _isFirst) = (Time - seconds, true);
        }
        // After a jump, only the clips between the jump's target and the current time are played.
        bool jumped = Math.Abs(Time - seconds - _shown) > 1e-6;
        double from = jumped ? Time - seconds : _shown;
        bool isFirst = _isFirst || jumped;
        _isFirst = isFirst && State != PlayState.Playing;
        _shown = Time;
        _graph.Evaluate(from, Time, seconds, State == PlayState.Playing, isFirst);
    }

    internal override void OnStarting()
    {
        if (PlayOnAwake) Play();
    }

    private protected override void OnActivating()
    {
        Animations.Add(this);
        if (PlayOnAwake && HadFirstFrame) Play();
    }

    private protected override void OnDeactivating()
    {
        Animations.Remove(this);
        Stop();
    }
}
