using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts the movements of a crowd out of step.</summary>
public class AnimatorRandomPlayer : Component
{
    public Animator?[] anis = [];

    /// <summary>One is chosen for each; "" is what it does now.</summary>
    public string[] stateNames = [];

    private void OnActivated()
    {
        if (stateNames.Length == 0) return;
        foreach (var animator in anis)
        {
            if (animator == null) continue;
            string name = stateNames[EngineRandom.Range(0, stateNames.Length)];
            int state = string.IsNullOrEmpty(name) ? animator.GetCurrentStateInfo(0).FullPathHash : Animator.StringToHash(name);
            animator.Play(state, 0, EngineRandom.Value);
        }
    }
}
