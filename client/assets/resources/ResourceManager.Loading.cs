using System;
using System.Collections.Generic;
using Cinderhold;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Resources;

/// <summary>Loading: at once, or in the background with all who ask for the same name joined.</summary>
public partial class ResourceManager
{
    /// <summary>A load in the background, and all who wait for it.</summary>
    public class AsyncRequest(Resource resource)
    {
        public int Ticket { get; set; }
        public bool isDone { get; private set; }
        public Resource resource { get; } = resource;
        public Action<Resource>? callback { get; set; }

        internal void Complete()
        {
            isDone = true;
            callback?.Invoke(resource);
        }
    }

    private const string ScreenFolder = "Prefabs/UI/";

    /// <summary>Loads it now. The caller sees by its asset whether there is one.</summary>
    public Resource Load(string name, ResourceType type, ResourceStorageType storageType)
    {
        var resource = CreateOrRetrive(name, type, storageType);
        if (!resource.IsLoaded()) resource.Load();
        return resource;
    }

    /// <param name="syncCallback">Calls back within this call if the resource is loaded already, as for screens; else later in the frame.</param>
    public Resource LoadAsync(string name, ResourceType type, Action<Resource>? callback, bool syncCallback, ResourceStorageType storageType)
    {
        var resource = CreateOrRetrive(name, type, storageType);
        if (resource.IsLoaded() && callback != null)
        {
            if (syncCallback || name.StartsWith(ScreenFolder, StringComparison.Ordinal)) callback(resource);
            else TaskScheduler.instance.ScheduleHigh(() => callback(resource));
            return resource;
        }
        Join(resource, callback);
        FetchThen(resource, static (manager, loading) => loading.LoadAsync(manager.OnAsyncNotify));
        return resource;
    }

    /// <summary>Loads it now, unless it loads in the background already. It always calls back.</summary>
    public Resource LoadOptimize(string name, ResourceType type, Action<Resource>? callback, ResourceStorageType storageType)
    {
        var resource = CreateOrRetrive(name, type, storageType);
        if (resource.IsLoaded() && callback != null)
        {
            callback(resource);
            return resource;
        }
        Join(resource, callback);
        FetchThen(resource, static (manager, loading) => loading.LoadOptimize(manager.OnAsyncNotify));
        return resource;
    }

    public void OnAsyncNotify(Resource resource)
    {
        if (requests.Remove(resource.Name, out var request)) request.Complete();
        // All let go while it loaded, and nobody has asked for it at once since.
        else if (resource.ReferenceCount < 1) resource.Unload();
    }

    private void Join(Resource resource, Action<Resource>? callback)
    {
        if (requests.TryGetValue(resource.Name, out var request)) request.callback += callback;
        else requests[resource.Name] = new AsyncRequest(resource) { callback = callback };
    }

    /// <summary>Lets the scripts download the bundle first, if it is one of those that come when they are needed.</summary>
    private void FetchThen(Resource resource, Action<ResourceManager, Resource> load)
    {
        if (!PlatformManager.IsBundleMode || ResourceFacade.MainProjectDownloadResCustomize is not { } download
            || !ResourceFacade.instance.IsInResListBundleBForAssetName(resource.ResFileName))
        {
            if (resource.NeedLoaded) load(this, resource);
            return;
        }
        int lease = resource.Lease;
        download(new HashSet<string> { resource.ResFileName }, null, (_, _, _) =>
        {
            // In the meantime the object may have come to stand for another name.
            if (resource.Lease == lease && resource.NeedLoaded) load(this, resource);
        }, resource.ResFileName);
    }
}
