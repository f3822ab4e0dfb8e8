using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps particles, which the interface does not scale, at the size of the design.</summary>
public class ParticleAdapter : Component
{
    public Transform?[] particles = [];
    public float originalHeight = 1920;
    private float _scaled = 1;

    private void OnFirstFrame()
    {
        Adapt();
        Screen.Resized += Adapt;
    }

    private void OnObjectDestroyed() => Screen.Resized -= Adapt;

    private void Adapt()
    {
        float scale = originalHeight / UIManager.instance!.uiHeight;
        foreach (var particle in particles)
            if (particle != null) particle.LocalScale *= scale / _scaled;
        _scaled = scale;
    }
}
