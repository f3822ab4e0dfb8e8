using System.Collections.Generic;

namespace Cinderhold.Engine;

/// <summary>Plays animation clips on its object by name.</summary>
public class ClipPlayer : Component, IAnimated
{
    [Authored] private AnimationClip? _clip;
    [Authored] private readonly List<AnimationClip> _clips = [];

    private readonly List<ClipState> _states = [];
    private readonly Queue<(string Name, float Seconds)> _queue = [];
    private ClipPose? _pose;
    private bool _isListed;

    /// <summary>Whether the default clip plays as soon as the object is active.</summary>
    [Authored] public bool PlayAutomatically { get; set; } = true;

    /// <summary>The default clip, which plays when no name is given.</summary>
    public AnimationClip? Clip
    {
        get => _clip;
        set
        {
            _clip = Current = value;
            if (value != null && GetClip(value.Name) == null) Add(value);
        }
    }

    /// <summary>The clip that was played or chosen last; null before the first.</summary>
    public AnimationClip? Current { get; private set; }

    /// <summary>Whether any clip plays.</summary>
    public bool IsPlaying => _states.Exists(static state => state.Enabled);

    /// <summary>The playing state of a clip; null when there is no clip of this name.</summary>
    public ClipState? this[string name]
    {
        get
        {
            foreach (var state in States())
                if (state.Name == name) return state;
            return null;
        }
    }

    public void Add(AnimationClip clip) => Add(clip, clip.Name);

    /// <summary>Adds a clip, or replaces the clip that has this name.</summary>
    public void Add(AnimationClip clip, string name)
    {
        Remove(name);
        States().Add(new ClipState(name, clip, SceneObject));
    }

    public void Remove(string name) => States().RemoveAll(state => state.Name == name);

    public AnimationClip? GetClip(string name) => this[name]?.Clip;

    public bool IsPlayingClip(string name) => this[name] is { Enabled: true };

    /// <summary>Plays the default clip.</summary>
    public bool Play() => _clip != null && Play(_clip.Name);

    /// <summary>Plays a clip from its start and stops all others. False when there is no clip of this name.</summary>
    public bool Play(string name)
    {
        if (this[name] is not { } state) return false;
        _queue.Clear();
        foreach (var other in _states)
            if (other != state) other.Stop();
        Start(state, 1);
        return true;
    }

    /// <summary>Fades from the clips that play to another clip.</summary>
    public void CrossFade(string name, float seconds = 0.3f)
    {
        if (this[name] is not { } state) return;
        bool alone = !IsPlaying;
        foreach (var other in _states)
            if (other != state && other.Enabled) other.Fade(0, seconds);
        if (state is { Enabled: true, IsFadingOut: false }) return;
        Start(state, alone ? 1 : 0);
        if (!alone) state.Fade(1, seconds);
    }

    /// <summary>Fades to another clip once all clips that play now have ended.</summary>
    public void CrossFadeQueued(string name, float seconds = 0.3f)
    {
        if (IsPlaying) _queue.Enqueue((name, seconds));
        else CrossFade(name, seconds);
    }

    /// <summary>Stops all clips; the object keeps its present pose.</summary>
    public void Stop()
    {
        _queue.Clear();
        foreach (var state in States()) state.Stop();
    }

    public void Stop(string name) => this[name]?.Stop();

    /// <summary>Shows the first frame of the clip that was played last.</summary>
    public void Rewind()
    {
        foreach (var state in States()) state.Time = 0;
        if (Current != null) Show(Current, 0);
    }

    public void Rewind(string name)
    {
        if (this[name] is not { } state) return;
        state.Time = 0;
        Show(state.Clip, 0);
    }

    private ClipPose Pose => _pose ??= new ClipPose(SceneObject);

    private void Show(AnimationClip clip, float place)
    {
        Pose.Ask(clip, place, 1);
        Pose.Apply();
    }

    private List<ClipState> States()
    {
        if (_isListed) return _states;
        _isListed = true;
        foreach (var clip in _clips) _states.Add(new ClipState(clip.Name, clip, SceneObject));
        if (_clip != null && !_clips.Contains(_clip)) _states.Add(new ClipState(_clip.Name, _clip, SceneObject));
        return _states;
    }

    private void Start(ClipState state, float weight)
    {
        state.Start(weight);
        Current = state.Clip;
    }

    internal override void OnStarting()
    {
        if (PlayAutomatically && !IsPlaying) Play();
    }

    private protected override void OnActivating() => Animations.Add(this);
    private protected override void OnDeactivating() => Animations.Remove(this);

    void IAnimated.Animate()
    {
        bool moved = false;
        for (int i = 0; i < _states.Count; i++)
        {
            var state = _states[i];
            if (!state.Enabled) continue;
            bool goesOn = state.Advance(Time.DeltaTime);
            if (IsDestroyed) return;
            if (!state.Enabled) continue; // one of the clip's method calls stopped it
            Pose.Ask(state.Clip, state.Clip.PlaceAt(state.Seconds, state.Wrap), state.Weight);
            moved = true;
            if (!goesOn) state.Stop();
        }
        if (moved) Pose.Apply();
        if (_queue.Count == 0 || IsPlaying) return;
        var (name, seconds) = _queue.Dequeue();
        CrossFade(name, seconds);
    }
}
