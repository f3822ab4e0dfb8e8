using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Shows a town that comes down at its new place.</summary>
public class TeleportEffectController : Component
{
    public ParticleSystem? root;

    public void PlayMoveDownEffect()
    {
        if (root != null) root.Play(true);
    }
}
