/*
 * Keeps the playing time of one controller state for one animator and passes its events to clip
 * and behaviors. The animator calls Enter, then Advance in each step, then Ask to add the clip to
 * the pose, and Exit when the state is left.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold.Engine;

/// <summary>The runtime data of one state in one animator.</summary>
internal sealed class AnimatorState
{
    private readonly Animator _animator;
    private readonly AnimatorController.State _state;
    private readonly List<StateBehavior> _behaviors;
    private readonly int _nameHash, _fullPathHash, _speedParameter;
    /// <summary>
    /// Not wrapped at the clip's end: it keeps growing over the loops, and PlaceAt folds it into
    /// the clip.
    /// </summary>
    private double _seconds;
    private bool _begun;

    public AnimatorState(Animator animator, AnimatorController.State state)
    {
        _animator = animator;
        _state = state;
        _nameHash = state.NameHash;
        _fullPathHash = state.FullPathHash;
        _speedParameter = state.SpeedParameter == "" ? 0 : Animator.StringToHash(state.SpeedParameter);
        _behaviors = state.Behaviors.Select(behavior => ValueCopy.CopyRecord(behavior)!).ToList();
    }

    public AnimationClip? Clip => _state.Clip;
    public IReadOnlyList<AnimatorController.Transition> Transitions => _state.Transitions;
    /// <summary>
    /// A state without a clip, or with an empty one, counts as 1 second long, which also keeps
    /// NormalizedTime from dividing by zero.
    /// </summary>
    public float Length => Clip is { Length: > 0 } clip ? clip.Length : 1;
    public float NormalizedTime => (float)(_seconds / Length);
    private float Multiplier => _speedParameter == 0 ? 1 : _animator.GetFloat(_speedParameter);

    public AnimatorStateInfo Info => new(_fullPathHash, _nameHash, NormalizedTime, Length, _state.Speed, Multiplier, Clip is { IsLooping: true });

    public bool Is(int hash) => hash == _nameHash || hash == _fullPathHash;

    public void Enter(float normalizedTime)
    {
        _seconds = normalizedTime * Length;
        _begun = false;
        foreach (var behavior in _behaviors) Guard(behavior.OnStateEnter);
    }

    public void Exit()
    {
        foreach (var behavior in _behaviors) Guard(behavior.OnStateExit);
    }

    public void Advance(float seconds)
    {
        double from = _seconds;
        // With a speed of 2 and a parameter of 1.5, 0.1 seconds count as 0.3. Negative speeds stop
        // at 0.
        _seconds = Math.Max(0, _seconds + seconds * _state.Speed * Multiplier);
        // Tell leaves out the start of its range except on the first advance, so a call at time 0
        // is made once on entering.
        bool isFirst = !_begun;
        // Set before Tell, so that a called method which enters this state again keeps the reset
        // made by Enter.
        _begun = true;
        if (Clip != null) Clip.Tell(_animator.SceneObject, from, _seconds, Clip.Wrap, isFirst);
        foreach (var behavior in _behaviors) Guard(behavior.OnStateUpdate);
    }

    public void Ask(ClipPose pose, float weight)
    {
        if (Clip != null) pose.Ask(Clip, Clip.PlaceAt(_seconds, Clip.Wrap), weight);
    }

    private void Guard(Action<Animator, AnimatorStateInfo, int> call)
    {
        // A behavior that throws is logged, and the remaining behaviors and the animation go on.
        try
        {
            call(_animator, Info, 0);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, _animator);
        }
    }
}
