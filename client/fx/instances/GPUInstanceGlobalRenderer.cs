/*
 * Keeps one entry for each registered model and draws the crowds of those that are loaded. On the
 * first frame, Init reads the tables, builds the entries with Setup and checks whether the device
 * can draw crowds. Units then ask TryGetRendererAssetByName for their model, which loads it on the
 * first request. OnLateFrame draws the groups of the loaded models and passes the frame time to
 * GPUInstanceHelper. When a model loses its last group, its unload handler empties the entry, so
 * that a later request loads it again.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Cinderhold;
using Cinderhold.Engine;

namespace GPUInstanceRenderer;

/// <summary>Draws all crowds after each frame, and loads the models of their units.</summary>
public class GPUInstanceGlobalRenderer : Component
{
    /// <summary>A model, which is loaded while there is a crowd of it.</summary>
    public class RendererAssetItem(string assetName, string bundleName)
    {
        private EngineObject? obj;

        public string assetName = assetName, bundleName = bundleName;
        public GPUInstanceRendererAsset? asset { get; private set; }

        public void StartLoadAsset()
        {
            obj = ResourceFacade.instance.LoadObject(bundleName, ResourceType.Other, "", false);
            asset = obj as GPUInstanceRendererAsset;
            // A failed load or a resource of another type gives null here, and the next request
            // for this model tries again.
            if (asset == null) return;
            // Units copy the bounding sphere and the clips as soon as they get the model, so the
            // figure must be turned into them first.
            asset.TakeFigure();
            asset.UnloadHandler = Unload;
        }

        public void Unload()
        {
            ResourceFacade.instance.Unload(obj);
            (obj, asset) = (null, null);
        }
    }

    private static GPUInstanceGlobalRenderer? instance;

    public bool debugMode;

    /// <summary>Reads the list of models from the game's tables at the start.</summary>
    public bool metaMode = true;

    private readonly List<RendererAssetItem> rendererAssets = [];
    private readonly OrderedDictionary<string, string> assetNameDic = new(StringComparer.OrdinalIgnoreCase);
    private Dictionary<string, RendererAssetItem>? rendererDic;
    private bool inited;

    public static RendererSupportStatus SupportStatus { get; set; }
    public static GPUInstanceGlobalRenderer? Instance => instance == null ? null : instance;
    public static bool DebugMode => Instance is { debugMode: true };

    public static void ResetStatic() => (SupportStatus, instance) = (RendererSupportStatus.Support, null);

    public static void OutputLog(string format, params object?[] args)
    {
    }

    public static void OutputError(string format, params object?[] args) => OutputLogger.Error("[GPUInstanceRenderer]" + string.Format(format, args));

    public void Init()
    {
        // A second Setup would add another entry for each model to rendererAssets, so Init runs
        // once.
        if (inited) return;
        inited = true;
        if (metaMode) LoadMeta();
        Setup();
        // Missing tables have already set Exception, which the device check must not overwrite.
        // Without metaMode the status stays as it was.
        if (metaMode && SupportStatus != RendererSupportStatus.Exception)
            SupportStatus = Graphics.Device.SupportsInstancing ? RendererSupportStatus.Support : RendererSupportStatus.NotSupport;
    }

    public void LoadMeta()
    {
        // Both tables must have rows; if one is empty, nothing is registered from the other
        // either.
        if (GIRAssetsMeta.GetMetaTotalCount() == 0 || GIRTemplateConvertMeta.GetMetaTotalCount() == 0)
        {
            SupportStatus = RendererSupportStatus.Exception;
            OutputError("Renderer will not work:: {0} or {1} is missing", nameof(GIRAssetsMeta), nameof(GIRTemplateConvertMeta));
            return;
        }
        foreach (var model in GIRAssetsMeta.array) RegisterInstanceAssets(model.modelName ?? "", model.assetPath ?? "");
        foreach (var convert in GIRTemplateConvertMeta.array)
            GPUInstanceHelper.RegistetConverter(convert.templateName ?? "", convert.cSRPath ?? "", convert.gIRPath ?? "");
    }

    public void RegisterInstanceAssets(string key, string bundlePath) => assetNameDic[key] = bundlePath;

    /// <summary>
    /// Takes the names registered so far, so RegisterInstanceAssets must run before it.
    /// </summary>
    public void Setup()
    {
        rendererDic ??= [];
        foreach (var (name, path) in assetNameDic)
        {
            var item = new RendererAssetItem(name, path);
            rendererDic[name] = item;
            rendererAssets.Add(item);
        }
    }

    /// <summary>
    /// Returns null before Setup has run, for an unknown name and after a failed load; a unit that
    /// gets null in its own Setup switches itself off. Loading happens within the call.
    /// </summary>
    public GPUInstanceRendererAsset? TryGetRendererAssetByName(string name)
    {
        if (rendererDic == null || !rendererDic.TryGetValue(name, out var item)) return null;
        if (item.asset == null) item.StartLoadAsset();
        return item.asset;
    }

    /// <summary>
    /// Clearing a model releases its units and unloads it, but its entry stays, so it can be
    /// requested again.
    /// </summary>
    public void Reset()
    {
        foreach (var item in rendererAssets) item.asset?.Clear();
    }

    /// <summary>Returns a text about all crowds, for testers.</summary>
    public string Description()
    {
        var report = new StringBuilder($"===Renderer debug===\nSupport status:{SupportStatus}\n");
        int seen = 0, all = 0;
        foreach (var item in rendererAssets)
        {
            report.Append($"Asset name:{item.assetName}\nbundle path:{item.bundleName}\nasset loaded:{(item.asset == null ? "no" : "yes")}\n");
            if (item.asset?.groups is not { } groups) continue;
            report.Append($"Group count:{groups.Count}\n");
            for (int i = 0; i < groups.Count; i++)
                report.Append(
                    $"updater_{i}:data={groups[i].dataCount},visible={groups[i].visibleCount},length={groups[i].arrayLength}," +
                    $"cullingSize={groups[i].cullingGroupCount}\n");
            // Two groups with 10 of 20 and 5 of 30 units visible give 15/50 for the model.
            var (seenHere, here) = (groups.Sum(group => group.visibleCount), groups.Sum(group => group.dataCount));
            report.Append($"[This] Visible/Total={seenHere}/{here}\n----------\n");
            (seen, all) = (seen + seenHere, all + here);
        }
        return report.Append($"[Total] Visible/Total={seen}/{all}\n").Append(GPUInstanceHelper.Description()).ToString();
    }

    private void OnCreated()
    {
        instance = this;
        SceneObject.Name = "---GIR---";
        SceneObject.KeepAcrossScenes();
    }

    private void OnFirstFrame() => Init();

    private void OnLateFrame()
    {
        // Any other status also stops the measuring and the timers that drop empty groups, since
        // both are driven from here.
        if (SupportStatus != RendererSupportStatus.Support) return;
        foreach (var item in rendererAssets) item.asset?.Render();
        GPUInstanceHelper.FrameUpdate(Time.DeltaTime);
    }

    private void OnObjectDestroyed() => Reset();
}
