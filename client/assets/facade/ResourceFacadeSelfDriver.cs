using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks an object with a resource facade of its own.</summary>
public class ResourceFacadeSelfDriver : Component
{
    private ResourceFacade? _facade;

    public void SetFacade(ResourceFacade facade) => _facade = facade;
}
