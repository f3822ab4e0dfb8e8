using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework;

/// <summary>Hands out instances of the templates under "Prefabs/" from a pool for each. They must come back through Recycle.</summary>
public class InstantiatedObjectManager
{
    /// <summary>The ticket of a request that was served at once.</summary>
    public const uint INVAILD_TICKET = 0;

    private static InstantiatedObjectManager? _instance;

    private readonly Dictionary<string, InstantiatedObjectPool> _pools = [];
    private readonly Dictionary<int, InstantiatedObjectPool> _objects = [];
    private readonly Dictionary<uint, InstantiatedObjectPool> _requests = [];
    private readonly SceneObject _cached = SceneObjectPool.instance.Get();
    private uint _ticket = 1;

    private InstantiatedObjectManager()
    {
        _cached.SetActive(false);
        _cached.Name = "Cached Instantiated Objects";
    }

    public static InstantiatedObjectManager instance => _instance ??= new InstantiatedObjectManager();

    public static void ResetStatic() => _instance = null;

    /// <summary>Calls back with an instance, or with null if there is no such template. The first request sets the pool's policy.</summary>
    /// <returns>The ticket to withdraw the request with, while it waits for the template.</returns>
    public uint Get(string name, Action<SceneObject?> callback, InstantiatedCachedType type = InstantiatedCachedType.Always,
        bool async = true)
    {
        if (!_pools.TryGetValue(name, out var pool)) _pools.Add(name, pool = new InstantiatedObjectPool(name, type));
        uint ticket = pool.Instantiate(callback, async);
        if (ticket != INVAILD_TICKET) _requests.Add(ticket, pool);
        return ticket;
    }

    public void Recycle(SceneObject obj)
    {
        if (!_objects.Remove(obj.Id, out var pool))
            throw new InvalidOperationException($"The object {obj.Id} does not exist among the instances that were handed out.");
        pool.Recycle(obj);
    }

    /// <summary>Withdraws a request: its callback is never called.</summary>
    public void Unreqest(uint ticket)
    {
        if (_requests.Remove(ticket, out var pool)) pool.Unrequest(ticket);
    }

    /// <summary>Loads a template and keeps one instance of it ready.</summary>
    public void Cache(string name) => Get(name, made =>
    {
        if (made != null) Recycle(made!);
    });

    /// <summary>True when a request for this asset would be served at once.</summary>
    public bool Holds(string name) => _pools.TryGetValue(name, out var pool) && pool.resource != null;

    public uint NextTicket() => _ticket++;
    public void OnInstantiated(int id, InstantiatedObjectPool pool) => _objects[id] = pool;
    public void OnCache(SceneObject obj) => obj.Transform.SetParent(_cached.Transform, false);
    public void OnPop(SceneObject obj) => obj.Transform.SetParent(null, false);
    public void OnCallback(uint ticket) => _requests.Remove(ticket);
}
