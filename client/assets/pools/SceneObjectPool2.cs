using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;

namespace Drowsel.Util;

/// <summary>
/// Reuses scene objects that were created from templates, such as effects and parts of the interface. Names that were not used for
/// ten minutes are removed.
/// </summary>
public partial class SceneObjectPool2
{
    private const float CHECK_INTERNAL = 10;
    private const float DEATH_TIME = 600;
    private const int QueueCapacity = 10;
    private const string FollowName = "UIFollowParent";

    private static SceneObjectPool2? _instance;
    private static readonly List<int> _cachedKeyList = new(100);

    private readonly ObjectPool2<GPoolNode> _nodePool = new(100, static () => new GPoolNode());
    private readonly GQueuePool _queuePool = new();
    private readonly Dictionary<string, GQueue> _availableNodesMap = new(20);
    private readonly Dictionary<int, GPoolNode> _allNodeMap = new(100);
    private double _lastCheckTime = RealTimer.elapsedSeconds;

    public static SceneObjectPool2 instance => _instance ??= new SceneObjectPool2();

    /// <summary>The number of objects in use.</summary>
    public int SpawnCount { get; set; }

    public static void ResetStatic()
    {
        _instance = null;
        _cachedKeyList.Clear();
    }

    // Taking and returning an object allocates nothing once the name has objects, since battles do both hundreds of times a frame.

    /// <summary>Returns an unused object of the template, or a new one.</summary>
    /// <param name="preAllocateCount">The number of objects to create when there is none.</param>
    /// <param name="cacheName">The name of the queue; by default the template's name.</param>
    public SceneObject? Spawn(SceneObject template, int preAllocateCount = 0, bool autoActive = true, string? cacheName = null, Transform? newParent = null)
    {
        string name = string.IsNullOrEmpty(cacheName) ? template.Name : cacheName;
        var queue = SafelyGetAvailableQueue(name);
        int making = preAllocateCount >= 2 ? preAllocateCount : 1;
        if (queue.Count == 0 || queue.totalAllocNum == 0) Allocate(template, making, name);
        if (!queue.TryDequeue(out var node))
        {
            OutputLogger.Error("SceneObjectPool2 Spawn cacheName:" + name);
            Allocate(template, 1, name);
            node = queue.Dequeue();
        }
        if (node.go == null)
        {
            OutputLogger.Error("SceneObjectPool has disposed SceneObject with key:" + name + " templateName:" + template.Name);
            for (int tries = 0; tries < 50 && node.go == null; tries++)
            {
                if (queue.Count == 0 || queue.totalAllocNum == 0) Allocate(template, making, name);
                node = queue.Dequeue();
            }
        }
        queue.lastIdleTime = -1;
        var spawned = node.go;
        if (spawned == null) return null;

        if (newParent != null) spawned!.Transform.SetParent(newParent, keepWorldPlacement: false);
        if (autoActive && !spawned!.ActiveSelf) spawned.SetActive(true);
        SpawnCount++;
        return spawned;
    }

    public SceneObject? SpawnEmptyGO(int preAllocateCount, string? cacheName, Transform? newParent) =>
        Spawn(emptyGOTemplate, preAllocateCount, true, cacheName, newParent);

    /// <summary>Returns an object that follows a target in the world on the screen.</summary>
    public UIFollowTarget? SpawnUIFollowTarget(int preAllocateCount)
    {
        var follower = Spawn(uiFollowTemplate.SceneObject, preAllocateCount, true, FollowName)?.GetComponent<UIFollowTarget>();
        if (follower is not null)
        {
            follower.target = null;
            follower.gameCamera = UIContainer.mainCamera;
            follower.uiCamera = UIContainer.uiCamera;
        }
        return follower;
    }

    /// <summary>Takes an object back. An object that does not come from the pool is destroyed.</summary>
    /// <param name="moveToPoolParent">Whether the object is moved to the pool's parent.</param>
    public void Recycle(SceneObject recycled, bool moveToPoolParent = true)
    {
        if (!_allNodeMap.TryGetValue(recycled.Id, out var node))
        {
            recycled.Destroy();
            return;
        }
        SpawnCount--;
        var queue = SafelyGetAvailableQueue(node.name!);
        if (moveToPoolParent) recycled.Transform.SetParent(GetPoolParent(recycled), keepWorldPlacement: false);
        recycled.SetActive(false);
        queue.Enqueue(node);
        if (queue.Count == queue.totalAllocNum) queue.lastIdleTime = RealTimer.elapsedSeconds;
    }

    /// <summary>Creates objects in advance.</summary>
    public void Allocate(SceneObject template, int count, string? cacheName = null)
    {
        string name = string.IsNullOrEmpty(cacheName) ? template.Name : cacheName;
        var queue = SafelyGetAvailableQueue(name);
        queue.totalAllocNum += count;
        for (; count > 0; count--)
        {
            if (ResourceFacade.Instantiate(template) is not SceneObject made) continue;
            made.SetActive(false);
            made.Layer = template.Layer;
            made.Transform.SetParent(GetPoolParent(made), keepWorldPlacement: false);
            var node = _nodePool.Allocate();
            (node.go, node.name) = (made, name);
            queue.Enqueue(node);
            _allNodeMap[made.Id] = node;
        }
    }

    public GQueue SafelyGetAvailableQueue(string name)
    {
        if (_availableNodesMap.TryGetValue(name, out var queue)) return queue;
        return _availableNodesMap[name] = _queuePool.Allocate(QueueCapacity, name);
    }

    /// <summary>Removes names whose objects were unused for a long time. Scripts call it from time to time.</summary>
    public void Tick()
    {
        double now = RealTimer.elapsedSeconds;
        if (now - _lastCheckTime <= CHECK_INTERNAL) return;
        _lastCheckTime = now;
        for (int i = 0; i < _queuePool.liveCount;)
        {
            var queue = _queuePool.GetLiveQueueAt(i)!;
            // Clearing a queue moves another one to its index.
            if (queue.lastIdleTime > 0 && now - queue.lastIdleTime > DEATH_TIME) DoClearQueue(queue);
            else i++;
        }
    }

    public void Clear()
    {
        foreach (var node in _allNodeMap.Values)
        {
            if (node.go == null) OutputLogger.Error(node.name + " recycle error");
            else ResourceFacade.Destroy(node.go);
            _nodePool.Recycle(node);
        }
        _allNodeMap.Clear();
        foreach (var queue in _availableNodesMap.Values) _queuePool.Recycle(queue);
        _availableNodesMap.Clear();
    }

    /// <summary>Destroys all objects of a name, including those in use.</summary>
    public void Clear(string cacheName)
    {
        if (_availableNodesMap.TryGetValue(cacheName, out var queue)) DoClearQueue(queue);
    }

    private void DoClearQueue(GQueue queue)
    {
        _cachedKeyList.Clear();
        foreach (var (id, node) in _allNodeMap)
        {
            if (node.name != queue.name) continue;
            if (node.go == null) OutputLogger.Error(id + " recycle error");
            else ResourceFacade.Destroy(node.go);
            _nodePool.Recycle(node);
            _cachedKeyList.Add(id);
        }
        foreach (int id in _cachedKeyList) _allNodeMap.Remove(id);
        _availableNodesMap.Remove(queue.name);
        _queuePool.Recycle(queue);
    }
}
