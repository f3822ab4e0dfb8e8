using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>
/// The forest of quadtrees that holds all that can come into view. A thread of its own keeps it in order; a frame never waits for
/// that thread, and asks again later if the forest is busy.
/// </summary>
public partial class QuadtreeManager
{
    public const float RootLength = 1200;
    public const int MaxDepth = 15;

    private static readonly float[] _lengths = [.. Enumerable.Range(0, MaxDepth).Select(depth => RootLength / (1 << depth))];
    private static QuadtreeManager? _instance;

    // Each of these three is its own lock. The list of roots is the lock of the whole forest.
    private readonly Stack<Quadtree> _caches = [];
    private readonly List<Quadtree> _roots = [];
    private readonly List<QuadtreeNode> _updates = new(2048);

    private readonly AsynchronousRequestQueue<AsynRequest> _requests = new();
    private readonly AsynchronousNotificationQueue<AsynRequest> _notifications = new();
    private bool _updating;

    private QuadtreeManager() => new Thread(BackgroundProcess) { IsBackground = true, Name = nameof(QuadtreeManager) }.Start();

    /// <summary>Raised by <see cref="RaiseRefresh"/> only: a finished pass is told by the result of <see cref="Update"/>.</summary>
    public event Action? OnQuadtreeRefreshEvent;

    /// <summary>Raised on the refresh thread, under the lock of the forest.</summary>
    public event Action<QuadtreeNode>? OnNodeRemovedEvent;

    public static QuadtreeManager instance => _instance ??= new QuadtreeManager();

    /// <summary>No pass is under way and no node waits for one.</summary>
    public bool IsSettled => !_updating && _updates.Count == 0;

    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    /// <summary>The side of a cell at a depth.</summary>
    public static float Length(int depth) => _lengths[depth];

    public void CreateRoot(Vector2 minimum)
    {
        var root = GetFree();
        root.Initialise(null, minimum, 0);
        lock (_roots) _roots.Add(root);
    }

    public void RaiseRefresh() => OnQuadtreeRefreshEvent?.Invoke();

    public void RequestUpdate(QuadtreeNode node)
    {
        lock (_updates) _updates.Add(node);
    }

    public void RequestUpdate() => _requests.Enqueue(new AsynRequest());

    /// <summary>Once a frame: starts a refresh pass if one is needed. True when a pass has finished since the last call.</summary>
    public bool Update()
    {
        if (!_updating && (HasWaitingNodes() || HasDirtyRoot()))
        {
            RequestUpdate();
            _updating = true;
        }
        if (_notifications.Count() == 0) return false;
        _notifications.Clear();
        _updating = false;
        return true;
    }

    /// <summary>
    /// Appends the nodes that touch a rectangle and are shown at a level. False, with nothing appended, during a refresh.
    /// </summary>
    public bool Query(Rect rect, List<QuadtreeNode> nodes, int level)
    {
        if (!Monitor.TryEnter(_roots)) return false;
        try
        {
            if (HasDirtyRoot()) return false;
            foreach (var root in _roots) root.Query(rect, nodes, level);
            return true;
        }
        finally
        {
            Monitor.Exit(_roots);
        }
    }

    /// <summary>Drops the roots and all nodes. It waits for a running pass, which would else put old nodes into the next roots.</summary>
    public void Clear()
    {
        lock (_processes)
        {
            lock (_roots)
            {
                foreach (var root in _roots) root.Recycle();
                _roots.Clear();
            }

            // A dropped node that still counted as queued would never be queued again.
            TakeWaitingNodes();
            foreach (var node in _processes) node.needUpdate = false;
            _processes.Clear();
        }
        _requests.Clear();
        _notifications.Clear();
        _updating = false;
    }

    public Quadtree GetFree()
    {
        lock (_caches) return _caches.TryPop(out var cell) ? cell : new Quadtree(this);
    }

    public void Recycle(Quadtree cell)
    {
        lock (_caches) _caches.Push(cell);
    }

    private bool HasWaitingNodes()
    {
        if (!Monitor.TryEnter(_updates)) return false;
        bool any = _updates.Count > 0;
        Monitor.Exit(_updates);
        return any;
    }

    private bool HasDirtyRoot()
    {
        if (!Monitor.TryEnter(_roots)) return false;
        bool any = _roots.Exists(static root => root.IsDirty);
        Monitor.Exit(_roots);
        return any;
    }
}
