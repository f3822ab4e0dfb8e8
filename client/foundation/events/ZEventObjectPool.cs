using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Cinderhold;

/// <summary>Keeps one unused event object for each event class, so that sending events allocates nothing.</summary>
public sealed class ZEventObjectPool
{
    private static ZEventObjectPool? _instance;

    private readonly Dictionary<Type, ZGameEvent?> _dict = [];

    public static ZEventObjectPool Instance => _instance ??= new ZEventObjectPool();

    public T GetNew<T>() where T : ZGameEvent, new()
    {
        // A single look-up, since a battle sends thousands of events a second.
        ref var entry = ref CollectionsMarshal.GetValueRefOrNullRef(_dict, typeof(T));
        if (Unsafe.IsNullRef(ref entry) || entry == null) return new T();
        var idle = entry;
        entry = null;
        return (T)idle;
    }

    public void Free(ZGameEvent evt) => CollectionsMarshal.GetValueRefOrAddDefault(_dict, evt.GetType(), out _) ??= evt;

    public void Clear() => _dict.Clear();

    public static void ResetStatic() => _instance = null;
}
