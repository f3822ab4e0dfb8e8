using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework;

/// <summary>Pools empty scene objects, which are used as parents and anchors. An object keeps its last name and active state.</summary>
public class SceneObjectPool
{
    private static SceneObjectPool? _instance;

    private readonly List<SceneObject> _objects = [];
    private readonly Stack<SceneObject> _frees = [];
    private readonly SceneObject _cached = new("Cached Game Objects", active: false);

    public static SceneObjectPool instance => _instance ??= new SceneObjectPool();

    public static void ResetStatic() => _instance = null;

    public SceneObject Get()
    {
        while (_frees.TryPop(out var idle))
        {
            if (idle == null) continue;
            idle!.Transform.SetParent(null, false);
            idle.Transform.Reset();
            return idle;
        }
        var made = new SceneObject();
        _objects.Add(made);
        return made;
    }

    public void Recycle(SceneObject? obj)
    {
        if (obj == null) return;
        obj!.Transform.SetParent(_cached.Transform, false);
        _frees.Push(obj);
    }

    /// <summary>Adds a new object to the pool.</summary>
    public void Allocate() => Recycle(new SceneObject());
}
