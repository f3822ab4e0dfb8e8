using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Notes the depth that an effect was drawn for.</summary>
public class UIParticleRenderQueueAdjustor : Component
{
    public int depth;
}
