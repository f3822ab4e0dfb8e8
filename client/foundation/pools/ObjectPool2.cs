using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Keeps used objects for the next caller, the oldest first. Dispose resets an object.</summary>
public class ObjectPool2<T> : IDisposable where T : class, IDisposable, new()
{
    private Queue<T>? _recycled;
    private readonly Func<T> _factoryFunc;

    public ObjectPool2(int capacity = -1, Func<T>? factoryFunc = null)
    {
        _recycled = capacity < 0 ? new Queue<T>() : new Queue<T>(capacity);
        _factoryFunc = factoryFunc ?? DefaultFactoryFunc;
    }

    public T Allocate() => _recycled!.TryDequeue(out var used) ? used : _factoryFunc();

    public void Recycle(T? t)
    {
        if (t == null) return;
        t.Dispose();
        _recycled!.Enqueue(t);
    }

    /// <summary>Takes back all objects of a collection and clears it.</summary>
    public void Recycle(ICollection<T>? collection)
    {
        if (collection == null || collection.Count == 0) return;
        foreach (var t in collection) Recycle(t);
        collection.Clear();
    }

    public void Dispose()
    {
        _recycled?.Clear();
        _recycled = null;
        GC.SuppressFinalize(this);
    }

    private static T DefaultFactoryFunc() => new();
}
