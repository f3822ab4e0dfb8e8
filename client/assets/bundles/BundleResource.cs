using System.Collections.Generic;
using System.IO;
using Cinderhold;
using Cinderhold.Engine;

namespace ZAD.Framework.Resources;

/// <summary>
/// A resource that is the main asset of a bundle. Each user of the resource is also counted for the bundle and for all bundles that
/// it needs.
/// </summary>
public class BundleResource : Resource
{
    public const string PROJECT_DYNAMIC_RESOURCE_ROOT = "Assets/BundleResources/Bundle_A/";

    private AssetBundleManager.AssetAsyncRequest? assetRequest;

    // The bundles that were loaded for this resource. Requests for another type use another bundle, and each must release the right
    // one.
    private readonly Stack<string> _held = new();

    public BundleResource() => StorageType = ResourceStorageType.AssetBundle;

    public BundleResource(string name, ResourceType type) : base(name, type) => StorageType = ResourceStorageType.AssetBundle;

    /// <summary>The id of the resource's bundle.</summary>
    public string GetPathID() => Path.GetFileName(PROJECT_DYNAMIC_RESOURCE_ROOT + Name + GetFileExtension(ResType));

    public override void OnReference()
    {
        string id = GetPathID();
        _held.Push(id);
        AssetBundleManager.Instance.Reference(id);
    }

    public override void OnUnreference()
    {
        if (_held.TryPop(out string? id)) AssetBundleManager.Instance.Unreference(id, false);
    }

    protected override void OnLoad()
    {
        if (Name.Contains("AllShaders"))
        {
            ShaderWarmUp.Run(GetPathID());
            return;
        }
        Asset = AssetBundleManager.Instance.Load(GetPathID());
        OnLoadComplete();
    }

    protected override void OnLoadAsync()
    {
        assetRequest = AssetBundleManager.Instance.LoadAsync(GetPathID());
        assetRequest.completed += OnAssetAsyncRequestComplete;
    }

    protected override void OnLoadOptimize()
    {
        if (AssetBundleManager.Instance.IsLoading(GetPathID())) OnLoadAsync();
        else OnAsyncLoadComplete(AssetBundleManager.Instance.Load(GetPathID()));
    }

    protected override void OnUnload() => Asset = null;

    protected override void OnAfterUnload() => AssetBundleManager.Instance.Unload();

    private void OnAssetAsyncRequestComplete(AssetBundleManager.AssetAsyncRequest request)
    {
        if (assetRequest == null) return;
        assetRequest = null;
        OnAsyncLoadComplete(request.asset);
    }
}

public class BundleResourceFactory() : ResourceFactory(isCached: true)
{
    protected override Resource CreateImpl() => new BundleResource();
    protected override Resource CreateImpl(string name, ResourceType type) => new BundleResource(name, type);
}
