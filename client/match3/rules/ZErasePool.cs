using System;
using System.Collections.Generic;

namespace Cinderhold;

/// <summary>Keeps finished segments and animations by type for reuse, so that a turn allocates almost nothing.</summary>
public sealed class ZErasePool
{
    /// <summary>The largest number of objects kept for each type.</summary>
    public const int MAX_CATCH = 200;

    private static ZErasePool? _instance;

    private Dictionary<Type, Stack<IEraseReusableItem>> _dict = [];

    public static ZErasePool Instance => _instance ??= new ZErasePool();

    /// <summary>Returns the object that was put back last, after a reset, or a new one.</summary>
    public T Get<T>() where T : class, IEraseReusableItem, new()
    {
        if (!_dict.TryGetValue(typeof(T), out var spare) || !spare.TryPop(out var item)) return new T();
        item.Reuse();
        return (T)item;
    }

    public void Put(IEraseReusableItem item)
    {
        if (!_dict.TryGetValue(item.GetType(), out var spare)) _dict[item.GetType()] = spare = new();
        if (spare.Count < MAX_CATCH) spare.Push(item);
    }

    public void Clear() => _dict = [];

    public static void ResetStatic() => _instance = null;
}
