using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Threading;

namespace Framework.Utils;

/// <summary>A first in, first out queue for several threads.</summary>
public class ThreadSafeQueue<T>
{
    private readonly Lock syncLock = new();
    private readonly Queue<T> queue = [];

    public int Count
    {
        get
        {
            lock (syncLock) return queue.Count;
        }
    }

    public void Enqueue(T element)
    {
        lock (syncLock) queue.Enqueue(element);
    }

    public bool Dequeue([MaybeNullWhen(false)] out T element)
    {
        lock (syncLock) return queue.TryDequeue(out element);
    }

    public T Peek()
    {
        lock (syncLock) return queue.Peek();
    }

    public void Clear()
    {
        lock (syncLock) queue.Clear();
    }

    public T[] CopyToArray()
    {
        lock (syncLock) return queue.ToArray();
    }

    public static ThreadSafeQueue<T> InitFromArray(IEnumerable<T>? sequence)
    {
        var result = new ThreadSafeQueue<T>();
        foreach (var element in sequence ?? []) result.Enqueue(element);
        return result;
    }
}
