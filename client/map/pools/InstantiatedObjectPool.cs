using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace ZAD.Framework;

/// <summary>The pooled instances of a template, and the requests that are waiting for the template.</summary>
public class InstantiatedObjectPool
{
    private readonly InstantiatedObjectManager _manager = InstantiatedObjectManager.instance;
    private readonly Dictionary<int, SceneObject> _objects = [];
    private readonly Stack<SceneObject> _frees = [];
    private readonly OrderedDictionary<uint, Action<SceneObject?>> _requests = [];
    private readonly Action<Resource> _onResourceLoaded;

    public InstantiatedObjectPool(string name, InstantiatedCachedType type)
    {
        this.name = name;
        this.type = type;
        _onResourceLoaded = OnResourceLoaded;
    }

    public string name { get; }
    public Resource? resource { get; private set; }
    public InstantiatedCachedType type { get; }
    public SceneObject? template => resource?.Asset as SceneObject;

    /// <returns>The ticket of the request, or <see cref="InstantiatedObjectManager.INVAILD_TICKET"/> if the callback was already
    /// called.</returns>
    public uint Instantiate(Action<SceneObject?> callback, bool async)
    {
        if (resource != null)
        {
            callback(Instantiate());
            return InstantiatedObjectManager.INVAILD_TICKET;
        }
        uint ticket = _manager.NextTicket();
        _requests.Add(ticket, callback);
        string path = "Prefabs/" + name;
        if (async) ResourceManager.Instance.LoadAsync(path, ResourceType.Template, _onResourceLoaded, false, ResourceStorageType.Auto);
        else ResourceManager.Instance.LoadOptimize(path, ResourceType.Template, _onResourceLoaded, ResourceStorageType.Auto);
        return _requests.ContainsKey(ticket) ? ticket : InstantiatedObjectManager.INVAILD_TICKET;
    }

    /// <summary>Returns an unused instance or a new one. The template must be loaded.</summary>
    public SceneObject Instantiate()
    {
        var instance = PopIdle();
        if (instance is null)
        {
            instance = EngineObject.Copy(template!);
            _objects.Add(instance.Id, instance);
        }
        _manager.OnInstantiated(instance.Id, this);
        return instance;
    }

    public void Unrequest(uint ticket) => _requests.Remove(ticket);

    public void Recycle(SceneObject obj)
    {
        if (type != InstantiatedCachedType.Never)
        {
            _frees.Push(obj);
            if (type == InstantiatedCachedType.Always && obj != null) _manager.OnCache(obj);
            return;
        }
        if (!_objects.Remove(obj.Id)) throw new InvalidOperationException($"The object {obj.Id} does not exist in the pool of {name}.");
        obj.Destroy();
        if (_objects.Count > 0 || _requests.Count > 0 || resource == null) return;
        ResourceManager.Instance.Unload(resource);
        resource = null;
    }

    private SceneObject? PopIdle()
    {
        while (_frees.TryPop(out var idle))
        {
            if (idle.IsDestroyed)
            {
                _objects.Remove(idle.Id);
                continue;
            }
            _manager.OnPop(idle);
            return idle;
        }
        return null;
    }

    // Each request has started its own loading, so this method is called once for each request. The first call fulfills all of
    // them.
    private void OnResourceLoaded(Resource? loaded)
    {
        bool isTemplate = loaded != null && loaded.IsLoaded() && loaded.Asset is SceneObject;
        if (isTemplate && resource == null && (_requests.Count > 0 || type == InstantiatedCachedType.Always)) resource = loaded;
        else if (loaded != null) ResourceManager.Instance.Unload(loaded);

        // A callback may cancel other requests or create new ones, which wait for their own loading.
        foreach (uint ticket in (uint[])[.. _requests.Keys])
        {
            if (!_requests.Remove(ticket, out var callback)) continue;
            _manager.OnCallback(ticket);
            try
            {
                callback(isTemplate ? Instantiate() : null);
            }
            catch (Exception exception)
            {
                Log.Exception(exception);
            }
        }
    }
}
