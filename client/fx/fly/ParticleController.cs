using Cinderhold.Engine;

namespace ParticleEffect;

/// <summary>Notes the particles of an effect and how long it lasts.</summary>
public class ParticleController : Component
{
    public ParticleSystem? particle;
    public float duration;
}
