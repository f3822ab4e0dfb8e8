using System;
using System.Collections;
using System.IO;
using System.Linq;
using System.Text.Json;
using Cinderhold;
using Cinderhold.Engine;
using GameUpdate;
using Selvane.Config;
using ZAD.Framework.Resources;

namespace ZMatch3Editor;

/// <summary>
/// Starts the level editor's scene. It loads what a battle needs, without login, update or services. Each step starts the next one;
/// the last activates the editor.
/// </summary>
public sealed class Match3EditorManager : Component
{
    public const string SceneName = "Match3Editor";

    private const string ScriptFile = "HotFixProjectDll.bytes", AtlasIndex = "UIAtlasCollector";

    public SceneObject? EditorObj;
    private byte[]? _hotFixDllBytes, _hotFixPdbBytes;
    private Action? _callBack;

    /// <summary>Loads the editor's scene.</summary>
    /// <param name="levelFolder">The folder in which the file dialogs and the bot's series of levels start.</param>
    /// <param name="file">The path of a level to open, or null.</param>
    public static void Launch(string levelFolder, string? file)
    {
        Match3FileUtil.SaveDefaultLevelFolderPath(levelFolder);
        StoredSettings.Set(Match3FileUtil.UnitPathKey, levelFolder);
        Scenes.Loaded += Open;
        Scenes.Load(SceneName);

        void Open(string name, SceneLoadMode mode)
        {
            Scenes.Loaded -= Open;
            Scenes.FindFirst<ZEditorEraseUI>(includeInactive: true)!.FirstFile = file;
        }
    }

    public void PreparationEnvironment(Action? callBack)
    {
        _callBack = callBack;
        InitRuntimeRoot();
        InitCameras();
        RealTimer.Reset();
        PlatformManager.Init();
        AudioFacade.InitAudioFacade();
        ResourceFacade.instance.InitResListLocal();
        LoadUIAtlasCollector();
        LoadPackageAssetList();
    }

    /// <summary>Adds an index that maps atlases to their sprites. Members that are not arrays are ignored.</summary>
    public static void AddAtlasIndex(string json)
    {
        using var index = JsonDocument.Parse(json);
        foreach (var atlas in index.RootElement.EnumerateObject().Where(member => member.Value.ValueKind == JsonValueKind.Array))
            UIAtlasSpriteInfoCollector.instace.AddSpriteInfo(atlas.Name,
                [.. atlas.Value.EnumerateArray().Select(sprite => sprite.ToString())]);
    }

    private void OnFirstFrame() => PreparationEnvironment(StartEditor);

    private void OnFrame()
    {
        ResourceManager.Instance.Update();
        ResourceFacade.instance.Update();
    }

    private static void InitRuntimeRoot()
    {
        var root = new SceneObject("ARuntimeRoot");
        root.AddComponent<BehaviorTreeContext>();
        root.AddComponent<Tessary.CM.TimerManager>();
        root.AddComponent<RunTimer>();
    }

    private static void InitCameras()
    {
        var cameras = MainCameraManager.Instance!;
        cameras.Startup();
        var camera = SceneObject.Find("UIContainer/UIRoot/UICamera")!.GetComponent<Camera>()!;
        camera.Depth = 10;
        cameras.TryToAddCamera(camera, -1);
    }

    private static string LooseAtlasIndex => Folders.Application + "/BundleResources/Bundle_A/Bytes/UI/" + AtlasIndex + ".bytes";

    private static void LoadUIAtlasCollector()
    {
        if (File.Exists(LooseAtlasIndex)) AddAtlasIndex(File.ReadAllText(LooseAtlasIndex));
    }

    // The packer puts the index into a bundle, and bundles can be loaded only after the asset list.
    private static void LoadPackedAtlasCollector()
    {
        if (File.Exists(LooseAtlasIndex) || ResourceFacade.instance.LoadTextAsset(AtlasIndex) is not { } index) return;
        AddAtlasIndex(index.Text);
        ResourceFacade.instance.Unload(index);
    }

    private void LoadPackageAssetList() =>
        WWWRequest.Get(PlatformManager.streamingAssetsWWWPath + "/Config/Common/Assets.bytes", DoLoadPackageAssetList, null, 0);

    private void DoLoadPackageAssetList(WWWResponse response)
    {
        if (BytesOf(response) is not { } bytes) return;
        var list = bytes.Length > 0 ? ConfigFormatter.DeserializeAssetsList(bytes, AssetList.Parse) : new AssetList();
        AssetBundleManager.Instance.InitAssetConfig(new AssetConfig { version = ClientConfig.Asset_Version, assetList = list });
        if (bytes.Length > 0) LoadPackedAtlasCollector();
        AfterLoad();
    }

    private void AfterLoad()
    {
        string config = Path.Combine(PlatformManager.streamingAssetsPath, "Config");
        ZTableManager.Instance.LoadTables("Tables/0");
        MetaManager.StartParseMeta(File.ReadAllBytes(Path.Combine(config, "Common/meta_Main.bytes")));

        // In the game the scripts load the match shapes, and the start-up loads the texts of the battle's screens.
        var shapes = ZPatternUtil.PatternSetJson.Parse(BuiltInAssets.Load<TextAsset>("Match/Patterns")!.Text);
        ZPatternUtil.SetPatternSet(shapes.Patterns, shapes.EasyPatterns, shapes.ExtensionPatterns);
        Language.Init();
        Language.SetLocale(File.ReadAllBytes(Path.Combine(config, "Common/Locale_English.bytes")));
        LoadPackageScripts();
    }

    private void LoadPackageScripts()
    {
        string path = AssetBundleManager.GetResPath(ScriptFile, out bool isStored);
        WWWRequest.Get(path, response =>
        {
            // Any program may have changed the files in the player's folder, so only scripts that match the update's file list are
            // run, as in the game.
            if (isStored && response.IsSuccess && !UpdateManager.IsAnnouncedFile(ScriptFile, response.www!.bytes))
                WWWRequest.Get(PlatformManager.streamingAssetsWWWPath + "/" + ScriptFile, OnLoadPackageScripts, null, 0);
            else OnLoadPackageScripts(response);
        }, null, 0);
    }

    private void OnLoadPackageScripts(WWWResponse response)
    {
        _hotFixDllBytes = BytesOf(response);
        if (_hotFixDllBytes != null) LoadPackagePdb();
    }

    // The debug symbols are optional, and a package may not contain them.
    private void LoadPackagePdb()
    {
        const string file = "/HotFixProject.pdb";
        if (File.Exists(PlatformManager.streamingAssetsPath + file))
            WWWRequest.Get(PlatformManager.streamingAssetsWWWPath + file, OnLoadPackagePdbComplete, null, 0);
        else Finish();
    }

    private void OnLoadPackagePdbComplete(WWWResponse response)
    {
        _hotFixPdbBytes = BytesOf(response);
        if (_hotFixPdbBytes != null) Finish();
    }

    private void Finish()
    {
        LoadScriptRuntime();
        OnEnvironmentLoadFinish();
    }

    private void LoadScriptRuntime()
    {
        using var assembly = new MemoryStream(_hotFixDllBytes!);
        using var symbols = _hotFixPdbBytes == null ? null : new MemoryStream(_hotFixPdbBytes);
        HotFixBinding.instance.Clear();
        var domain = HotFixFacade.NewDomain();
        HotFixFacade.Instance.appdomain = domain;
        domain.LoadAssembly(assembly, symbols);
        HotFixBinding.instance.Init();
    }

    private void OnEnvironmentLoadFinish() => StartRoutine(DelayDoCallBack());

    private IEnumerator DelayDoCallBack()
    {
        yield return new WaitSeconds(0.5f);
        _callBack?.Invoke();
    }

    private void StartEditor() => EditorObj!.SetActive(true);

    private static byte[]? BytesOf(WWWResponse response)
    {
        if (response.IsSuccess) return response.www!.bytes ?? [];
        Log.Error($"The editor cannot start: {response.url} could not be read ({response.error})");
        return null;
    }
}
