using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>What a worker works with.</summary>
public class WorkerWorkKit : Component
{
    public ParticleSystem? effect;
    public Transform? carryHand;
    public SpriteRenderer? workState;
    public SceneObject? needHideAccessory;

    /// <summary>Called by the work clip at each blow.</summary>
    public void Play()
    {
        if (effect != null) effect.Play(true);
    }
}
