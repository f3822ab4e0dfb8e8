using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Marks an object that has a facade of its own.</summary>
public class ResourceFacadeSelfDriver : Component
{
    private ResourceFacade? _facade;

    public void SetFacade(ResourceFacade facade) => _facade = facade;
}
