/*
 * Hands out copies of a template and takes them back, moving each between a list of active objects
 * and a queue of unused ones. Spawn takes from the queue and creates a copy only when it finds no
 * usable one. The despawn methods remove the object from the list first, and return false if it
 * wasn't there, then raise the event and queue or destroy the object. Copies may be destroyed
 * elsewhere, so entries that compare equal to null are skipped or dropped.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace GameBase;

/// <summary>Keeps copies of one template for reuse. Unused copies are inactive.</summary>
public class ObjectPool
{
    /// <summary>
    /// Instantiate subscribes the components of the copies themselves. One spawn therefore calls
    /// the handlers of all subscribed copies, and the instance passed along tells which one is
    /// meant.
    /// </summary>
    public event SpawnEvent? OnObjectSpawn;
    public event DespawnEvent? OnObjectDeSpawn;

    private List<SceneObject> ActiveObject { get; } = [];
    private Queue<SceneObject> DespawnedElements { get; } = [];
    private SceneObject Template { get; }
    private Transform? Parent { get; }

    public ObjectPool(SceneObject template) : this(template, null, 0)
    {
    }

    public ObjectPool(SceneObject template, Transform? parent) : this(template, parent, 0)
    {
    }

    public ObjectPool(SceneObject template, int preallocateAmount) : this(template, null, preallocateAmount)
    {
    }

    public ObjectPool(SceneObject template, Transform? parent, int preallocateAmount)
    {
        if (template == null) throw new NullReferenceException("The template parameter cannot be null in the object pool.");
        Template = template;
        Parent = parent;
        // Uses Instantiate, so unlike the copies from Allocate these are subscribed to the events.
        for (var i = 0; i < preallocateAmount; i++) DespawnedElements.Enqueue(Instantiate());
    }

    /// <summary>
    /// Includes objects that were destroyed elsewhere until ForgetDestroyed next runs.
    /// </summary>
    public int Count => ActiveObject.Count;

    public int CountInactive => DespawnedElements.Count;

    public int CountAll => Count + CountInactive;

    public SceneObject Spawn() => Spawn(Vector3.Zero, Quaternion.Identity);

    public SceneObject Spawn(Vector3 pos) => Spawn(pos, Quaternion.Identity);

    /// <summary>Returns an active object at a position relative to the pool's parent.</summary>
    public SceneObject Spawn(Vector3 pos, Quaternion rot)
    {
        SceneObject? instance = null;
        // Passes over entries that compare equal to null. With [null, B] it returns B; when the
        // queue runs out, instance is null and a new copy is made.
        while (instance == null && DespawnedElements.TryDequeue(out instance))
        {
        }

        if (instance == null) instance = Instantiate();
        ActiveObject.Add(instance);
        // Placed before it is activated, so that it doesn't become active at its previous
        // position. The event comes last and sees the finished object.
        instance.Transform.LocalPosition = pos;
        instance.Transform.LocalRotation = rot;
        instance.SetActive(true);
        OnObjectSpawn?.Invoke(instance, this);
        return instance;
    }

    /// <summary>Takes an object back. False when the pool has not handed it out.</summary>
    public bool Despawn(SceneObject pObject, bool destroyObject = false) => DespawnInternal(pObject, destroyObject, true);

    /// <summary>Takes an object back by moving it off the screen, which is cheaper than deactivating it.</summary>
    public bool DespawnPosOut(SceneObject pObject)
    {
        if (!ActiveObject.Remove(pObject)) return false;
        OnObjectDeSpawn?.Invoke(pObject, this);
        // Changes only Y and leaves the object active while it waits in the queue. The event has
        // already been raised, so its handlers still saw the old position; Spawn sets a new one.
        pObject.Transform.LocalPosition = pObject.Transform.LocalPosition with { Y = -10000 };
        DespawnedElements.Enqueue(pObject);
        return true;
    }

    /// <summary>Removes an object from the pool, which then belongs to its user.</summary>
    public bool DespawnForce(SceneObject pObject) => ActiveObject.Remove(pObject);

    public bool DespawnAllActiveObjects(bool destroyObject = false)
    {
        // Done once here, so the loop can pass false for nullcheck and save a scan for each
        // object. Each pass removes the first entry, so a despawn handler that spawns from this
        // pool would prolong the loop.
        ForgetDestroyed();
        while (ActiveObject.Count > 0)
            if (!DespawnInternal(ActiveObject[0], destroyObject, false))
                return false;
        return true;
    }

    /// <summary>Creates objects in advance. These do not receive the pool's events.</summary>
    public void Allocate(int amount)
    {
        for (var i = 0; i < amount; i++) DespawnedElements.Enqueue(Copy());
    }

    /// <summary>Destroys unused objects.</summary>
    public void DeAllocate(int amount)
    {
        // Ends at the amount or at an empty queue, whichever comes first: a request for 5 with 3
        // queued destroys 3. Active objects are not touched.
        for (var i = 0; i < amount && DespawnedElements.TryDequeue(out var instance); i++) Destroy(instance);
    }

    public bool Contains(SceneObject item) => ContainsActive(item) || ContainsInactive(item);

    public bool ContainsActive(SceneObject item) => ActiveObject.Contains(item);

    public bool ContainsInactive(SceneObject item) => DespawnedElements.Contains(item);

    private SceneObject Instantiate()
    {
        var instance = Copy();
        // The handlers stay subscribed while the copy waits in the queue; Destroy removes them.
        if (instance.GetComponent<ISpawnEvent>() is { } spawned) OnObjectSpawn += spawned.OnSpawned;
        if (instance.GetComponent<IDespawnEvent>() is { } despawned) OnObjectDeSpawn += despawned.OnDespawned;
        return instance;
    }

    private SceneObject Copy()
    {
        var instance = EngineObject.Copy(Template);
        if (Parent != null) instance.Transform.SetParent(Parent);
        instance.SetActive(false);
        return instance;
    }

    private void Destroy(SceneObject pObject)
    {
        if (pObject == null) return;
        // For a copy from Allocate there is nothing to remove, and removing a handler that isn't
        // subscribed has no effect.
        if (pObject.GetComponent<ISpawnEvent>() is { } spawned) OnObjectSpawn -= spawned.OnSpawned;
        if (pObject.GetComponent<IDespawnEvent>() is { } despawned) OnObjectDeSpawn -= despawned.OnDespawned;
        pObject.Destroy();
    }

    private bool DespawnInternal(SceneObject pObject, bool destroyObject, bool nullcheck)
    {
        if (nullcheck) ForgetDestroyed();
        if (!ActiveObject.Remove(pObject)) return false;
        // Raised after the removal from the list but before the object is deactivated or
        // destroyed. Handlers can still use it, and a nested Despawn of the same object returns
        // false instead of queueing it twice.
        OnObjectDeSpawn?.Invoke(pObject, this);
        if (destroyObject)
        {
            Destroy(pObject);
        }
        else
        {
            pObject.SetActive(false);
            DespawnedElements.Enqueue(pObject);
        }

        return true;
    }

    /// <summary>
    /// Relies on the comparison with null to recognize the entries to drop, and scans the whole
    /// list.
    /// </summary>
    private void ForgetDestroyed() => ActiveObject.RemoveAll(instance => instance == null);
}
