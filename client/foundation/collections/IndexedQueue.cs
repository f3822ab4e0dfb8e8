using System;
using System.Runtime.CompilerServices;

namespace Cinderhold;

/// <summary>What can stand in an <see cref="IndexedQueue{T}"/>, in one at a time.</summary>
public class QueueNode
{
    public float Priority { get; set; }
    /// <summary>Its place in the queue, from 1.</summary>
    public int QueueIndex { get; set; }
}

/// <summary>
/// Gives the lowest priority first, and lets one that waits change its own. A search for ways asks it thousands of times,
/// so it holds its nodes in one array and each node knows its place. The order among equals is part of the ways it finds.
/// </summary>
public sealed class IndexedQueue<T>(int capacity) where T : QueueNode
{
    // The priority lies beside its node, so that comparing two entries touches neither node.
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

    // Of two equal children the right one rises.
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
