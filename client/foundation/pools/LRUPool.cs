using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>
/// Keeps used components by key. It grows as it is filled; <see cref="WeedOut"/> destroys what was put in longest ago
/// until no more than the capacity is left.
/// </summary>
public class LRUPool<K, V>(ushort capacity = 30, Func<K, V?>? creatNewFunc = null, Action<V>? pushAction = null,
    Action<V?>? popAction = null, Action<V>? destroyAction = null, Action<K, Action<V>>? creatNewAsyncFunc = null,
    string poolName = "LRUPool") where K : notnull where V : Component
{
    private readonly Dictionary<K, Queue<(V Component, LinkedListNode<K> Place)>> cache = [];
    private readonly Dictionary<V, K> cache2 = [];

    // A node for each component, the newest first.
    private readonly LinkedList<K> lru = [];
    private readonly Stack<LinkedListNode<K>> _freeNodes = [];
    private readonly string _poolName = poolName;

    /// <summary>Set once a <see cref="FillPoolAsync"/> has brought all it was asked for.</summary>
    public bool isFilled { get; private set; }

    public void InitRoot()
    {
    }

    /// <summary>The component that has waited longest under the key, or a new one.</summary>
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

    /// <param name="checkRepeat">Ignores a component that is here already; without it, there must be none.</param>
    public void Push(K k, V? v, bool checkRepeat = false)
    {
        if (v == null || checkRepeat && cache2.ContainsKey(v)) return;
        Keep(k, v);
    }

    /// <summary>Asks for components that are made later, to have them ready.</summary>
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
