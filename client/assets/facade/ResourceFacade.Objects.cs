using System.Collections.Generic;
using System.Linq;
using Cinderhold.Engine;
using ZAD.Framework.Resources;

namespace Cinderhold;

// Stores the resource from which each object was created, so that destroying the object releases the resource.
public partial class ResourceFacade
{
    /// <summary>Resource objects are reused. A reference is valid only while the resource's lease is unchanged.</summary>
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

    /// <summary>Creates a copy of a resource's asset without adding a reference to the resource.</summary>
    public static EngineObject? CreateObject(Resource? resource)
    {
        if (resource == null || resource.Asset == null) return null;
        var copy = EngineObject.Copy(resource.Asset!);
        instance.RecordResourceRef(resource, copy);
        return copy;
    }

    /// <summary>Copies an object, or the template from which it was created.</summary>
    public static EngineObject? Instantiate(EngineObject original) =>
        instance._resourceRefMap.TryGetValue(original.Id, out var origin) && origin.IsValid ? CreateObject(origin.Resource) : EngineObject.Copy(original);

    public void Unload(EngineObject? loaded) => DoDestroy(loaded, 0);
    public void Unload(SceneObject? loaded) => DoDestroy(loaded, 0);
    public void Unload(Texture2D? loaded) => DoDestroy(loaded, 0);
    public void Unload(TextAsset? loaded) => DoDestroy(loaded, 0);
    public void Unload(Material? loaded) => DoDestroy(loaded, 0);

    public static void Destroy(EngineObject? loaded) => instance.DoDestroy(loaded, 0);
    public static void Destroy(EngineObject? loaded, float delay) => instance.DoDestroy(loaded, delay);

    /// <summary>
    /// Destroys a copy and releases one reference. Of objects that were not loaded by this class, only scene objects are destroyed.
    /// </summary>
    public void DoDestroy(EngineObject? loaded, float delay)
    {
        if (loaded == null) return;
        if (!_resourceRefMap.Remove(loaded!.Id, out var origin) || !origin.IsValid)
        {
            // The template itself was returned to two callers, and another one still uses it.
            if (loaded is SceneObject { IsTemplate: false }) End(loaded, delay);
            return;
        }
        var resource = origin.Resource;
        if (resource.ResType == ResourceType.Template && loaded.Id != resource.Identity) End(loaded, delay);
        ResourceManager.Instance.Unload(resource);
    }

    /// <summary>Releases all loaded objects.</summary>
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

    /// <summary>Registers objects that are destroyed together, even if their owners are gone.</summary>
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
        // A loop by index, since destroying an object may remove another one from the list.
        for (int i = 0, count = _autoUnloadList.Count; i < count && i < _autoUnloadList.Count; i++) instance.DoDestroy(_autoUnloadList[i], 0);
        _autoUnloadList.Clear();
    }

    private static void End(EngineObject made, float delay)
    {
        if (delay > 0) made.Destroy(delay);
        else made.DestroyNow();
    }
}
