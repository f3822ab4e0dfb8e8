using Selvane.Config;

namespace Cinderhold;

/// <summary>An asset by which crowds are drawn in one go.</summary>
public class GIRAssetsMeta : MetaBase<GIRAssetsMeta>
{
    public string? modelName;
    public string? assetPath;

    public override void UpdatePropertyFrom(IMetaKeyValueCollection row)
    {
        id = row.ReadString("id")!;
        modelName = row.ReadString("modelName");
        assetPath = row.ReadString("assetPath");
    }
}
