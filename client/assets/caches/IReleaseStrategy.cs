using System;

namespace Cinderhold;

/// <summary>Something that may be parked when it is not needed, and taken back soon after.</summary>
public interface IResourceUnit
{
    string id { get; }
    /// <summary>Parked, it ends at the next look.</summary>
    bool ImmedDestroy { get; set; }
}

/// <summary>Decides how long parked units are kept.</summary>
public interface IReleaseStrategy
{
    /// <summary>Parks a unit. The token takes it back.</summary>
    ResourceReleaseFacade.ResourceToken Recycle(IResourceUnit unit, Action<IResourceUnit, ResourceReleaseFacade.ResourceToken>? disposeCallback);
    IResourceUnit? Acquire(ResourceReleaseFacade.ResourceToken token);
    void Tick(bool forceRecycle);
    void Reset();
}
