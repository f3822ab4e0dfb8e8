using System;
using System.Threading;
using Cinderhold;
using ZAD.Framework.Threading;

namespace Game.MapCore.PathFinder;

/// <summary>Searches for paths on a separate thread and reports the results on the main thread.</summary>
public class PathFinderProcessor
{
    private static PathFinderProcessor? _instance;

    private readonly AsynchronousRequestQueue<PathAsyncRequest> _requests = new();
    private readonly AsynchronousNotificationQueue<PathAsyncRequest> _notifications = new();
    private readonly Thread _thread;
    private volatile bool _stopped;

    private PathFinderProcessor()
    {
        _thread = new Thread(Work) { Name = "path finder", IsBackground = true };
        _thread.Start();
    }

    public static PathFinderProcessor instance => _instance ??= new PathFinderProcessor();

    /// <summary>Stops the worker thread and discards its requests, whose callbacks belong to the previous run of the scripts.</summary>
    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    public void Request(PathAsyncRequest request) => _requests.Enqueue(request);

    /// <summary>
    /// Cancels a request that waits for its search or for its callback, and returns whether there was one. A search that is already
    /// running is still reported.
    /// </summary>
    public bool Unrequest(PathAsyncRequest request) => _requests.Remove(request.Ticket) || _notifications.Remove(request.Ticket);

    /// <summary>Calls the callbacks of the finished requests. The scripts call this method once per frame.</summary>
    public void Update()
    {
        while (_notifications.Dequeue() is { } finished) finished.Notify();
    }

    public void Stop()
    {
        _stopped = true;
        _requests.Release();
    }

    private void Work()
    {
        while (!_stopped && _requests.TryDequeue() is { } request)
        {
            try
            {
                request.Process();
            }
            catch (Exception exception)
            {
                OutputLogger.Error(exception.ToString());
            }
            // The request is also reported after an error, since its caller is waiting for a result.
            // A request that was queued twice has only one ticket, which the queue accepts only once.
            _notifications.Remove(request.Ticket);
            _notifications.Enqueue(request);
            Thread.Sleep(1);
        }
    }
}
