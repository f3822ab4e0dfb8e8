using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts each animator of a crowd in a random state, at a random moment of it.</summary>
public class AnimatorRandomPlayer : Component
{
    public Animator?[] anis = [];

    /// <summary>Each animator gets one of these states; "" stands for its current state.</summary>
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
