using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Lets a soldier's shot fly.</summary>
public class RangeSoldierTrainAnim : Component
{
    public ParticleSystem? bullet;

    /// <summary>Called by the attack clip at each shot.</summary>
    public void OnFire()
    {
        if (bullet != null) bullet.Play();
    }
}
