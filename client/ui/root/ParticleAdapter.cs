using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Scales particles to the design's resolution, since the scale of the interface does not apply to them.</summary>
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
