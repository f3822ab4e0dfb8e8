using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>
/// Creates and recycles the entities on the map according to the view of the camera. The scripts set the viewport and call the
/// update method.
/// </summary>
public partial class MapManager
{
    /// <summary>The maximum number of entities that are created per frame. The next constant is the time limit in milliseconds.</summary>
    public const int FrameUpdateNumber = 20;

    public const float FrameUpdateTime = 5;

    // Only the scripts read and write these fields.
    public static bool IsEnabled = true;
    public static readonly List<int> UnLockedListData = [];

    private static MapManager? _instance;

    private readonly Dictionary<byte, MapEntityPool> _pools = [];

    // The collections are accessed by index, since an entity may request a new collection during the loop.
    private readonly OrderedDictionary<byte, MapEntityCollection> _collections = [];
    private readonly VisibleQueue _visibilities = new();

    // The records of elements that were removed from the tree. The refresh thread adds them, so the queue is also used as a lock.
    // While holding it, code must not acquire the lock of the quadtree.
    private readonly VisibleQueue _removes = new();

    // The removed records whose entities the current update of the viewport recycles.
    private readonly VisibleQueue _leavers = new();
    private readonly List<MapEntity> _outsides = new(2000);
    private readonly LinkedList<MapEntity> _updates = [];
    private readonly List<MapEntity> _unrequests = new(128);
    private RectInt _viewport;
    private Rect _bounds;
    private float _distance;
    private int _lod;
    private bool _needUpdate, needUpdateTree;
    private int _lastUpdateFrame = -1;

    private MapManager()
    {
        QuadtreeManager.instance.OnQuadtreeRefreshEvent += OnRefresh;
        QuadtreeManager.instance.OnNodeRemovedEvent += OnElementRemoved;
    }

    public static MapManager instance => _instance ??= new MapManager();

    /// <summary>Whether all visible records have their entities.</summary>
    public bool IsSettled => !_needUpdate && !_visibilities.HasMore() && QuadtreeManager.instance.IsSettled;

    public static void ResetStatic()
    {
        _instance = null;
        IsEnabled = true;
        UnLockedListData.Clear();
    }

    public void AddPool(MapObjectDisplayType type, MapEntityPool pool)
    {
        if (!_pools.TryAdd((byte)type, pool)) throw new InvalidOperationException($"MapEntityPool with type {type} is existed.");
    }

    public MapEntityPool? GetPool(MapObjectDisplayType type) => _pools.GetValueOrDefault((byte)type);

    public MapEntityCollection GetCollction(MapObjectDisplayType type)
    {
        if (!_collections.TryGetValue((byte)type, out var collection))
            _collections.Add((byte)type, collection = new MapEntityCollection(type));
        return collection;
    }

    public MapEntity? GetEntity(MapObjectDisplayType type, long identity) =>
        _collections.TryGetValue((byte)type, out var collection) ? collection.Get(identity) : null;

    public void CacheEntity()
    {
        foreach (var pool in _pools.Values) pool.CacheEntity();
    }

    /// <param name="viewport">The viewport for the content providers.</param>
    /// <param name="bounds">The visible area in the coordinates of the quadtree.</param>
    public void UpdateViewport(RectInt viewport, Rect bounds, float distance, int lod)
    {
        _viewport = viewport;
        _bounds = bounds;
        _distance = distance;
        _lod = lod;
        _needUpdate = true;
    }

    public int GetLod() => _lod;
    public float GetDIstance() => _distance;

    public void UpdateCameraDistance(float distance, int lod)
    {
        for (int i = 0; i < _collections.Count; i++) _collections.GetAt(i).Value.UpdateCameraDistance(distance, lod, _visibilities);
    }

    public void UpdateLod(int last, int lod)
    {
        for (int i = 0; i < _collections.Count; i++) _collections.GetAt(i).Value.UpdateLod(last, lod, _visibilities);
    }

    /// <summary>Displays a record that no query has found, until the next update of the viewport.</summary>
    public void ForceVisibile(MapDisplayData display) => _visibilities.Add(display);

    public bool IsEntityExisted(long signature, int type) => _visibilities.Contains(signature, type);
    public void Recycle(MapEntity entity) => GetPool((MapObjectDisplayType)entity.type)?.Recycle(entity);
    public void Remove(MapEntity entity) => GetCollction((MapObjectDisplayType)entity.type).Remove(entity.identity);

    /// <summary>
    /// Adds an entity to the update list. An entity that was recycled and reused within one frame may still be in the list and must
    /// not be added again.
    /// </summary>
    public void RequestUpdate(MapEntity entity)
    {
        if (entity.UpdateListNode.List == null) _updates.AddLast(entity.UpdateListNode);
    }

    public void UnrequestUpdate(MapEntity entity) => _unrequests.Add(entity);
    public void OnRefresh() => _needUpdate = true;

    /// <summary>Requests that the mountains are hidden and shown again in the next frame.</summary>
    public void SetNeedUpdateTree(bool need) => needUpdateTree = need;

    /// <summary>Called on the refresh thread. The entities of the element are removed at the next update of the viewport.</summary>
    public void OnElementRemoved(QuadtreeNode node)
    {
        if (node is not MapElement element) return;
        lock (_removes) element.GetDisplayData(_removes);
    }

    /// <summary>Recycles all entities and clears the quadtree, including its roots.</summary>
    public void Clear()
    {
        MapContents.instance.Clear();
        for (int i = 0; i < _collections.Count; i++)
        {
            var (type, collection) = _collections.GetAt(i);
            collection.Clear(_pools.GetValueOrDefault(type));
        }
        QuadtreeManager.instance.Clear();
        _visibilities.Clear();
        lock (_removes) _removes.Clear();
        _leavers.Clear();
    }

    /// <summary>Stops the two threads of the map.</summary>
    public void Stop()
    {
        QuadtreeManager.instance.Stop();
        MapScheduler.instance.Stop();
    }
}
