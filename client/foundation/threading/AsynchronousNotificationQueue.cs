using System.Collections.Generic;

namespace ZAD.Framework.Threading;

/// <summary>Finished work on its way back, given out in the order of its tickets. Nothing waits here.</summary>
public class AsynchronousNotificationQueue<T> where T : class, IAsynchronousRequest
{
    private readonly SortedDictionary<int, T> notifications = [];

    /// <summary>Files the entry under the ticket it brings; one that is here already is refused.</summary>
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
