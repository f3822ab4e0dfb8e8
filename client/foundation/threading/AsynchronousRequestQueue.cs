using System.Collections.Generic;
using System.Linq;
using System.Threading;

namespace ZAD.Framework.Threading;

/// <summary>What waits in a ticket queue; the lowest ticket is served first.</summary>
public interface IAsynchronousRequest
{
    int Ticket { get; set; }
}

/// <summary>Work for one worker thread, which waits here while there is none. Each request gets the next ticket.</summary>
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

    /// <summary>Takes the oldest request, waiting for one if need be. Null only after <see cref="Release"/>.</summary>
    public T? TryDequeue()
    {
        while (true)
        {
            lock (requests)
            {
                if (TakeFirst(requests) is { } request) return request;
                if (_released) return null;
            }

            // Two signals may have become one; that loses nothing, since the map is looked at before each wait.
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

    /// <summary>Lets the worker go: from now on an empty queue gives it null instead of making it wait.</summary>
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
