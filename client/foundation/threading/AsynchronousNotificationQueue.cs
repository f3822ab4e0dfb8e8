using System.Collections.Generic;

namespace ZAD.Framework.Threading;

/// <summary>The results of finished requests, returned in the order of their tickets. The queue never blocks.</summary>
public class AsynchronousNotificationQueue<T> where T : class, IAsynchronousRequest
{
    private readonly SortedDictionary<int, T> notifications = [];

    /// <summary>Adds a result under its ticket. A ticket that is already in the queue is refused.</summary>
    public void Enqueue(T entry)
    {
        lock (notifications) notifications.Add(entry.Ticket, entry);
    }

    public T? Dequeue()
    {
        lock (notifications) return AsynchronousRequestQueue<T>.TakeFirst(notifications);
    }

    public int Count()
    {
        lock (notifications) return notifications.Count;
    }

    public bool Remove(int ticket)
    {
        lock (notifications) return notifications.Remove(ticket);
    }

    public void Clear()
    {
        lock (notifications) notifications.Clear();
    }
}
