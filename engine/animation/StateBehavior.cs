namespace Cinderhold.Engine;

/// <summary>
/// Code that runs while an animator is in a state. The controller lists the derived classes at the state; each animator has its own
/// instances.
/// </summary>
[Authored]
public abstract class StateBehavior
{
    public virtual void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public virtual void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) { }
    public virtual void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
