using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Plays the effect of a town that lands at its new position.</summary>
public class TeleportEffectController : Component
{
    public ParticleSystem? root;

    public void PlayMoveDownEffect()
    {
        if (root != null) root.Play(true);
    }
}
