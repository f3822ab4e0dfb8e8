using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;
using System.Threading;
using Cinderhold.Engine;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace Cinderhold.Scenes;

/// <summary>What the start-up brings for the game's own screens: its paths and its packed bundles.</summary>
public static class GameAssets
{
    public static void Use()
    {
        PlatformManager.Init();
        byte[] list = File.ReadAllBytes(Path.Combine(Folders.Packaged, "Config", "Common", "Assets.bytes"));
        AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { assetList = ConfigFormatter.DeserializeAssetsList(list, AssetList.Parse) });
    }

    /// <summary>Tells which atlas holds which icon, as the game's scripts do.</summary>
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

    /// <summary>In a window time passes by itself; for a picture, what it is to show is waited for.</summary>
    public static void Until(Func<bool> shown)
    {
        if (!Time.IsStepped) return;
        for (int i = 0; i < 20_000 && !shown(); i++, Thread.Sleep(1)) GameLoop.Step(1 / 60f);
    }

    /// <summary>Does what the shell does in every frame of the game.</summary>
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
