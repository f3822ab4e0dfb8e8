namespace Cinderhold;

/// <summary>The animations of crowds.</summary>
public static class GPUInstanceRendererConst
{
    public const string ANIM_IDLE = "Idle";
    public const string ANIM_WALK = "Walk";
    public const string ANIM_ATTACK = "Attack";
    public const string ANIM_DEATH = "Death";
}
