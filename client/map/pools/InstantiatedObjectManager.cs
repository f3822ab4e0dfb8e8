using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework;

/// <summary>
/// Provides pooled instances of the templates in the folder "Prefabs/". They must be returned with <see cref="Recycle"/>.
/// </summary>
public class InstantiatedObjectManager
{
    /// <summary>The ticket of a request that was fulfilled immediately.</summary>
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

    /// <summary>
    /// Passes an instance to the callback, or null if there is no such template. The first request for a template determines how
    /// its instances are pooled.
    /// </summary>
    /// <returns>The ticket with which the request can be canceled while the template is loading.</returns>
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

    /// <summary>Cancels a request. Its callback is not called.</summary>
    public void Unreqest(uint ticket)
    {
        if (_requests.Remove(ticket, out var pool)) pool.Unrequest(ticket);
    }

    /// <summary>Loads a template and adds an instance to its pool.</summary>
    public void Cache(string name) => Get(name, made =>
    {
        if (made != null) Recycle(made!);
    });

    /// <summary>Whether a request for this asset would be fulfilled immediately.</summary>
    public bool Holds(string name) => _pools.TryGetValue(name, out var pool) && pool.resource != null;

    public uint NextTicket() => _ticket++;
    public void OnInstantiated(int id, InstantiatedObjectPool pool) => _objects[id] = pool;
    public void OnCache(SceneObject obj) => obj.Transform.SetParent(_cached.Transform, false);
    public void OnPop(SceneObject obj) => obj.Transform.SetParent(null, false);
    public void OnCallback(uint ticket) => _requests.Remove(ticket);
}
