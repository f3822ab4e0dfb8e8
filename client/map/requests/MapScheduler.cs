using System;
using System.Threading;
using Cinderhold;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>The map's worker: it processes requests on its own thread, and the map's tick reports them on the main one.</summary>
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

    /// <summary>What was asked before a soft restart is never reported.</summary>
    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    public void Request(MapAsynRequest request) => _requests.Enqueue(request);

    /// <summary>Withdraws a request that waits or is finished. One that is being processed cannot be withdrawn.</summary>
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
                // The request is handed back all the same, or its owner would wait for good.
                if (!_isStopped) OutputLogger.Error(exception.ToString());
            }
            _notifications.Enqueue(request);
            Thread.Sleep(1);
        }
    }
}
