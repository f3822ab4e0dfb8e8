using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A queue with a limited length. Adding an item to a full queue removes the oldest one.</summary>
public class LimitedQueue<T> : Queue<T>
{
    private int limit;

    public LimitedQueue() => limit = int.MaxValue;

    public LimitedQueue(int limit) : base(limit) => this.limit = limit;

    /// <summary>Takes all items of the collection, even if they exceed the limit.</summary>
    public LimitedQueue(int limit, IEnumerable<T> collection) : base(collection) => this.limit = limit;

    public int Limit
    {
        get => limit;
        set => limit = value;
    }

    public new void Enqueue(T item)
    {
        if (Count >= Limit) Dequeue();
        base.Enqueue(item);
    }
}
