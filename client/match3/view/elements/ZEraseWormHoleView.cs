using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Displays an end of a worm hole.</summary>
public class ZEraseWormHoleView : ZEraseBaseView
{
    public SceneObject? effectOnce;

    /// <summary>Plays the effect of a piece that passes the worm hole.</summary>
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
