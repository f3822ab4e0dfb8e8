using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Notifies the components on an animator's object when the animator enters or leaves this state.</summary>
public class AnimationStateChangeDispatcher : StateBehavior
{
    public string param = "";
    private int _animationHash;
    private float _normalizeTime;

    public override void OnStateEnter(Animator animator, AnimatorStateInfo state, int layer)
    {
        (_animationHash, _normalizeTime) = (state.FullPathHash, state.NormalizedTime);
        foreach (var target in animator.SceneObject.GetComponents<IAnimationStateChangeTarget>())
            target.OnAnimationEnter(_animationHash, _normalizeTime, param);
    }

    public override void OnStateExit(Animator animator, AnimatorStateInfo state, int layer)
    {
        _animationHash = state.FullPathHash;
        foreach (var target in animator.SceneObject.GetComponents<IAnimationStateChangeTarget>()) target.OnAnimationExit(_animationHash, param);
    }
}
