/*
 * Fills a list of eight rows, each with a packaged picture on the left and one from a local web
 * server on the right. Build encodes the game's heads as PNG, lets the server answer with them
 * after a delay, and creates the rows. Begin gives each row new sources; the loading then goes on
 * in the background while the steps wait for Shown to reach a number. The pictures, the labels and
 * the names are kept in parallel lists with one index per row.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Cinderhold.Desktop;
using Cinderhold.Engine;

namespace Cinderhold.Scenes;

/// <summary>Shows rows with a packaged image, which is loaded in the background, and an image from the web.</summary>
public sealed class PicturesScene : VisualScene
{
    private const int Rows = 8, MillisecondsPerPicture = 150;

    /// <summary>
    /// Fewer heads than rows: in the first turn rows 6 and 7 repeat the heads of rows 0 and 1.
    /// </summary>
    private static readonly string[] _heads = ["maren", "tobin", "isa", "smith", "baker", "bell_ringer"];
    private static readonly string[] _buildings = ["hearth_hall", "granary", "watchtower", "market", "well", "stables", "infirmary", "war_room"];

    private readonly List<AsyncTexture> _local = [];
    private readonly List<WebTexture> _web = [];
    private readonly List<Label> _names = [], _waiting = [];
    private UpdateStage _stage = null!;
    private UiKit _kit = null!;

    public override string About => "pictures of the package and of the web arrive in a list";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("some are there", () => Begin(() => Shown >= 3), 0.02f),
        new("all are there", () => GameAssets.Until(() => Shown == Rows), 0.02f),
        new("others take their place", () => Begin(() => Shown == Rows, 3), 0.02f),
    ];

    public override void Build()
    {
        _kit = new UiKit();
        _stage = new UpdateStage();
        GameAssets.Use();
        Speech.Use("English");
        SkiaImages.Install(); // normally the window does this, but there may be none
        // The server returns the game's own heads as those of other players, one for every name.
        var faces = _heads.ToDictionary(name => "/heads/" + name,
            name => Images.EncodePng(ResourceFacade.instance.LoadTexture2D("UITexture/LeaderHead/head_" + name)!));
        // The handler runs on threads of the server, so it only looks up bytes that were encoded
        // beforehand and doesn't touch the engine.
        _stage.Servers.Content.Interfere = async context =>
        {
            // Cuts off the turn, which Begin appends to make new addresses: /heads/maren3 becomes
            // /heads/maren. This works for one digit, so a turn must be from 0 to 9. For other
            // paths, false leaves the answer to the server.
            if (!faces.TryGetValue(context.Request.Path.Value![..^1], out var face)) return false;
            await Task.Delay(MillisecondsPerPicture);
            await context.Response.Body.WriteAsync(face);
            return true;
        };
        _kit.Root.SceneObject.AddComponent<GameAssets.Loader>();
        var frame = _kit.Sprite(_kit.Panel.Transform, "panel", 0, 0, 1048, 1800);
        _kit.Sprite(frame.Transform, "title-bar", 0, 900, 620, 128, 4);
        UiKit.Label(frame.Transform, "Pictures", 0, 902, 48);
        // The rows go down from 720 to -708.
        for (int i = 0; i < Rows; i++) AddRow(frame.Transform, 720 - i * 204);
    }

    public override void Close()
    {
        // The pictures are released first, then the caches and managers they load through, and at
        // last the stage with its server.
        _local.ForEach(static picture => picture.Dispose());
        _web.ForEach(static picture => picture.Dispose());
        WebTexture.Clear();
        ResourceFacade.ResetStatic();
        ZAD.Framework.Resources.ResourceManager.Instance.Clear();
        ZAD.Framework.Resources.ResourceManager.ResetStatic();
        ZAD.Framework.Resources.AssetBundleManager.ResetStatic();
        _stage.Dispose();
        PlatformManager.Init();
    }

    /// <summary>
    /// A row counts when its waiting label is inactive. That label belongs to the web picture, so
    /// the packaged pictures have no influence on the steps.
    /// </summary>
    private int Shown => _waiting.Count(static label => !label.SceneObject.ActiveSelf);

    /// <summary>
    /// Adds one entry to each of the four lists; Begin relies on their having the same order and
    /// length.
    /// </summary>
    private void AddRow(Transform parent, float y)
    {
        var row = _kit.Sprite(parent, "input", 0, y, 960, 188, 1);
        _kit.Sprite(row.Transform, "slot", -370, 0, 160, 160, 2);
        _local.Add(new AsyncTexture(AddPicture(row.Transform, -370)));
        _kit.Sprite(row.Transform, "avatar-frame", 370, 0, 160, 160, 2);
        var label = UiKit.Note(row.Transform, "", 170, 0);
        _waiting.Add(label);
        _web.Add(new WebTexture(AddPicture(row.Transform, 370), label));
        _names.Add(UiKit.Label(row.Transform, "", -260, 0, 36, pivot: WidgetPivot.Left));
    }

    private static TextureWidget AddPicture(Transform parent, float x)
    {
        var picture = UiKit.Add(parent, "picture", x, 0).AddComponent<TextureWidget>();
        // Above the slot and the avatar frame, which have depth 2.
        picture.depth = 3;
        picture.SetDimensions(132, 132);
        return picture;
    }

    /// <summary>Loads an image in every place. Each row gets a different one than before.</summary>
    private void Begin(Func<bool> enough, int turn = 0)
    {
        for (int i = 0; i < Rows; i++)
        {
            // Both indexes wrap around. With turn 3, row 6 shows building 9 % 8 = 1, the granary,
            // and head 9 % 6 = 3, the smith.
            string building = _buildings[(i + turn) % _buildings.Length];
            _names[i].text = building.Replace('_', ' ');
            _local[i].path = "UITexture/Building/pic_" + building;
            // Rows with the same head share its download.
            _web[i].SetTexture(new Uri($"{_stage.Servers.Content.Address}/heads/{_heads[(i + turn) % _heads.Length]}{turn}"),
                "LeaderHead", "ui_wanjia_touxiang");
        }
        GameAssets.Until(enough);
    }
}
