using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Keeps the entities on the map in step with what the camera sees. The scripts set the viewport and call the tick.</summary>
public partial class MapManager
{
    /// <summary>A frame makes no more entities than this, and begins none after so many milliseconds.</summary>
    public const int FrameUpdateNumber = 20;

    public const float FrameUpdateTime = 5;

    // Both are the scripts' to read and write.
    public static bool IsEnabled = true;
    public static readonly List<int> UnLockedListData = [];

    private static MapManager? _instance;

    private readonly Dictionary<byte, MapEntityPool> _pools = [];

    // Walked by position: an entity's hooks may ask for a collection that is not there yet.
    private readonly OrderedDictionary<byte, MapEntityCollection> _collections = [];
    private readonly VisibleQueue _visibilities = new();

    // The records of elements that left the tree. The refresh thread fills it, so it is its own lock; whoever holds that lock
    // must not ask for the forest's.
    private readonly VisibleQueue _removes = new();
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

    /// <summary>All that is in view has its entity.</summary>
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

    /// <param name="viewport">Handed on to the content providers.</param>
    /// <param name="bounds">What is in view, in the quadtree's coordinates.</param>
    public void UpdateViewport(RectInt viewport, Rect bounds, float distance, int lod) =>
        (_viewport, _bounds, _distance, _lod, _needUpdate) = (viewport, bounds, distance, lod, true);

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

    /// <summary>Has a record shown though no query found it, until the next viewport pass.</summary>
    public void ForceVisibile(MapDisplayData display) => _visibilities.Add(display);

    public bool IsEntityExisted(long signature, int type) => _visibilities.Contains(signature, type);
    public void Recycle(MapEntity entity) => GetPool((MapObjectDisplayType)entity.type)?.Recycle(entity);
    public void Remove(MapEntity entity) => GetCollction((MapObjectDisplayType)entity.type).Remove(entity.identity);

    /// <summary>An entity that was recycled and is used again within one tick is still listed, and is not listed twice.</summary>
    public void RequestUpdate(MapEntity entity)
    {
        if (entity.UpdateListNode.List == null) _updates.AddLast(entity.UpdateListNode);
    }

    public void UnrequestUpdate(MapEntity entity) => _unrequests.Add(entity);
    public void OnRefresh() => _needUpdate = true;

    /// <summary>Has the mountains hidden and shown again in the next tick.</summary>
    public void SetNeedUpdateTree(bool need) => needUpdateTree = need;

    /// <summary>Called on the refresh thread. The element's entities go in the next viewport pass.</summary>
    public void OnElementRemoved(QuadtreeNode node)
    {
        if (node is not MapElement element) return;
        lock (_removes) element.GetDisplayData(_removes);
    }

    /// <summary>Recycles all entities and empties the quadtree, its roots too.</summary>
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
    }

    /// <summary>Ends the map's two threads.</summary>
    public void Stop()
    {
        QuadtreeManager.instance.Stop();
        MapScheduler.instance.Stop();
    }
}
