using System;
using System.Collections.Generic;
using Cinderhold;

namespace ZAD.Framework.Resources;

/// <summary>Makes the resources of one kind, and keeps those that are free for the next names.</summary>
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

    /// <summary>Forgets what is free. It still makes new ones.</summary>
    public virtual void Dispose()
    {
        if (isDisposed) return;
        OnDispose();
        isDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected virtual void OnDispose() => freeObjects.Clear();
}
