/*
 * Lists pictures of buildings as late files and loads them six at a time, so that missing ones
 * come from a local server while bars show their progress. Build prepares the stage, the resource
 * list and the download hook; after that each step calls Load, which empties the rows and starts
 * the batch. When files are missing, Fetch receives their names and finds the row to report to
 * through _first, which Load has set. Close stops the loading and resets the static state that
 * Build has changed.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.Json;
using Cinderhold.Desktop;
using Cinderhold.Engine;
using GameUpdate;
using ZAD.Framework.Resources;

namespace Cinderhold.Scenes;

/// <summary>Shows pictures that are loaded in one batch. Their files are fetched when they are first needed.</summary>
public sealed class LateFilesScene : VisualScene
{
    private const int Rows = 6, KilobytesASecond = 60;

    /// <summary>
    /// Two pages of six: Load(0) shows the first and Load(Rows) the second, so there must be at
    /// least twice as many names as rows. Each name is also part of a file name, as in
    /// pic_granary.tex.
    /// </summary>
    private static readonly string[] _buildings =
    [
        "hearth_hall", "granary", "watchtower", "market", "well", "stables",
        "infirmary", "war_room", "cottage", "farm", "sawmill", "cistern",
    ];

    private readonly MultipleAsyncResLoadRequest _batch = new();
    private readonly List<TextureWidget> _pictures = [];
    private readonly List<Label> _names = [];
    private readonly List<ProgressBar> _bars = [];
    private UpdateStage _stage = null!;
    private Label _told = null!;
    /// <summary>
    /// Index in _buildings of the building in the top row.
    /// </summary>
    private int _first;

    public override string About => "pictures in one batch, whose files are fetched when they are first needed, or only seem to be";

    /// <summary>
    /// The order matters: the third step asks again for the page that the first two have fetched,
    /// while the last one turns to the page not yet requested.
    /// </summary>
    public override IEnumerable<SceneStep> Steps =>
    [
        new("fetches them", () => Load(0, () => _bars.Any(static bar => bar.value > 0.5f)), 0.02f),
        new("has them all", () => GameAssets.Until(HasAll), 0.02f),
        new("needs them again", () => Load(0, HasAll), 0.02f),
        new("plays without updates", () =>
        {
            FileUpdateMgr.SkipUpdate = true; // the files are only counted, and the packaged ones are used
            Load(Rows, HasAll);
        }, 0.02f),
    ];

    public override void Build()
    {
        var kit = new UiKit();
        _stage = new UpdateStage();
        GameAssets.Use();
        SkiaImages.Install(); // normally the window does this, but there may be none
        kit.Root.SceneObject.AddComponent<GameAssets.Loader>();
        ListLateFiles();
        // The hook is set before any step runs, so the first load already finds it.
        ResourceFacade.MainProjectDownloadResCustomize = Fetch;

        var frame = kit.Sprite(kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        kit.Sprite(frame.Transform, "title-bar", 0, 900, 620, 128, 4);
        UiKit.Label(frame.Transform, "Late files", 0, 902, 48);
        _told = UiKit.Label(frame.Transform, "F5 asks for the pictures.", 0, -800, 36);
        for (int i = 0; i < Rows; i++)
        {
            var row = kit.Sprite(frame.Transform, "input", 0, 690 - i * 250, 960, 230, 1);
            kit.Sprite(row.Transform, "slot", -350, 0, 200, 200, 2);
            var picture = UiKit.Add(row.Transform, "picture", -350).AddComponent<TextureWidget>();
            picture.depth = 3;
            picture.SetDimensions(172, 172);
            _pictures.Add(picture);
            _names.Add(UiKit.Label(row.Transform, "", -210, 44, 36, pivot: WidgetPivot.Left));
            _bars.Add(kit.Bar<ProgressBar>(row.Transform, "progress-fill", 110, -40, 640, 64));
        }
    }

    public override void Close()
    {
        // The batch and the downloads end before the stage is disposed, because that deletes the
        // folder they write to.
        _batch.Cancel();
        FileUpdateMgr.AppExsit();
        FileUpdateMgr.ResetStatic();
        GameAssets.Forget();
        _stage.Dispose();
        PlatformManager.Init();
    }

    /// <summary>
    /// Load sets every texture to null, so this becomes true only when the new batch has filled all
    /// rows. One picture that fails to load keeps it false.
    /// </summary>
    private bool HasAll() => _pictures.TrueForAll(static picture => picture.mainTexture != null);

    /// <summary>Moves the pictures from the files that every start updates to those that are fetched when needed.</summary>
    private static void ListLateFiles()
    {
        var list = ResList.Parse(File.ReadAllText(Path.Combine(Folders.Packaged, "Config/Common/ResList.json")))!;
        // FindAll removes nothing, so the entries also stay in ListBundle_A. Only the list in
        // memory changes; the packaged file is just read.
        list.DicBundle_B["buildings"] = list.ListBundle_A.FindAll(static file => file.Name.StartsWith("pic_"));
        ResourceFacade.instance.InitResListFromString(JsonSerializer.Serialize(list));
    }

    /// <summary>Downloads the files of a resource, as scripts do for the client.</summary>
    private bool Fetch(HashSet<string> names, Action<float, long, object?>? progress,
        Action<FileUpdateMgr.Result, long, object?>? ended, object? data)
    {
        // With _first at 6, pic_farm.tex has index 9 and so drives the bar of row 3. If several
        // pictures are requested together, the first match in _buildings gets the progress.
        int row = Array.FindIndex(_buildings, building => names.Contains($"pic_{building}.tex")) - _first;
        FileUpdateMgr.DownloadFiles(ResourceFacade.instance.GetUpdateInfoListByResFileName(names),
            $"{_stage.Servers.Content.Root}.{_stage.Servers.Content.Newest.Number}_android", _stage.Resources,
            (share, _, _) => _bars[row].value = share, ended, data, KilobytesASecond);
        return true;
    }

    private void Load(int first, Func<bool> enough)
    {
        // Must be set before the batch starts, since Fetch computes its row from it.
        _first = first;
        _told.text = "";
        for (int i = 0; i < Rows; i++)
        {
            _names[i].text = _buildings[first + i].Replace('_', ' ');
            (_pictures[i].mainTexture, _bars[i].value) = (null, 0);
        }
        var wanted = _buildings.Skip(first).Take(Rows).Select(static building => new MultipleAsyncResLoadRequest.LoadResource
        {
            path = "UITexture/Building/pic_" + building,
            resType = ResourceType.Texture,
        });
        // The result at index i is taken for row i, so the requests have to be in the order of the
        // rows.
        _batch.LoadAsync([.. wanted], loaded =>
        {
            for (int i = 0; i < Rows; i++) _pictures[i].mainTexture = loaded[i].Asset as Texture2D;
            // Counts the whole folder, thus also the files of earlier loads.
            _told.text = $"{Directory.GetFiles(_stage.Resources).Length} files were fetched.";
        });
        GameAssets.Until(enough);
    }
}
