using System;
using System.Collections;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A disposable object with a limited lifetime.</summary>
public class DisposableCacheObject(string name, IDisposable obj, float life, Action<IDisposable>? onDestroy)
{
    public readonly string objName = name;
    public readonly IDisposable obj = obj;
    public readonly double startTime = RealTimer.elapsedSeconds;
    public readonly float remainingLife = life;
    public readonly Action<IDisposable>? onDestroy = onDestroy;

    internal void Destroy()
    {
        if (onDestroy != null) onDestroy(obj);
        else obj.Dispose();
    }
}

/// <summary>Keeps loaded objects for a while after their last use, in case they are needed again.</summary>
public class RefCacheFacade : IDisposable
{
    /// <summary>The time between two ticks in seconds, by which each tick shortens the remaining lifetimes.</summary>
    public const float TICK_INTERVAL = 5;

    private static RefCacheFacade? _instance;

    private readonly Dictionary<EngineObjectType, EngineRefObjectCachePool> _engineCachePoolDic = [];
    private readonly List<EngineRefObjectCachePool> _engineCachePoolList = [];
    private readonly Dictionary<string, DisposableCacheObject> _autoDisposableObjectPool = [];
    private readonly Queue<DisposableCacheObject> recyleObjQueue = new(100);

    public static RefCacheFacade instance
    {
        get
        {
            if (_instance != null) return _instance;
            _instance = new RefCacheFacade();
            RoutineProvider.Instance.StartRoutine(_instance.TickRegularly());
            return _instance;
        }
    }

    public static void ResetStatic() => _instance = null;

    /// <param name="remainLife">How long the object is kept without users, in seconds; 0 keeps it for good.</param>
    public void SaveCache(EngineObject? obj, string cacheName, float remainLife, EngineRefCacheObject.DestroyDelegate? destroyCallback)
    {
        if (obj == null) return;
        var kind = getEngineAssetType(obj);
        if (kind == EngineObjectType.None)
        {
            OutputLogger.Error("Unknown cache type: " + obj);
            return;
        }
        if (!_engineCachePoolDic.TryGetValue(kind, out var pool))
        {
            _engineCachePoolDic[kind] = pool = new EngineRefObjectCachePool();
            _engineCachePoolList.Add(pool);
        }
        pool.Cache(obj!, cacheName, remainLife, destroyCallback);
    }

    public EngineObject? RetrieveCache(EngineObjectType type, string cacheName) => _engineCachePoolDic.GetValueOrDefault(type)?.Retrieve(cacheName);

    public void ReleaseCache(EngineObject? obj)
    {
        var kind = getEngineAssetType(obj);
        if (obj == null) OutputLogger.Error("Object you want to release is null!");
        else if (kind == EngineObjectType.None) OutputLogger.Error("Unknown cache type: " + obj);
        else if (!_engineCachePoolDic.TryGetValue(kind, out var pool)) OutputLogger.Error("Cache pool doesn't exist: " + kind);
        else pool.Release(obj!);
    }

    /// <summary>Shortens the remaining lifetimes. Called automatically every <see cref="TICK_INTERVAL"/> seconds.</summary>
    public void Tick()
    {
        foreach (var pool in _engineCachePoolList) pool.Tick(TICK_INTERVAL);

        recyleObjQueue.Clear();
        foreach (var entry in _autoDisposableObjectPool.Values)
            if (RealTimer.elapsedSeconds - entry.startTime >= entry.remainingLife) recyleObjQueue.Enqueue(entry);
        EndQueued();
    }

    public void AddObjectToAutoDisposePool(IDisposable? obj, string cacheName, float remainLife, Action<IDisposable>? destroyCallback)
    {
        if (obj == null || !(remainLife > 0)) OutputLogger.Error("Argument is error: " + cacheName + " " + remainLife);
        else _autoDisposableObjectPool.TryAdd(cacheName, new(cacheName, obj, remainLife, destroyCallback));
    }

    /// <summary>Removes an object from the cache and returns it to the caller.</summary>
    public IDisposable? RetrieveObjectFromDiposePool(string cacheName) => _autoDisposableObjectPool.Remove(cacheName, out var entry) ? entry.obj : null;

    public void ReleaseObjectInPool(string cacheName) => _autoDisposableObjectPool.Remove(cacheName);

    public void Dispose()
    {
        foreach (var pool in _engineCachePoolList) pool.Dispose();
        _engineCachePoolDic.Clear();
        _engineCachePoolList.Clear();
        foreach (var entry in _autoDisposableObjectPool.Values) recyleObjQueue.Enqueue(entry);
        EndQueued();
        GC.SuppressFinalize(this);
    }

    private IEnumerator TickRegularly()
    {
        while (_instance == this)
        {
            yield return new WaitRealSeconds(TICK_INTERVAL);
            Tick();
        }
    }

    private void EndQueued()
    {
        while (recyleObjQueue.TryDequeue(out var entry))
        {
            _autoDisposableObjectPool.Remove(entry.objName);
            entry.Destroy();
        }
    }

    private static EngineObjectType getEngineAssetType(EngineObject? obj) => obj switch
    {
        null => EngineObjectType.None,
        Material => EngineObjectType.Materal,
        Texture => EngineObjectType.Texture,
        Mesh => EngineObjectType.Mesh,
        TextAsset => EngineObjectType.Config,
        AudioClip => EngineObjectType.Aduio,
        DataAsset or Component or SceneObject => EngineObjectType.Other,
        _ => EngineObjectType.None,
    };
}
