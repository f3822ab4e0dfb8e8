/*
 * Runs a small state machine over a controller's states and poses the object from one state, or
 * from two during a fade. Animate is called once per frame while the component is active and
 * passes the frame's time to Step, which takes a due transition, advances the states and applies
 * their weighted clips. The state list and parameter values are built lazily by Prepare, so
 * methods that read or change them call it first. Go is the one place where a state is entered,
 * whether through Play, CrossFade, a transition or the initial start.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>
/// Plays the states of an <see cref="AnimatorController"/> and fades between them. Parameters decide when a state changes.
/// </summary>
public class Animator : Component, IAnimated
{
    private readonly List<AnimatorState> _states = [];
    /// <summary>
    /// Parameter values by name hash. The kinds share this one float store: a trigger is 1 when set
    /// and 0 when reset.
    /// </summary>
    private readonly Dictionary<int, float> _values = [];
    private AnimatorController? _controller;
    private ClipPose? _pose;
    /// <summary>
    /// _next is set only during a fade; _current is then the state that fades out.
    /// </summary>
    private AnimatorState? _current, _next;
    /// <summary>
    /// Seconds since the fade began, and its full length, which is above 0 whenever _next is set.
    /// </summary>
    private float _fade, _fadeLength;
    /// <summary>
    /// The frame in which a state was last entered or the states were last rebuilt.
    /// </summary>
    private int _playedIn;
    private bool _isReady;

    [Authored]
    public AnimatorController? Controller
    {
        get => _controller;
        set
        {
            _controller = value;
            // The states are rebuilt at the next Prepare, not here. Assigning the same controller
            // again also restarts it and resets its parameters.
            _isReady = false;
        }
    }

    /// <summary>The speed factor; at 0 the animation stands still.</summary>
    [Authored] public float Speed { get; set; } = 1;
    [Authored] public bool IsUnscaled { get; set; }
    /// <summary>
    /// Whether the animation continues where it was when its object becomes active again, instead of starting from the first state.
    /// </summary>
    [Authored] public bool KeepsStateWhileInactive { get; set; }

    public IReadOnlyList<AnimatorController.Parameter> Parameters => _controller?.Parameters ?? [];

    /// <summary>The hash by which states and parameters are addressed.</summary>
    public static int StringToHash(string? name)
    {
        // Each UTF-16 unit is mixed in by XOR and a multiplication that relies on uint wrapping
        // around. Names are case-sensitive, and null gives the same hash as "".
        uint hash = 2166136261;
        foreach (char letter in name ?? "") hash = (hash ^ letter) * 16777619;
        return (int)hash;
    }

    public AnimatorStateInfo GetCurrentStateInfo(int layer = 0)
    {
        Prepare();
        return _current?.Info ?? default;
    }

    public bool HasState(int layer, int nameHash)
    {
        Prepare();
        return _states.Exists(state => state.Is(nameHash));
    }

    public void Play(string name, int layer = 0, float? normalizedTime = null) => Play(StringToHash(name), layer, normalizedTime);

    /// <summary>Switches to a state at once. Without a time, a state that already plays goes on.</summary>
    public void Play(int nameHash, int layer = 0, float? normalizedTime = null)
    {
        Prepare();
        if (_states.Find(state => state.Is(nameHash)) is not { } next)
        {
            Log.Warning($"{Name} has no state of that name to play", this);
            return;
        }
        // During a fade this shortcut is not taken, even for the current state: the fade is
        // dropped and the state starts again from 0.
        if (next == _current && _next == null && normalizedTime == null) return;
        // Go without a fade exits only _current, so the state that was fading in must get its exit
        // here.
        _next?.Exit();
        _next = null;
        Go(next, 0, normalizedTime ?? 0);
    }

    public void CrossFade(string name, float normalizedDuration, int layer = 0, float normalizedTime = 0) =>
        CrossFade(StringToHash(name), normalizedDuration, layer, normalizedTime);

    /// <param name="normalizedDuration">The length of the fade, as a share of the length of the current state.</param>
    public void CrossFade(int nameHash, float normalizedDuration, int layer = 0, float normalizedTime = 0)
    {
        Prepare();
        // The share becomes seconds here: 0.25 of a 2-second state gives a fade of 0.5 seconds.
        if (_states.Find(state => state.Is(nameHash)) is { } next) Go(next, normalizedDuration * (_current?.Length ?? 0), normalizedTime);
        else Log.Warning($"{Name} has no state of that name to fade to", this);
    }

    public void SetTrigger(string name) => SetTrigger(StringToHash(name));
    public void SetTrigger(int nameHash) => SetFloat(nameHash, 1);
    public void ResetTrigger(string name) => ResetTrigger(StringToHash(name));
    public void ResetTrigger(int nameHash) => SetFloat(nameHash, 0);
    public void SetFloat(string name, float value) => SetFloat(StringToHash(name), value);

    /// <summary>Sets a parameter; one that the controller does not have is ignored.</summary>
    public void SetFloat(int nameHash, float value)
    {
        Prepare();
        if (_values.ContainsKey(nameHash)) _values[nameHash] = value;
    }

    public float GetFloat(string name) => GetFloat(StringToHash(name));
    public float GetFloat(int nameHash)
    {
        Prepare();
        return _values.GetValueOrDefault(nameHash);
    }

    /// <summary>Advances the animation by some seconds at once.</summary>
    public void Step(float seconds)
    {
        Prepare();
        if (_current == null) return;
        // Transitions are judged on the time reached by the previous step, and a state entered
        // here is already advanced by this one.
        TakeTransition();
        _current.Advance(seconds);
        if (_next != null)
        {
            _next.Advance(seconds);
            _fade += seconds;
            if (_fade >= _fadeLength)
            {
                _current.Exit();
                (_current, _next) = (_next, null);
            }
        }
        // Method calls of a clip or a behavior may have destroyed this component during Advance,
        // so it is checked before the object is posed.
        if (IsDestroyed) return;
        _pose ??= new ClipPose(SceneObject);
        // The two weights add up to 1: after 0.1 of 0.5 seconds, the old state has 0.8 and the new
        // one 0.2.
        float part = _next == null ? 0 : _fade / _fadeLength;
        _current.Ask(_pose, 1 - part);
        _next?.Ask(_pose, part);
        _pose.Apply();
    }

    void IAnimated.Animate()
    {
        // If a state was entered earlier in this frame, no time passes, so its starting pose is
        // shown before it moves on.
        float seconds = _playedIn == Time.FrameCount ? 0 : IsUnscaled ? Time.UnscaledDeltaTime : Time.DeltaTime;
        Step(seconds * Speed);
    }

    private protected override void OnActivating()
    {
        // A state that was set in this frame, while the object was still inactive, is kept.
        if (!KeepsStateWhileInactive) _isReady &= _playedIn == Time.FrameCount;
        Animations.Add(this);
    }

    private protected override void OnDeactivating() => Animations.Remove(this);

    private void Prepare()
    {
        if (_isReady) return;
        // Set before the work below, because entering the first state may run behaviors or read a
        // speed parameter, and both can lead back into Prepare.
        _isReady = true;
        _states.Clear();
        _values.Clear();
        // Cleared so that Go enters the first state directly. States of the previous build are
        // dropped without their exit calls.
        _current = null;
        _next = null;
        _playedIn = Time.FrameCount;
        if (_controller == null) return;
        // Parameters are filled before a state is entered, since the info passed to its behaviors
        // may read one as a speed factor.
        foreach (var parameter in _controller.Parameters) _values[parameter.NameHash] = parameter.Value;
        _states.AddRange(_controller.States.Select(state => new AnimatorState(this, state)));
        if (_states.Count > 0) Go(_states[0], 0, 0);
    }

    private void Go(AnimatorState to, float fadeSeconds, float normalizedTime)
    {
        _playedIn = Time.FrameCount;
        // A fade needs two different states; otherwise the switch is immediate, and fading to the
        // current state restarts it.
        if (fadeSeconds <= 0 || _current == null || to == _current)
        {
            _current?.Exit();
            _current = to;
        }
        else
        {
            _next?.Exit();
            _next = to;
            _fade = 0;
            _fadeLength = fadeSeconds;
        }
        to.Enter(normalizedTime);
    }

    private void TakeTransition()
    {
        // No transition is considered while a fade runs, so triggers set meanwhile stay set until
        // it ends.
        if (_next != null || Choose() is not { } chosen) return;
        // Triggers are used up only by the transition that is chosen, and before the new state is
        // entered, so its behaviors can set them again.
        foreach (var condition in chosen.When)
            if (KindOf(condition.Parameter) == AnimatorParameterKind.Trigger) ResetTrigger(condition.Parameter);
        if (_states.Find(state => state.Is(StringToHash(chosen.To))) is { } next) Go(next, chosen.Fade, 0);
    }

    private AnimatorController.Transition? Choose()
    {
        // The current state is excluded as a target here; otherwise a condition that stays true
        // would restart it in every step.
        foreach (var transition in _controller!.FromAnyState)
            if (Holds(transition) && !_current!.Is(StringToHash(transition.To))) return transition;
        foreach (var transition in _current!.Transitions)
            if (Holds(transition)) return transition;
        return null;
    }

    private bool Holds(AnimatorController.Transition transition)
    {
        // With neither a time nor conditions, a transition waits for the end of the clip (1). An
        // After of 0.75 on a 2-second clip means 1.5 seconds; the time is not wrapped, so it stays
        // reached in later loops.
        if (_current!.NormalizedTime < (transition is { After: < 0, When.Count: 0 } ? 1 : transition.After)) return false;
        foreach (var condition in transition.When)
        {
            // A parameter that the controller lacks reads as 0, so IfNot holds for it.
            float value = GetFloat(condition.Parameter);
            bool holds = condition.Is switch
            {
                AnimatorCompare.If => value != 0,
                AnimatorCompare.IfNot => value == 0,
                AnimatorCompare.Greater => value > condition.Than,
                AnimatorCompare.Less => value < condition.Than,
                AnimatorCompare.Equal => value == condition.Than,
                _ => value != condition.Than,
            };
            if (!holds) return false;
        }
        return true;
    }

    /// <summary>
    /// An unknown name counts as Float, the default kind, and is therefore not reset as a trigger.
    /// </summary>
    private AnimatorParameterKind KindOf(string parameter) => _controller!.Parameters.Find(known => known.Name == parameter)?.Kind ?? default;
}
