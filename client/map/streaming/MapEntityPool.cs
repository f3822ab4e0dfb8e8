using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Makes the entities of one display type, and keeps those that are idle.</summary>
public abstract class MapEntityPool
{
    /// <summary>The inactive object that idle entities hang under.</summary>
    protected readonly SceneObject _root = SceneObjectPool.instance.Get();

    private readonly Stack<MapEntity> _caches = new(1024);

    protected MapEntityPool()
    {
        _root.Name = "RecycledEntity Root:" + GetType().FullName;
        _root.SetActive(false);
    }

    /// <summary>How many entities <see cref="CacheEntity"/> makes.</summary>
    public virtual int defaultCacheCount => 20;

    /// <summary>False refuses the entity: it is neither recycled nor kept.</summary>
    public virtual bool OnRecycle(MapEntity entity) => true;

    public abstract MapEntity Create();

    public MapEntity Get()
    {
        if (!_caches.TryPop(out var entity)) return Create();
        entity.transform.SetParent(null);
        return entity;
    }

    public void Recycle(MapEntity entity)
    {
        if (!OnRecycle(entity)) return;
        entity.Recycle();
        Keep(entity);
    }

    /// <summary>Fills the pool ahead of need.</summary>
    public void CacheEntity()
    {
        for (int left = defaultCacheCount; left > 0; left--) Keep(Create());
    }

    private void Keep(MapEntity entity)
    {
        entity.transform.SetParent(_root.Transform);
        _caches.Push(entity);
    }
}
