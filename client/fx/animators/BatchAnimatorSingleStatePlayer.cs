using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Puts many animators into the same state.</summary>
public class BatchAnimatorSingleStatePlayer : Component
{
    public Animator[] anis = [];
    public string initStateName = "";

    /// <summary>Each animator starts the state at a random moment.</summary>
    public bool needRandom;

    /// <summary>Plays a state on all animators. An empty name selects the current state of the first animator.</summary>
    public void SwitchState(string stateName)
    {
        if (anis.Length == 0) return;
        int state = string.IsNullOrEmpty(stateName) ? anis[0].GetCurrentStateInfo().FullPathHash : Animator.StringToHash(stateName);
        foreach (var animator in anis)
            if (needRandom) animator.Play(state, 0, EngineRandom.Range(0f, 1f));
            else animator.Play(state);
    }

    public void Play() => DoChangeAnimatorState(true);
    public void Stop() => DoChangeAnimatorState(false);

    public void DoChangeAnimatorState(bool enable)
    {
        foreach (var animator in anis) animator.Enabled = enable;
    }

    private void OnCreated() => SwitchState(initStateName);
}
