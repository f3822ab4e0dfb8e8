using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>An end of a worm hole.</summary>
public class ZEraseWormHoleView : ZEraseBaseView
{
    public SceneObject? effectOnce;

    /// <summary>A piece passes.</summary>
    public void PlayEffect()
    {
        if (effectOnce == null) return;
        effectOnce.SetActive(true);
        foreach (var particles in effectOnce.GetComponentsInChildren<ParticleSystem>())
        {
            particles.Stop(withChildren: false);
            particles.Play(withChildren: false);
        }
    }
}
