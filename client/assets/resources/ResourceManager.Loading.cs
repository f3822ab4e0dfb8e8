using System;
using System.Collections.Generic;
using Cinderhold;
using ZAD.Framework.Threading;

namespace ZAD.Framework.Resources;

// Loads resources synchronously or in the background. Requests for the same name share one load.
public partial class ResourceManager
{
    /// <summary>A background load with all its callbacks.</summary>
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

    /// <summary>Loads synchronously. The resource has no asset if this fails.</summary>
    public Resource Load(string name, ResourceType type, ResourceStorageType storageType)
    {
        var resource = CreateOrRetrive(name, type, storageType);
        if (!resource.IsLoaded()) resource.Load();
        return resource;
    }

    /// <param name="syncCallback">Whether the callback is called within this call if the resource is already loaded, as screens
    /// need it; otherwise it is called later in the frame.</param>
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

    /// <summary>Loads synchronously, unless a background load is already running. The callback is always called.</summary>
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
        // All users have released the resource during the load, and nobody has loaded it synchronously since.
        else if (resource.ReferenceCount < 1) resource.Unload();
    }

    private void Join(Resource resource, Action<Resource>? callback)
    {
        if (requests.TryGetValue(resource.Name, out var request)) request.callback += callback;
        else requests[resource.Name] = new AsyncRequest(resource) { callback = callback };
    }

    /// <summary>First lets the scripts download the bundle, if it belongs to those that are downloaded when needed.</summary>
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
            // The object may have been reused for another name in the meantime.
            if (resource.Lease == lease && resource.NeedLoaded) load(this, resource);
        }, resource.ResFileName);
    }
}
