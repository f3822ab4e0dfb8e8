using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Stores the depth for which an effect was designed. The value is not used.</summary>
public class UIParticleRenderQueueAdjustor : Component
{
    public int depth;
}
