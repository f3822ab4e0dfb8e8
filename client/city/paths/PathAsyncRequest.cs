using System;
using System.Collections.Generic;
using ZAD.Framework.Threading;

namespace Game.MapCore.PathFinder;

/// <summary>
/// A request for a path, which is processed on the worker thread. The callback receives null if the start or the destination was
/// null, or if the search failed.
/// </summary>
public class PathAsyncRequest(MapCell? src, MapCell? dest, Action<List<MapCell>?>? callback, bool crossWall) : IAsynchronousRequest
{
    private readonly MapCell? _src = src, _dest = dest;
    private readonly Action<List<MapCell>?>? _callback = callback;
    private readonly bool _crossWall = crossWall;
    private List<MapCell>? _result;

    /// <summary>The ticket of the request; -1 until it is queued, since 0 is a valid ticket.</summary>
    public int Ticket { get; set; } = -1;

    /// <summary>Performs the search. Called on the worker thread.</summary>
    public void Process()
    {
        if (_src == null || _dest == null) return;
        var manager = PathFinderManager.instance;
        _result = _crossWall ? manager.FindPathCrossWall(_src, _dest) : manager.FindPath(_src, _dest);
    }

    /// <summary>Calls the callback. Called on the main thread.</summary>
    public void Notify() => _callback?.Invoke(_result);
}
