using System.Collections.Generic;
using Cinderhold.Engine;

namespace GameBase;

/// <summary>The object pools of a scene, by name.</summary>
public class ObjectPoolManager : Component
{
    private static ObjectPoolManager? _instance;

    private readonly List<ObjectPool> _objectPools = [];
    private readonly List<string> _lookupString = [];

    private static ObjectPoolManager instance
    {
        get
        {
            if (_instance == null) _instance = Scenes.FindFirst<ObjectPoolManager>();
            if (_instance == null) _instance = new SceneObject(nameof(ObjectPoolManager)).AddComponent<ObjectPoolManager>();
            return _instance;
        }
    }

    public static void ResetStatic() => _instance = null;

    /// <summary>Finds a pool; if several have the same name, the first one.</summary>
    public static ObjectPool? Get(string name)
    {
        var index = instance._lookupString.IndexOf(name);
        return index >= 0 && index < instance._objectPools.Count ? instance._objectPools[index] : null;
    }

    public static ObjectPool Get(int index) => instance._objectPools[index];

    public static void AddObjectPool(string lookupName, ObjectPool pool)
    {
        instance._lookupString.Add(lookupName);
        instance._objectPools.Add(pool);
    }

    public static void AddObjectPool(string lookupName, SceneObject template) =>
        AddObjectPool(lookupName, new ObjectPool(template));

    public static void AddObjectPool(string lookupName, SceneObject template, Transform? parent) =>
        AddObjectPool(lookupName, new ObjectPool(template, parent));

    public static void AddObjectPool(string lookupName, SceneObject template, int preallocateAmount) =>
        AddObjectPool(lookupName, new ObjectPool(template, preallocateAmount));

    public static void AddObjectPool(string lookupName, SceneObject template, Transform? parent, int preallocateAmount) =>
        AddObjectPool(lookupName, new ObjectPool(template, parent, preallocateAmount));

    public static bool RemoveObjectPool(string lookupName, bool destroyObject = false)
    {
        var index = instance._lookupString.IndexOf(lookupName);
        return index >= 0 && RemoveObjectPool(index, destroyObject);
    }

    /// <param name="destroyObject">Whether the objects in use are destroyed. Unused ones stay, inactive.</param>
    public static bool RemoveObjectPool(int index, bool destroyObject = false)
    {
        var manager = instance;
        if (index >= manager._objectPools.Count) return false;
        if (destroyObject) manager._objectPools[index].DespawnAllActiveObjects(true);
        manager._lookupString.RemoveAt(index);
        manager._objectPools.RemoveAt(index);
        return true;
    }
}
