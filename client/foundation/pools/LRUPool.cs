using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Keeps unused components by key. <see cref="WeedOut"/> destroys the oldest ones until the number is within the capacity.
/// </summary>
public class LRUPool<K, V>(ushort capacity = 30, Func<K, V?>? creatNewFunc = null, Action<V>? pushAction = null,
    Action<V?>? popAction = null, Action<V>? destroyAction = null, Action<K, Action<V>>? creatNewAsyncFunc = null,
    string poolName = "LRUPool") where K : notnull where V : Component
{
    private readonly Dictionary<K, Queue<(V Component, LinkedListNode<K> Place)>> cache = [];
    private readonly Dictionary<V, K> cache2 = [];

    // One node for each component, the newest first.
    private readonly LinkedList<K> lru = [];
    private readonly Stack<LinkedListNode<K>> _freeNodes = [];
    private readonly string _poolName = poolName;

    /// <summary>Set when a <see cref="FillPoolAsync"/> has created all requested components.</summary>
    public bool isFilled { get; private set; }

    public void InitRoot()
    {
    }

    /// <summary>Returns the component that was unused for the longest time under the key, or a new one.</summary>
    public V? Pop(K k)
    {
        V? v = null;
        if (cache.TryGetValue(k, out var queue) && queue.TryDequeue(out var kept))
        {
            v = kept.Component;
            cache2.Remove(v);
            lru.Remove(kept.Place);
            _freeNodes.Push(kept.Place);
        }

        if (v == null) v = creatNewFunc?.Invoke(k);
        popAction?.Invoke(v);
        return v;
    }

    /// <param name="checkRepeat">Whether a component that is already in the pool is ignored. Without this check, it must not be in
    /// the pool.</param>
    public void Push(K k, V? v, bool checkRepeat = false)
    {
        if (v == null || checkRepeat && cache2.ContainsKey(v)) return;
        Keep(k, v);
    }

    /// <summary>Requests components that are created later, so that they are ready when needed.</summary>
    public void FillPoolAsync(K k, int count = 3)
    {
        if (count < 1) return;
        QueueOf(k);
        for (var i = 0; i < count; i++)
            creatNewAsyncFunc!(k, v =>
            {
                Keep(k, v);
                if (QueueOf(k).Count >= count) isFilled = true;
            });
    }

    public void WeedOut()
    {
        while (lru.Count > capacity)
        {
            var k = lru.Last!.Value;
            lru.RemoveLast();
            if (!cache.TryGetValue(k, out var queue)) continue;
            var taken = queue.TryDequeue(out var kept);
            if (queue.Count == 0) cache.Remove(k);
            if (!taken) continue;
            cache2.Remove(kept.Component);
            if (kept.Component != null) destroyAction?.Invoke(kept.Component);
        }
    }

    public void Clear()
    {
        if (destroyAction != null)
            foreach (var v in cache2.Keys)
                if (v != null)
                    destroyAction(v);
        cache.Clear();
        cache2.Clear();
        lru.Clear();
    }

    public void PrintPoolStat()
    {
        foreach (var (k, queue) in cache) D.warn("{0} Pool {1} Count {2}", _poolName, k, queue.Count);
    }

    private void Keep(K k, V v)
    {
        if (_freeNodes.TryPop(out var place)) place.Value = k;
        else place = new(k);
        QueueOf(k).Enqueue((v, place));
        cache2[v] = k;
        pushAction?.Invoke(v);
        lru.AddFirst(place);
    }

    private Queue<(V Component, LinkedListNode<K> Place)> QueueOf(K k)
    {
        if (!cache.TryGetValue(k, out var queue)) cache.Add(k, queue = []);
        return queue;
    }
}
