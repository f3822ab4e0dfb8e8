using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Names what never moves. The painter draws neighbors that look alike in one call by itself, so nothing is left to do.</summary>
public class RuntimeStaticBatch : Component
{
    public SceneObject?[] batchRoots = [];
}
