using System;

namespace Cinderhold;

/// <summary>Parks released resources for a short time, so that they can be reused.</summary>
public class ResourceReleaseFacade(IReleaseStrategy strategy)
{
    /// <summary>Identifies a parked resource. Only this object can be used to get it back.</summary>
    public class ResourceToken(string id)
    {
        public readonly string id = id;
    }

    private static ResourceReleaseFacade? _instance;

    private readonly IReleaseStrategy _strategy = strategy;

    public static ResourceReleaseFacade instance => _instance ??= new ResourceReleaseFacade(new TimeThresholdStrategy());

    public static void ResetStatic() => _instance = null;

    public ResourceToken Recycle(IResourceUnit unit, Action<IResourceUnit, ResourceToken>? disposeCallback) => _strategy.Recycle(unit, disposeCallback);
    public IResourceUnit? Acquire(ResourceToken token) => _strategy.Acquire(token);
    public void Tick(bool forceRecycle) => _strategy.Tick(forceRecycle);
    public void Reset() => _strategy.Reset();
}
