using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A state that the animator leaves after some time, for one of several others.</summary>
public abstract class RandomNextState : StateBehavior
{
    private const int None = int.MinValue;

    public string[] nextStates = [];

    private double _startTime;
    private float _waitTime;
    private int _nextStateId = None;

    protected bool IsOver => Time.Now - _startTime >= _waitTime;

    protected void Begin(Animator animator, AnimatorStateInfo state, float seconds)
    {
        _startTime = Time.Now;
        _waitTime = seconds / state.SpeedMultiplier;
        _nextStateId = None;
        if (nextStates.Length == 0) return;
        _nextStateId = AnimationConfig.StringToHash(nextStates.Length == 1 ? nextStates[0] : nextStates[EngineRandom.Range(0, nextStates.Length)]);
        animator.ResetTrigger(_nextStateId);
    }

    /// <summary>Triggers the change to the next state, once for each time that this state is entered.</summary>
    protected void Leave(Animator animator)
    {
        if (_nextStateId == None) return;
        animator.SetTrigger(_nextStateId);
        _nextStateId = None;
    }
}
