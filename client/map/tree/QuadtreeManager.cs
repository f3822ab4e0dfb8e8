using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using Cinderhold.Engine;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Map;

/// <summary>
/// Manages the quadtrees that contain all objects that can become visible. They are refreshed on a separate thread. The main thread
/// never waits for it, but repeats its query later if the trees are locked.
/// </summary>
public partial class QuadtreeManager
{
    public const float RootLength = 1200;
    public const int MaxDepth = 15;

    private static readonly float[] _lengths = [.. Enumerable.Range(0, MaxDepth).Select(depth => RootLength / (1 << depth))];
    private static QuadtreeManager? _instance;

    // Each of these three collections is its own lock. The list of roots is the lock for all quadtrees.
    private readonly Stack<Quadtree> _caches = [];
    private readonly List<Quadtree> _roots = [];
    private readonly List<QuadtreeNode> _updates = new(2048);

    private readonly AsynchronousRequestQueue<AsynRequest> _requests = new();
    private readonly AsynchronousNotificationQueue<AsynRequest> _notifications = new();
    private bool _updating;

    private QuadtreeManager() => new Thread(BackgroundProcess) { IsBackground = true, Name = nameof(QuadtreeManager) }.Start();

    /// <summary>
    /// Raised only by <see cref="RaiseRefresh"/>. The end of a refresh is reported by the result of <see cref="Update"/>.
    /// </summary>
    public event Action? OnQuadtreeRefreshEvent;

    /// <summary>Raised on the refresh thread, while it holds the lock of the quadtrees.</summary>
    public event Action<QuadtreeNode>? OnNodeRemovedEvent;

    public static QuadtreeManager instance => _instance ??= new QuadtreeManager();

    /// <summary>Whether there is no running refresh and no waiting node.</summary>
    public bool IsSettled => !_updating && _updates.Count == 0;

    public static void ResetStatic()
    {
        _instance?.Stop();
        _instance = null;
    }

    /// <summary>Returns the side length of a cell at a depth.</summary>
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

    /// <summary>
    /// Starts a refresh if necessary. Returns true if a refresh has ended since the last call. Must be called once per frame.
    /// </summary>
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
    /// Adds the nodes that touch a rectangle and are shown at a level to the list. Returns false and adds nothing during a refresh.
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

    /// <summary>
    /// Removes the roots and all nodes. The method waits for the end of a running refresh, which could otherwise add old nodes to
    /// the new roots.
    /// </summary>
    public void Clear()
    {
        lock (_processes)
        {
            lock (_roots)
            {
                foreach (var root in _roots) root.Recycle();
                _roots.Clear();
            }

            // The queued nodes must be removed, since a node that is still marked as queued would never be queued again.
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
