using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>A cached object with its name and the number of its users.</summary>
public class RefCacheObject(string name, object obj, float life)
{
    public readonly string objName = name;
    public readonly object obj = obj;
    /// <summary>How long the object is kept without users, in seconds.</summary>
    public float remainingLife = life;
    public int referCount = 1;
    private readonly float _life = life;

    public float life => _life;
}

public class EngineRefCacheObject : RefCacheObject
{
    public delegate void DestroyDelegate(EngineObject obj);

    public readonly int id;
    public DestroyDelegate? onDestroy;

    public EngineRefCacheObject(string name, EngineObject obj, float life, DestroyDelegate? onDestroy) : base(name, obj, life) =>
        (id, this.onDestroy) = (obj.Id, onDestroy);

    /// <summary>Releases the object by its own method, or destroys it.</summary>
    internal void Destroy()
    {
        var destroy = onDestroy;
        onDestroy = null;
        if (destroy != null) destroy((EngineObject)obj);
        else ResourceFacade.Destroy((EngineObject)obj);
    }
}
