/*
 * Tracks the active entities of one display type and parents them to one root, so that switching
 * the root shows or hides them together. MapManager adds an entity when it displays a record, then
 * passes camera changes through the update methods with its current set of visible records.
 * Entities are called while the dictionary is being enumerated, so their callbacks must not add to
 * the same collection.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>The active entities of one display type, by their identity.</summary>
public class MapEntityCollection
{
    private readonly Dictionary<long, MapEntity> _entities = [];
    private readonly SceneObject _root = SceneObjectPool.instance.Get();
    private float _lastDistance;

    public MapEntityCollection(MapObjectDisplayType type)
    {
        _root.Name = $"Map Entity Root:{type}({(int)type})";
        _root.SetActive(true);
        if (AppLaunch.Instance != null && AppLaunch.Instance!.CityRoot is var cityRoot && cityRoot != null)
            _root.Transform.SetParent(cityRoot!.Transform, false);
    }

    /// <summary>Shows or hides all entities of the type at once.</summary>
    public bool visible { get => _root.ActiveSelf; set => _root.SetActive(value); }

    public int Count => _entities.Count;

    public void Add(MapEntity entity)
    {
        // A duplicate identity throws before the parent is changed, so the entity that is already
        // stored stays in place.
        if (!_entities.TryAdd(entity.identity, entity))
            throw new InvalidOperationException($"type {entity.type}MapEntity with id {entity.identity} is existed.");
        entity.transform.SetParent(_root.Transform);
    }

    public bool Exists(long id) => _entities.ContainsKey(id);
    public MapEntity? Get(long id) => _entities.GetValueOrDefault(id);
    public bool Remove(long id) => Remove(id, out _);

    public bool Remove(long id, [NotNullWhen(true)] out MapEntity? entity)
    {
        if (!_entities.Remove(id, out entity)) return false;
        entity.transform.SetParent(null);
        return true;
    }

    /// <summary>
    /// Passes a new distance to the visible entities, and adds the entities that must be recycled to <paramref name="removes"/>.
    /// </summary>
    public void UpdateViewport(float distance, int lod, VisibleQueue visibilities, List<MapEntity> removes)
    {
        // This is decided once, before the loop, so that all entities get the same answer. The
        // distance is stored only after the loop, so it still counts as new if an entity throws.
        bool zoomed = IsNew(distance);
        foreach (var entity in _entities.Values)
        {
            // An entity out of view that may not be recycled is only hidden and keeps its entry,
            // so MapManager can show it again instead of taking another from the pool.
            if (visibilities.Contains(entity.identity, entity.type))
            {
                if (zoomed) entity.UpdateCameraDistance(distance, lod);
            }
            else if (entity.isOutsideRecyclable) removes.Add(entity);
            else entity.SetVisibleToCamera(false, distance, lod);
        }
        _lastDistance = distance;
    }

    public void UpdateCameraDistance(float distance, int lod, VisibleQueue visibilities)
    {
        if (!IsNew(distance)) return;
        foreach (var entity in _entities.Values)
            if (visibilities.Contains(entity.identity, entity.type)) entity.UpdateCameraDistance(distance, lod);
        _lastDistance = distance;
    }

    /// <summary>Notifies the entities of a new level. If the camera has come closer, only the visible entities are notified.</summary>
    public void UpdateLod(int last, int lod, VisibleQueue visibilities)
    {
        // From level 2 to 3 all entities are notified, from 3 to 2 only the visible ones. An equal
        // level also reaches all.
        foreach (var entity in _entities.Values)
            if (lod >= last || visibilities.Contains(entity.identity, entity.type)) entity.UpdateLod(last, lod);
    }

    public void Clear(MapEntityPool? pool)
    {
        foreach (var entity in _entities.Values)
        {
            // Detaching comes first because the pool may be null or refuse the entity, which would
            // otherwise stay under this root.
            entity.transform.SetParent(null);
            pool?.Recycle(entity);
        }
        _entities.Clear();
    }

    /// <summary>
    /// Epsilon is the smallest positive float, not a tolerance, so even a change from 10 to 10.001
    /// is new.
    /// </summary>
    private bool IsNew(float distance) => Math.Abs(distance - _lastDistance) > float.Epsilon;
}
