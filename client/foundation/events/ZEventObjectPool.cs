using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Keeps one idle event object for each event class, so that sending events makes no garbage.</summary>
public sealed class ZEventObjectPool
{
    private static ZEventObjectPool? _instance;

    private readonly Dictionary<Type, ZGameEvent?> _dict = [];

    public static ZEventObjectPool Instance => _instance ??= new ZEventObjectPool();

    public T GetNew<T>() where T : ZGameEvent, new()
    {
        if (!_dict.TryGetValue(typeof(T), out var idle) || idle == null) return new T();
        _dict[typeof(T)] = null;
        return (T)idle;
    }

    public void Free(ZGameEvent evt)
    {
        var type = evt.GetType();
        if (!_dict.TryGetValue(type, out var idle) || idle == null) _dict[type] = evt;
    }

    public void Clear() => _dict.Clear();

    public static void ResetStatic() => _instance = null;
}
