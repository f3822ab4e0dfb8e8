using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Drowsel.Util;

/// <summary>An object of the pool and the name that it is kept under.</summary>
public class GPoolNode : IDisposable
{
    public SceneObject? go;
    public string? name;

    public void Dispose() => (go, name) = (null, null);
}

/// <summary>The idle objects of one name, the first to come back in front.</summary>
public class GQueue(int capacity) : Queue<GPoolNode>(capacity)
{
    /// <summary>When the last one came back; -1 while some are out.</summary>
    public double lastIdleTime = -1;
    public string name = "";
    /// <summary>How many were made for the name.</summary>
    public int totalAllocNum;
}

public class GQueueInternal(int capacity) : GQueue(capacity)
{
    /// <summary>Its place in the list of all queues.</summary>
    public int idx;
}

/// <summary>All queues: first those in use, then those that wait for another name.</summary>
public class GQueuePool
{
    private readonly List<GQueueInternal> _queueList = new(10);
    private int _liveCount;

    public int liveCount => _liveCount;

    public GQueue? GetLiveQueueAt(int index) => index >= 0 && index < _liveCount ? _queueList[index] : null;

    public GQueue Allocate(int capacity, string name)
    {
        if (_liveCount == _queueList.Count) _queueList.Add(new GQueueInternal(capacity));
        var queue = _queueList[_liveCount];
        (queue.idx, queue.name, queue.totalAllocNum, queue.lastIdleTime) = (_liveCount, name, 0, -1);
        _liveCount++;
        return queue;
    }

    /// <summary>Empties a queue and puts the last one in use into its place.</summary>
    public void Recycle(GQueue recycled)
    {
        var queue = (GQueueInternal)recycled;
        queue.Clear();
        if (_liveCount <= 1)
        {
            _liveCount = 0;
            return;
        }
        _liveCount--;
        var last = _queueList[_liveCount];
        (_queueList[_liveCount], _queueList[queue.idx]) = (queue, last);
        (last.idx, queue.idx) = (queue.idx, _liveCount);
    }
}
