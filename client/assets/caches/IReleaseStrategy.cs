using System;

namespace Cinderhold;

/// <summary>A resource that can be parked when it is not needed, and reused shortly afterwards.</summary>
public interface IResourceUnit
{
    string id { get; }
    /// <summary>Whether the parked resource is destroyed at the next check.</summary>
    bool ImmedDestroy { get; set; }
}

/// <summary>Decides how long parked resources are kept.</summary>
public interface IReleaseStrategy
{
    /// <summary>Parks a resource. The returned token is needed to get it back.</summary>
    ResourceReleaseFacade.ResourceToken Recycle(IResourceUnit unit, Action<IResourceUnit, ResourceReleaseFacade.ResourceToken>? disposeCallback);
    IResourceUnit? Acquire(ResourceReleaseFacade.ResourceToken token);
    void Tick(bool forceRecycle);
    void Reset();
}
