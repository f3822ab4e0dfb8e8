using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The tools of a worker.</summary>
public class WorkerWorkKit : Component
{
    public ParticleSystem? effect;
    public Transform? carryHand;
    public SpriteRenderer? workState;
    public SceneObject? needHideAccessory;

    /// <summary>Called by the animation clip at each blow.</summary>
    public void Play()
    {
        if (effect != null) effect.Play(true);
    }
}
