using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Holds the depth that an effect was made for. Nothing reads it.</summary>
public class UIParticleRenderQueueAdjustor : Component
{
    public int depth;
}
