using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows the shots of a soldier.</summary>
public class RangeSoldierTrainAnim : Component
{
    public ParticleSystem? bullet;

    /// <summary>Called by the animation clip at each shot.</summary>
    public void OnFire()
    {
        if (bullet != null) bullet.Play();
    }
}
