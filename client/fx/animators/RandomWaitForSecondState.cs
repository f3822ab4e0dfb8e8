using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A state in which the figure stands still for a random time.</summary>
public class RandomWaitForSecondState : RandomNextState
{
    public float minWaitTime = 1, maxWaitTime = 1;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) =>
        Begin(animator, state, minWaitTime == maxWaitTime ? minWaitTime : EngineRandom.Range(minWaitTime, maxWaitTime));

    public override void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer)
    {
        if (IsOver) Leave(animator);
    }
}
