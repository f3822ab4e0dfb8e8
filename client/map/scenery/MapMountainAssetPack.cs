using Cinderhold.Engine;

namespace Cinderhold;

/// <summary>The materials that mountains are drawn with.</summary>
public class MapMountainAssetPack : DataAsset
{
    public Material[] materials = [];
}
