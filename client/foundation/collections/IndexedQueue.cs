using System;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>Base of the items of an <see cref="IndexedQueue{T}"/>. An item can be in one queue at a time.</summary>
public class QueueNode
{
    public float Priority { get; set; }
    /// <summary>The position in the queue, from 1.</summary>
    public int QueueIndex { get; set; }
}

/// <summary>
/// A priority queue that returns the lowest priority first. The priority of an item in the queue can be changed. Path finding uses
/// it thousands of times for each path, so all items are in one array and know their positions. The order of equal priorities
/// affects the paths that are found.
/// </summary>
public sealed class IndexedQueue<T>(int capacity) where T : QueueNode
{
    // The priority is stored beside the node, so that comparing two entries accesses neither node.
    private readonly record struct Entry(float Priority, QueueNode Node);

    private Entry[] _entries = new Entry[Math.Max(capacity, 1) + 1];

    public int Count { get; private set; }
    public T First => Count > 0 ? Unsafe.As<T>(_entries[1].Node) : throw new InvalidOperationException("the queue is empty");

    public bool Contains(T node) => node.QueueIndex > 0 && node.QueueIndex <= Count && ReferenceEquals(_entries[node.QueueIndex].Node, node);

    public void Enqueue(T node, float priority)
    {
        if (++Count == _entries.Length) Array.Resize(ref _entries, Count * 2);
        node.Priority = priority;
        Raise(new Entry(priority, node), Count);
    }

    public T Dequeue()
    {
        var first = First;
        RemoveAt(1);
        return first;
    }

    public void UpdatePriority(T node, float priority)
    {
        node.Priority = priority;
        Settle(new Entry(priority, node), node.QueueIndex);
    }

    public void Remove(T node)
    {
        if (Contains(node)) RemoveAt(node.QueueIndex);
    }

    public void Clear()
    {
        for (int i = 1; i <= Count; i++) _entries[i].Node.QueueIndex = 0;
        Array.Clear(_entries, 1, Count);
        Count = 0;
    }

    private static void Put(Entry[] entries, Entry entry, int at)
    {
        entries[at] = entry;
        entry.Node.QueueIndex = at;
    }

    private void RemoveAt(int at)
    {
        var last = _entries[Count];
        _entries[at].Node.QueueIndex = 0;
        _entries[Count--] = default;
        if (at <= Count) Settle(last, at);
    }

    private void Settle(Entry entry, int at)
    {
        if (at > 1 && entry.Priority < _entries[at / 2].Priority) Raise(entry, at);
        else Sink(entry, at);
    }

    private void Raise(Entry entry, int at)
    {
        var entries = _entries;
        for (; at > 1 && entries[at >> 1].Priority > entry.Priority; at >>= 1) Put(entries, entries[at >> 1], at);
        Put(entries, entry, at);
    }

    // Of two children with equal priority, the right one rises.
    private void Sink(Entry entry, int at)
    {
        var (entries, count) = (_entries, Count);
        for (int child = at * 2; child <= count; child = at * 2)
        {
            if (child < count) child += entries[child + 1].Priority <= entries[child].Priority ? 1 : 0;
            if (entries[child].Priority >= entry.Priority) break;
            Put(entries, entries[child], at);
            at = child;
        }
        Put(entries, entry, at);
    }
}
