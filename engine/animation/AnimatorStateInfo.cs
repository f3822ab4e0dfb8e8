namespace Cinderhold.Engine;

/// <summary>Where an animator is in a state.</summary>
public readonly record struct AnimatorStateInfo(int FullPathHash, int ShortNameHash, float NormalizedTime,
    float Length, float Speed, float SpeedMultiplier, bool Loop)
{
    public bool IsName(string name) => Animator.StringToHash(name) is var hash && (hash == ShortNameHash || hash == FullPathHash);
}
