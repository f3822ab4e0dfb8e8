using System.Collections.Generic;

namespace Cinderhold;

/// <summary>A queue that drops its oldest item when one is added at the limit.</summary>
public class LimitedQueue<T> : Queue<T>
{
    private int limit;

    public LimitedQueue() => limit = int.MaxValue;

    public LimitedQueue(int limit) : base(limit) => this.limit = limit;

    /// <summary>Keeps all items of the collection, even more than the limit.</summary>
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
