using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Starts and stops the particle systems and trails of an effect on the board.</summary>
public class ZGameFx : ZComponentBase
{
    private readonly List<ParticleSystem> particles = [];
    private readonly List<TrailRenderer> trainRenders = [];

    public void PlayAll()
    {
        foreach (var system in particles) system.Play(withChildren: false);
    }

    public void StopAll()
    {
        foreach (var system in particles) system.Stop(withChildren: false);
        foreach (var trail in trainRenders) trail.Clear();
    }

    /// <summary>Restarts the effect.</summary>
    public void StopPlay()
    {
        foreach (var system in particles)
        {
            system.Stop(withChildren: false);
            system.Play(withChildren: false);
        }
        foreach (var trail in trainRenders) trail.Clear();
    }

    protected void OnCreated()
    {
        SceneObject.GetComponentsInChildren(particles, includeInactive: true);
        SceneObject.GetComponentsInChildren(trainRenders, includeInactive: true);
    }
}
