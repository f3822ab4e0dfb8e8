using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace ZAD.Framework.Threading;

/// <summary>An item of a ticket queue. The lowest ticket is processed first.</summary>
public interface IAsynchronousRequest
{
    int Ticket { get; set; }
}

/// <summary>Requests for a single worker thread, which blocks while there are none. Each request gets the next ticket.</summary>
public class AsynchronousRequestQueue<T> where T : class, IAsynchronousRequest
{
    private readonly SortedDictionary<int, T> requests = [];
    private readonly AutoResetEvent condition = new(false);
    private int ticket;
    private bool _released;

    public void Enqueue(T request)
    {
        lock (requests)
        {
            request.Ticket = ticket++;
            requests.Add(request.Ticket, request);
        }

        condition.Set();
    }

    /// <summary>Takes the oldest request and blocks while there is none. Returns null only after <see cref="Release"/>.</summary>
    public T? TryDequeue()
    {
        while (true)
        {
            lock (requests)
            {
                if (TakeFirst(requests) is { } request) return request;
                if (_released) return null;
            }

            // Two signals may count as one. Nothing is lost, since the queue is checked before each wait.
            condition.WaitOne();
        }
    }

    public T? Dequeue()
    {
        lock (requests) return TakeFirst(requests);
    }

    public bool Remove(int ticket)
    {
        lock (requests) return requests.Remove(ticket);
    }

    public void Clear()
    {
        lock (requests) requests.Clear();
    }

    /// <summary>Releases the worker: from now on an empty queue returns null instead of blocking.</summary>
    public void Release()
    {
        lock (requests) _released = true;
        condition.Set();
    }

    internal static T? TakeFirst(SortedDictionary<int, T> waiting)
    {
        if (waiting.Count == 0) return null;
        var (first, request) = waiting.First();
        waiting.Remove(first);
        return request;
    }
}
