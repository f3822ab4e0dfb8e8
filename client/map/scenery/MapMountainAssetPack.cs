using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The materials of the mountains.</summary>
public class MapMountainAssetPack : DataAsset
{
    public Material[] materials = [];
}
