using System.IO;
using Cinderhold.Engine;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace Cinderhold.Scenes;

/// <summary>What the start-up brings for the game's own screens: its paths and its packed bundles.</summary>
internal static class GameAssets
{
    public static void Use()
    {
        PlatformManager.Init();
        byte[] list = File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config", "Common", "Assets.bytes"));
        AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = ConfigFormatter.DeserializeAssetsList(list, AssetList.Parse) });
    }
}
