using System;
using System.Collections.Generic;
using Cinderhold;

namespace ZAD.Framework.Resources;

/// <summary>Creates the resources of one kind and reuses released ones.</summary>
public abstract class ResourceFactory(bool isCached) : IDisposable
{
    private readonly Stack<Resource> freeObjects = new();
    private readonly bool isCached = isCached;
    private bool isDisposed;

    protected abstract Resource CreateImpl();
    protected abstract Resource CreateImpl(string name, ResourceType type);

    public Resource Create(string name, ResourceType type)
    {
        if (!isCached) return CreateImpl(name, type);
        var resource = Get();
        resource.Recycle(name, type);
        return resource;
    }

    public Resource Get()
    {
        if (freeObjects.Count == 0) Allocate(1);
        return freeObjects.Pop();
    }

    public void Allocate(int count)
    {
        for (; count > 0; count--) freeObjects.Push(CreateImpl());
    }

    public void Recycle(Resource resource)
    {
        if (isCached) freeObjects.Push(resource);
    }

    /// <summary>Discards the unused resources. The factory can still be used.</summary>
    public virtual void Dispose()
    {
        if (isDisposed) return;
        OnDispose();
        isDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected virtual void OnDispose() => freeObjects.Clear();
}
