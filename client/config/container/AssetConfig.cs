namespace Cinderhold;

/// <summary>The asset bundles of one asset version. The field names are the keys of its JSON form.</summary>
public class AssetConfig
{
    public string? version;
    public AssetList? assetList;

    public bool isEmpty => assetList == null || assetList.nodeCount == 0;
}
