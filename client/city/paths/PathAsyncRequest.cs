using System;
using System.Collections.Generic;
using ZAD.Framework.Threading;

namespace Game.MapCore.PathFinder;

/// <summary>A search for the worker. The callback receives null when an end of the path was missing, or the search failed.</summary>
public class PathAsyncRequest(MapCell? src, MapCell? dest, Action<List<MapCell>?>? callback, bool crossWall) : IAsynchronousRequest
{
    private readonly MapCell? _src = src, _dest = dest;
    private readonly Action<List<MapCell>?>? _callback = callback;
    private readonly bool _crossWall = crossWall;
    private List<MapCell>? _result;

    /// <summary>-1 until the request is queued: 0 is another request's ticket.</summary>
    public int Ticket { get; set; } = -1;

    /// <summary>Runs on the worker thread.</summary>
    public void Process()
    {
        if (_src == null || _dest == null) return;
        var manager = PathFinderManager.instance;
        _result = _crossWall ? manager.FindPathCrossWall(_src, _dest) : manager.FindPath(_src, _dest);
    }

    /// <summary>Runs on the main thread.</summary>
    public void Notify() => _callback?.Invoke(_result);
}
