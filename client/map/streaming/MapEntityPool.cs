using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Creates and pools the entities of one display type.</summary>
public abstract class MapEntityPool
{
    /// <summary>The inactive parent of the unused entities.</summary>
    protected readonly SceneObject _root = SceneObjectPool.instance.Get();

    private readonly Stack<MapEntity> _caches = new(1024);

    protected MapEntityPool()
    {
        _root.Name = "RecycledEntity Root:" + GetType().FullName;
        _root.SetActive(false);
    }

    /// <summary>The number of entities that <see cref="CacheEntity"/> creates.</summary>
    public virtual int defaultCacheCount => 20;

    /// <summary>Called when an entity is returned. If it returns false, the entity is neither recycled nor pooled.</summary>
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

    /// <summary>Creates entities in advance.</summary>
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
