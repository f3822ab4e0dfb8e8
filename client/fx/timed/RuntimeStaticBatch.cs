using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Lists objects that never move. The component does nothing, since the engine automatically batches neighbors with the same
/// material.
/// </summary>
public class RuntimeStaticBatch : Component
{
    public SceneObject?[] batchRoots = [];
}
