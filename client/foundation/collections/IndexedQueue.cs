using System;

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
    private T?[] _nodes = new T?[Math.Max(capacity, 1) + 1];

    public int Count { get; private set; }
    public T First => Count > 0 ? _nodes[1]! : throw new InvalidOperationException("the queue is empty");

    public bool Contains(T node) => node.QueueIndex > 0 && node.QueueIndex <= Count && ReferenceEquals(_nodes[node.QueueIndex], node);

    public void Enqueue(T node, float priority)
    {
        if (++Count == _nodes.Length) Array.Resize(ref _nodes, Count * 2);
        node.Priority = priority;
        Put(node, Count);
        Raise(node);
    }

    public T Dequeue()
    {
        var first = First;
        Remove(first);
        return first;
    }

    public void UpdatePriority(T node, float priority)
    {
        node.Priority = priority;
        if (node.QueueIndex > 1 && priority < _nodes[node.QueueIndex / 2]!.Priority) Raise(node);
        else Sink(node);
    }

    public void Remove(T node)
    {
        if (!Contains(node)) return;
        var last = _nodes[Count]!;
        _nodes[Count--] = null;
        int at = node.QueueIndex;
        node.QueueIndex = 0;
        if (last == node) return;
        Put(last, at);
        UpdatePriority(last, last.Priority);
    }

    public void Clear()
    {
        for (int i = 1; i <= Count; i++) _nodes[i]!.QueueIndex = 0;
        Array.Clear(_nodes, 1, Count);
        Count = 0;
    }

    private void Put(T node, int at)
    {
        _nodes[at] = node;
        node.QueueIndex = at;
    }

    private void Raise(T node)
    {
        int at = node.QueueIndex;
        for (; at > 1 && _nodes[at / 2]!.Priority > node.Priority; at /= 2) Put(_nodes[at / 2]!, at);
        Put(node, at);
    }

    private void Sink(T node)
    {
        int at = node.QueueIndex;
        for (int left = at * 2; left <= Count; left = at * 2)
        {
            bool hasRight = left < Count;
            int next = left;
            if (_nodes[left]!.Priority < node.Priority) next = hasRight && _nodes[left + 1]!.Priority <= _nodes[left]!.Priority ? left + 1 : left;
            else if (hasRight && _nodes[left + 1]!.Priority < node.Priority) next = left + 1;
            else break;
            Put(_nodes[next]!, at);
            at = next;
        }
        Put(node, at);
    }
}
