using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Attaches any object to a scene object.</summary>
public class CacheObjectNode : Component
{
    [NotAuthored] public object? cacheObject;
}
