using System;
using System.Threading;
using Cinderhold;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>Processes requests on its own thread and reports their results on the main thread, when the map is updated.</summary>
public class MapScheduler
{
    private static MapScheduler? _instance;

    private readonly AsynchronousRequestQueue<MapAsynRequest> _requests = new();
    private readonly AsynchronousNotificationQueue<MapAsynRequest> _notifications = new();
    private readonly Thread _thread;
    private volatile bool _isStopped;

    private MapScheduler()
    {
        _thread = new Thread(Work) { IsBackground = true, Name = nameof(MapScheduler) };
        _thread.Start();
    }

    public static MapScheduler instance => _instance ??= new MapScheduler();

    /// <summary>Discards all requests, so that their results are not reported after a soft restart.</summary>
    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    public void Request(MapAsynRequest request) => _requests.Enqueue(request);

    /// <summary>Cancels a request that is waiting or finished. A request that is currently being processed cannot be canceled.</summary>
    public bool Unrequest(MapAsynRequest request) => _requests.Remove(request.Ticket) || _notifications.Remove(request.Ticket);

    public void Notify()
    {
        while (_notifications.Dequeue() is { } request) request.Notify();
    }

    public void Stop()
    {
        _isStopped = true;
        _requests.Release();
    }

    private void Work()
    {
        while (!_isStopped && _requests.TryDequeue() is { } request)
        {
            try
            {
                request.Process();
            }
            catch (Exception exception)
            {
                // The request is reported even after an exception, since its owner would wait forever otherwise.
                if (!_isStopped) OutputLogger.Error(exception.ToString());
            }
            // A request that was queued twice has only one ticket, which the queue accepts only once.
            _notifications.Remove(request.Ticket);
            _notifications.Enqueue(request);
            Thread.Sleep(1);
        }
    }
}
