/*
 * Ties a model name to an asset path under the row's id, with the texts taken over as read.
 */
using Selvane.Config;

namespace Cinderhold;

/// <summary>An asset for the instanced drawing of crowds.</summary>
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
