using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Holds the particle system and the duration of an effect for scripts.</summary>
public class ParticleController : Component
{
    public ParticleSystem? particle;
    public float duration;
}
