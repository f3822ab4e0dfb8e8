using System;
using System.Collections.Generic;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

// Loading in the background. All files are requested at once; the main asset is loaded when its bundle and all bundles that it
// needs are loaded. The results are handled in the tick of each frame.
public partial class AssetBundleManager
{
    private readonly Dictionary<string, AssetBundleInfo> assetBundleRequestList = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, AssetAsyncRequest> assetAsyncRequestMap = new(StringComparer.OrdinalIgnoreCase);
    private readonly List<AssetAsyncRequest> assetAsyncPendingList = [];
    private readonly List<string> completeList = new(20);

    public AssetAsyncRequest LoadAsync(string id)
    {
        if (assetBundleMap.TryGetValue(id, out var info))
        {
            foreach (string need in info.dependence)
            {
                if (assetBundleMap.TryGetValue(need, out var needed)) LoadAssetBundleAsync(needed);
                else Log.Error("Load AssetBundle DependAssetBundleInfo Not Found res:" + need + "   AssetBundleInfo:" + id);
            }
            LoadAssetBundleAsync(info);
            assetBundleRequestList[id] = info;
        }
        else Log.Error("Load AssetBundle AssetBundleInfo Not Found res:" + id);

        if (assetAsyncRequestMap.TryGetValue(id, out var waiting)) return waiting;
        var request = new AssetAsyncRequest(id);
        assetAsyncPendingList.Add(request);
        return request;
    }

    /// <summary>Whether the bundle, or one that it needs, is being loaded.</summary>
    public bool IsLoading(string id)
    {
        if (!assetBundleMap.TryGetValue(id, out var info)) return false;
        foreach (string need in info.dependence)
            if (assetBundleMap.TryGetValue(need, out var needed) && needed.loadState == AssetBundleLoadState.AssetBundleLoading) return true;
        return info.loadState == AssetBundleLoadState.AssetBundleLoading;
    }

    public void Tick()
    {
        CheckAssetBundleRequest();
        CheckAssetAsyncRequestMap();
    }

    private void CheckAssetBundleRequest()
    {
        completeList.Clear();
        foreach (var (id, info) in assetBundleRequestList)
        {
            if (IsLoadAssetBundle(info))
            {
                if (info.asset == null && info.loadState != AssetBundleLoadState.AssetLoading) LoadAssetAsync(info);
                completeList.Add(id);
            }
            else if (info.loadState == AssetBundleLoadState.LoadError) completeList.Add(id);
        }
        foreach (string id in completeList) assetBundleRequestList.Remove(id);
    }

    private void CheckAssetAsyncRequestMap()
    {
        foreach (var request in assetAsyncPendingList) assetAsyncRequestMap.TryAdd(request._id, request);
        assetAsyncPendingList.Clear();

        completeList.Clear();
        foreach (string id in assetAsyncRequestMap.Keys)
            if (!assetBundleMap.TryGetValue(id, out var info) || info.loadState is AssetBundleLoadState.Loaded or AssetBundleLoadState.LoadError)
                completeList.Add(id);
        // A request is removed before its callbacks run, since they may unload the asset or request it again.
        foreach (string id in completeList)
            if (assetAsyncRequestMap.Remove(id, out var request)) request.OnAssetLoadComplete(assetBundleMap.GetValueOrDefault(id)?.asset);
    }

    /// <summary>Whether the bundle and all that it needs are loaded. Bundles that have failed are ignored.</summary>
    private bool IsLoadAssetBundle(AssetBundleInfo info)
    {
        if (info.loadState is not (AssetBundleLoadState.AssetBundleLoaded or AssetBundleLoadState.Loaded)) return false;
        foreach (string need in info.dependence)
            if (assetBundleMap.TryGetValue(need, out var needed)
                && needed.loadState is not (AssetBundleLoadState.AssetBundleLoaded or AssetBundleLoadState.Loaded
                    or AssetBundleLoadState.LoadError)) return false;
        return true;
    }

    private static void LoadAssetBundleAsync(AssetBundleInfo info)
    {
        if (info.bundle != null || info.loadState == AssetBundleLoadState.AssetBundleLoading) return;
        info.loadState = AssetBundleLoadState.AssetBundleLoading;
        int ticket = ++info.Ticket;
        AssetBundle.LoadAsync(GetBundleTruePathByBundleURL(info), FileLead).Completed += loading =>
        {
            if (info.Ticket != ticket || info.loadState != AssetBundleLoadState.AssetBundleLoading) return;
            info.bundle = loading.Result;
            info.loadState = info.bundle != null ? AssetBundleLoadState.AssetBundleLoaded : AssetBundleLoadState.LoadError;
        };
    }

    private static void LoadAssetAsync(AssetBundleInfo info)
    {
        string name = info.SettleMainAssetName();
        info.loadState = AssetBundleLoadState.AssetLoading;
        int ticket = ++info.Ticket;
        info.bundle!.LoadAssetAsync(name).Completed += loading =>
        {
            // The bundle may have been loaded synchronously and unloaded again in the meantime.
            if (info.Ticket != ticket || info.loadState != AssetBundleLoadState.AssetLoading) return;
            info.asset = loading.Result;
            info.loadState = AssetBundleLoadState.Loaded;
        };
    }
}
