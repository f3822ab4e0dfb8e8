using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>Which object came from which resource, so that its end gives back what its load took.</summary>
public partial class ResourceFacade
{
    /// <summary>Resource objects are used again: a record holds only as long as the lease that it was made under.</summary>
    private readonly record struct ResourceRef(Resource Resource, int Lease)
    {
        public bool IsValid => Resource.Lease == Lease;
    }

    private static readonly List<EngineObject> _autoUnloadList = [];
    private readonly Dictionary<int, ResourceRef> _resourceRefMap = [];

    public void RecordResourceRef(Resource resource, EngineObject? made)
    {
        if (made != null) _resourceRefMap[made!.Id] = new(resource, resource.Lease);
    }

    /// <summary>A new copy of a resource's asset. It takes no reference of its own.</summary>
    public static EngineObject? CreateObject(Resource? resource)
    {
        if (resource == null || resource.Asset == null) return null;
        var copy = EngineObject.Copy(resource.Asset!);
        instance.RecordResourceRef(resource, copy);
        return copy;
    }

    /// <summary>A copy: of the template that the object came from, if it came from one.</summary>
    public static EngineObject? Instantiate(EngineObject original) =>
        instance._resourceRefMap.TryGetValue(original.Id, out var origin) && origin.IsValid ? CreateObject(origin.Resource) : EngineObject.Copy(original);

    public void Unload(EngineObject? loaded) => DoDestroy(loaded, 0);
    public void Unload(SceneObject? loaded) => DoDestroy(loaded, 0);
    public void Unload(Texture2D? loaded) => DoDestroy(loaded, 0);
    public void Unload(TextAsset? loaded) => DoDestroy(loaded, 0);
    public void Unload(Material? loaded) => DoDestroy(loaded, 0);

    public static void Destroy(EngineObject? loaded) => instance.DoDestroy(loaded, 0);
    public static void Destroy(EngineObject? loaded, float delay) => instance.DoDestroy(loaded, delay);

    /// <summary>Ends a copy and gives back one reference. Of what was not loaded here, only scene objects end.</summary>
    public void DoDestroy(EngineObject? loaded, float delay)
    {
        if (loaded == null) return;
        if (!_resourceRefMap.Remove(loaded!.Id, out var origin) || !origin.IsValid)
        {
            // A template that somebody else still copies: two had asked for it, and the record was one.
            if (loaded is SceneObject { IsTemplate: false }) End(loaded, delay);
            return;
        }
        var resource = origin.Resource;
        if (resource.ResType == ResourceType.Template && loaded.Id != resource.Identity) End(loaded, delay);
        ResourceManager.Instance.Unload(resource);
    }

    /// <summary>Takes all that was loaded from its users.</summary>
    public void DoDestroyAll()
    {
        foreach (int id in _resourceRefMap.Keys.ToList())
        {
            if (!_resourceRefMap.TryGetValue(id, out var origin) || !origin.IsValid) continue;
            while (origin.Resource.ReferenceCount > 0) origin.Resource.Unreference();
            D.warn("{0}", "ResourceFacade Resource Unlod [" + origin.Resource.Name + "]");
            origin.Resource.Unload();
        }
    }

    /// <summary>Objects that end together, whatever became of those who made them.</summary>
    public static void AddAutoUnloadObject(EngineObject? made)
    {
        if (made != null && _instance != null) _autoUnloadList.Add(made!);
    }

    public static void RemoveAutoUnloadObject(EngineObject? made)
    {
        if (made is not null && _instance != null) _autoUnloadList.Remove(made);
    }

    public static void ClearAutoUnloadObjects()
    {
        // By index: the end of one may take another off the list.
        for (int i = 0, count = _autoUnloadList.Count; i < count && i < _autoUnloadList.Count; i++) instance.DoDestroy(_autoUnloadList[i], 0);
        _autoUnloadList.Clear();
    }

    private static void End(EngineObject made, float delay)
    {
        if (delay > 0) made.Destroy(delay);
        else made.DestroyNow();
    }
}
