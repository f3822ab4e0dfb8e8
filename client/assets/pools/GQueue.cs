using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Drowsel.Util;

/// <summary>A pooled object with the name of its queue.</summary>
public class GPoolNode : IDisposable
{
    public SceneObject? go;
    public string? name;

    public void Dispose() => (go, name) = (null, null);
}

/// <summary>The unused objects of one name. The object that was returned first is used first.</summary>
public class GQueue(int capacity) : Queue<GPoolNode>(capacity)
{
    /// <summary>The time when the last object was returned; -1 while any are in use.</summary>
    public double lastIdleTime = -1;
    public string name = "";
    /// <summary>The number of objects created for this name.</summary>
    public int totalAllocNum;
}

public class GQueueInternal(int capacity) : GQueue(capacity)
{
    /// <summary>The index in the list of all queues.</summary>
    public int idx;
}

/// <summary>All queues: first those in use, then empty ones that can be reused.</summary>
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
        queue.idx = _liveCount;
        queue.name = name;
        queue.totalAllocNum = 0;
        queue.lastIdleTime = -1;
        _liveCount++;
        return queue;
    }

    /// <summary>Clears a queue and moves the last queue in use to its index.</summary>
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
