using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using Cinderhold.Engine;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace Cinderhold.Scenes;

/// <summary>What the game's own start does for its bundles, and its scripts for the icons.</summary>
internal static class GameAssets
{
    private static readonly JsonSerializerOptions _byField = new() { IncludeFields = true, IgnoreReadOnlyProperties = true };

    public static void Open()
    {
        PlatformManager.Init();
        var list = ConfigFormatter.DeserializeAssetsList(File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config/Common/Assets.bytes")),
            json => JsonSerializer.Deserialize<AssetList>(json, _byField)!);
        AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = list });

        var index = ResourceFacade.instance.LoadTextAsset("UIAtlasCollector")!;
        foreach (var (atlas, sprites) in JsonSerializer.Deserialize<Dictionary<string, string[]>>(index.Text)!)
            UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(atlas, sprites);
        ResourceFacade.instance.Unload(index);
    }

    public static void Close()
    {
        UIAtlasSpriteInfoCollector.ResetStatic();
        RefCacheFacade.ResetStatic();
        ResourceFacade.ResetStatic();
        ResourceManager.Instance.Clear();
        ResourceManager.ResetStatic();
        AssetBundleManager.ResetStatic();
    }
}
