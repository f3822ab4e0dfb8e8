/*
 * Holds returned objects in a queue, from which AcquireObject takes the oldest. While the timer of
 * StartRecycle runs, each tick hands everything still queued to the handler, so an object waits
 * until the next tick at the longest, not for an interval of its own.
 */
using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Keeps returned objects for a fixed time. Those that were not used again by then are released for good.</summary>
public class FixedTimeRecycleObjectPool<T>(Action<T>? recycleHandler, float recyleInterval = 20) : IDisposable where T : class
{
    private readonly float _interval = recyleInterval;
    private Queue<T>? _cachePool;
    private TimerHandle? _handle;
    private Action<T>? _recycleHandler = recycleHandler;

    public void CacheObject(T obj) => (_cachePool ??= []).Enqueue(obj);

    public T? AcquireObject() => _cachePool != null && _cachePool.TryDequeue(out var obj) ? obj : null;

    public void StartRecycle()
    {
        // A second start while the timer runs changes nothing.
        if (_handle is { IsActive: true }) return;
        _handle = Timers.Start(OnRecycle, delay: 0, times: 0, interval: _interval, handle: _handle);
    }

    public void StopRecycle() => _handle?.Cancel();

    public void Dispose()
    {
        _handle?.Cancel();
        _handle = null;
        // Must come before the handler is dropped, or the remaining objects would be discarded
        // without it.
        OnRecycle();
        _recycleHandler = null;
        _cachePool = null;
        GC.SuppressFinalize(this);
    }

    private void OnRecycle()
    {
        // Runs until the queue is empty, so the handler must not put objects back into this pool.
        while (_cachePool != null && _cachePool.TryDequeue(out var obj))
        {
            try
            {
                _recycleHandler?.Invoke(obj);
            }
            catch (Exception failure)
            {
                // Logged here so that one failing object doesn't keep the others from being
                // released.
                Log.Exception(failure);
            }
        }
    }
}
