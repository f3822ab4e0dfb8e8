using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps any object with a scene object.</summary>
public class CacheObjectNode : Component
{
    [NotAuthored] public object? cacheObject;
}
