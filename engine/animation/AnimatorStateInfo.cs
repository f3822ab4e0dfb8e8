namespace Cinderhold.Engine;

/// <summary>The state that an animator plays, and how far it has played it.</summary>
public readonly record struct AnimatorStateInfo(int FullPathHash, int ShortNameHash, float NormalizedTime,
    float Length, float Speed, float SpeedMultiplier, bool Loop)
{
    public bool IsName(string name) => Animator.StringToHash(name) is var hash && (hash == ShortNameHash || hash == FullPathHash);
}
