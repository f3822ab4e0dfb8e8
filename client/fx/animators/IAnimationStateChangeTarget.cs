namespace Cinderhold;

/// <summary>A component beside an animator that hears when one of its states begins and ends.</summary>
public interface IAnimationStateChangeTarget
{
    void OnAnimationEnter(int animationHash, float normalizedTime, string param);
    void OnAnimationExit(int animationHash, string param);
}
