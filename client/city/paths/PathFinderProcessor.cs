using System;
using System.Threading;
using Cinderhold;
using ZAD.Framework.Threading;

namespace Game.MapCore.PathFinder;

/// <summary>Runs path searches on a thread of its own, and hands the results back on the main thread.</summary>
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

    /// <summary>Ends the worker and drops its requests, whose callbacks belong to scripts that are gone.</summary>
    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    public void Request(PathAsyncRequest request) => _requests.Enqueue(request);

    /// <summary>False if the request was not waiting. One that the worker has in hand is still delivered.</summary>
    public bool Unrequest(PathAsyncRequest request) => _requests.Remove(request.Ticket) || _notifications.Remove(request.Ticket);

    /// <summary>Calls the callbacks of the finished requests. The scripts call this once a frame.</summary>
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
            // Also after a failure: the walker waits for an answer.
            _notifications.Remove(request.Ticket);
            _notifications.Enqueue(request);
            Thread.Sleep(1);
        }
    }
}
