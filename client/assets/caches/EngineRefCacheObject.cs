using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>Something kept under a name, with its users counted.</summary>
public class RefCacheObject(string name, object obj, float life)
{
    public readonly string objName = name;
    public readonly object obj = obj;
    /// <summary>Seconds that are left to it without a user.</summary>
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

    /// <summary>Ends the object in its owner's way, or as any other.</summary>
    internal void Destroy()
    {
        var destroy = onDestroy;
        onDestroy = null;
        if (destroy != null) destroy((EngineObject)obj);
        else ResourceFacade.Destroy((EngineObject)obj);
    }
}
