namespace Cinderhold;

/// <summary>A component on an animator's object that is notified when a state of the animator begins or ends.</summary>
public interface IAnimationStateChangeTarget
{
    void OnAnimationEnter(int animationHash, float normalizedTime, string param);
    void OnAnimationExit(int animationHash, string param);
}
