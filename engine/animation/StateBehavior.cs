namespace Cinderhold.Engine;

/// <summary>
/// Code that runs while an animator is in a state. Derive from it; a controller lists them at the state by their class.
/// Each animator has its own.
/// </summary>
[Authored]
public abstract class StateBehavior
{
    public virtual void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer) { }
    public virtual void OnStateUpdate(Animator animator, AnimatorStateInfo state, int layer) { }
    public virtual void OnStateExit(Animator animator, AnimatorStateInfo state, int layer) { }
}
