using System.Collections.Generic;
using Cinderhold;
using ZAD.Framework.Resources;

namespace ZAD.Framework.Map;

/// <summary>Loads a template in the background and keeps a reference to it.</summary>
public class MapSpritePool(string name)
{
    public record AsyncRequest(string name);

    public readonly List<AsyncRequest> _requests = [];

    public string name { get; } = name;

    public Resource resource { get; } =
        ResourceManager.Instance.LoadAsync(name, ResourceType.Template, static _ => { }, true, ResourceStorageType.Auto);
}
