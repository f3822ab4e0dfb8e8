using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using System.Threading;
using Cinderhold.Engine;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace Cinderhold.Scenes;

/// <summary>Provides the packed bundles and paths that the game's screens need, without the game's start-up.</summary>
public static class GameAssets
{
    public static void Use()
    {
        PlatformManager.Init();
        byte[] list = File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config", "Common", "Assets.bytes"));
        AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = ConfigFormatter.DeserializeAssetsList(list, AssetList.Parse) });
    }

    /// <summary>Loads the index of icons and their atlases, as the game's scripts do.</summary>
    public static void UseIcons()
    {
        var index = ResourceFacade.instance.LoadTextAsset("UIAtlasCollector")!;
        foreach (var (atlas, icons) in JsonSerializer.Deserialize<Dictionary<string, string[]>>(index.Text)!)
            UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(atlas, icons);
        ResourceFacade.instance.Unload(index);
    }

    public static void Forget()
    {
        UIAtlasSpriteInfoCollector.ResetStatic();
        RefCacheFacade.ResetStatic();
        ResourceFacade.ResetStatic();
        ResourceManager.Instance.Clear();
        ResourceManager.ResetStatic();
        AssetBundleManager.ResetStatic();
    }

    /// <summary>
    /// Runs frames until a condition is true, when pictures are saved. In a window time passes by itself, so the method returns at
    /// once.
    /// </summary>
    public static void Until(Func<bool> shown)
    {
        if (!Time.IsStepped) return;
        for (int i = 0; i < 20_000 && !shown(); i++, Thread.Sleep(1)) GameLoop.Step(1 / 60f);
    }

    /// <summary>Updates the classes that load assets, as the game does every frame.</summary>
    public sealed class Loader : Component
    {
        private void OnFrame()
        {
            ResourceManager.Instance.Update();
            ResourceFacade.instance.Update();
            ZAD.Framework.Threading.TaskScheduler.instance.Update(20);
        }
    }
}
