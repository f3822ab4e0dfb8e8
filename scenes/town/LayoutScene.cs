using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;
using Ketch.Interfaces;
using Ketch.Patterns;
using ZAD.Framework.Map;
using static Cinderhold.CityEntitiesEditTool;
using static ZAD.Framework.Map.MapObjectDisplayType;

namespace Cinderhold.Scenes;

/// <summary>Shows the tool for designing the layout of a town, with a palette and the plots that it needs.</summary>
public sealed class LayoutScene : VisualScene
{
    private static readonly (string Asset, int Size, MapObjectDisplayType Type)[] _palette =
    [
        ("build_shizhongxin_01", 7, CITY_HALL), ("build_cottage", 3, DEFAULT_BUILDING), ("build_farm", 3, DEFAULT_BUILDING),
        ("build_ruin_old", 3, DEFAULT_BUILDING), ("road_05", 1, ROAD), ("road_10", 1, ROAD), ("cover_forest1_color", 1, DEFAULT_CITY_COVER),
    ];

    private readonly Dictionary<long, MapLandVO> _lands = [];
    private PlotStage _stage = null!;
    private CityEntitiesEditTool _tool = null!;
    private MapLandVO? _selected;

    public override string About => "lays out a town: a click places from the palette, selects, or moves what is selected; save and load";

    public override IEnumerable<SceneStep> Steps =>
    [
        new("places", PlaceVillage),
        new("selects", () => Click(new Vector2Int(28, 35))),
        new("moves", () => Click(new Vector2Int(27, 28))),
        new("saves and deletes", () =>
        {
            _tool.SaveEditting();
            _tool.LocateBuilding(_tool.results[0].id);
            DeleteSelected();
        }),
        new("loads", () =>
        {
            _tool.LoadEditting();
            PlotStage.AwaitShown([.. _lands.Values]);
        }),
    ];

    public override void Build()
    {
        _lands.Clear();
        _selected = null;
        _stage = new PlotStage(2.4f);
        var root = new SceneObject("layout");
        _tool = root.AddComponent<CityEntitiesEditTool>();
        _tool.RefreshAssets(Array.ConvertAll(_palette, entry => entry.Asset));
        for (int i = 0; i < _palette.Length; i++) (_tool.items[i].size, _tool.items[i].type) = (_palette[i].Size, (int)_palette[i].Type);
        root.AddComponent<Buttons>().Scene = this;
        NumberTiles(root.AddComponent<CityGridCoordDisplay>());
        ApplicationFacade.instance.RegisterMediator(new Plots(this));
        TouchManager.instance.Start();
        TouchManager.instance.onClick += pointer =>
        {
            var place = CameraUtil.GetWorldPos(_stage.Camera, pointer.position, true);
            CityUtils.WorldPostoCityGridPos(place, MapStage.CityGrid, MapStage.CityGrid, out int x, out int y);
            if (Screen.Height - pointer.position.Y > Buttons.Height && CityUtils.PositonInCityRange(x, y)) Click(new Vector2Int(x, y));
        };
        _tool.StartEditting();
    }

    public override void Close()
    {
        _tool.EndEditting();
        CityEntitiesEditTool.ResetStatic();
        ApplicationFacade.instance.RemoveMediator(nameof(Plots));
        TouchManager.ResetStatic();
        _stage.Dispose();
    }

    private static void NumberTiles(CityGridCoordDisplay display)
    {
        for (int x = CityConst.CityBorderWidth; x < display.gridWidth; x += 4)
            for (int y = CityConst.CityBorderWidth; y < display.gridWidth; y += 4)
            {
                var number = new SceneObject("tile").AddComponent<TextRenderer>();
                number.Transform.SetParent(display.coordsParent);
                number.Transform.SetPositionAndRotation(MapStage.Tile(x + 0.5f, y + 0.5f), MapPicture.Upright);
                number.Text = $"{x},{y}";
                number.Size = display.charSize * display.fontSize / 10;
                number.SortingOrder = -1;
                number.Color = UiKit.Mist;
            }
    }

    private void PlaceVillage()
    {
        foreach (var (item, x, y) in new[] { (0, 33, 33), (1, 28, 35), (2, 36, 28), (3, 23, 31), (6, 30, 26), (6, 32, 25) })
            Place(item, x, y);
        for (int step = 0; step < 5; step++)
        {
            Place(4, 33 + step, 32);
            Place(5, 32, 33 + step);
        }
        PlotStage.AwaitShown([.. _lands.Values]);
    }

    private void Place(int item, int x, int y)
    {
        var entry = _tool.items[item];
        _tool.CreateEntity(
            $"{entry.size}", $"{x}", $"{y}", $"{_tool.CityGridPosToIndex(x, y)}", entry.assetPath!, -1, _tool.GetAreaID(x, y), entry.type);
    }

    private void Click(Vector2Int tile)
    {
        foreach (var (id, land) in _lands)
            if (CityUtils.ClickedOnBuilding(new Vector2Int(land.x, land.y), land.gridSize, tile))
            {
                _tool.LocateBuilding(id);
                return;
            }

        if (_selected == null) Place(_tool.id, tile.X, tile.Y);
        else MoveSelected(tile);
    }

    private void MoveSelected(Vector2Int tile)
    {
        var land = _selected!;
        Select(null);
        (land.x, land.y) = (tile.X, tile.Y);
        land.RectifyCoorinateInfo();
        land.UpdateQuadTreePosAndDisplayData();
        PlotStage.EntityOf(land)?.gridPos = tile;
        _tool.RefreshEntityData(land.buildingId, tile.X, tile.Y);
    }

    private void DeleteSelected()
    {
        int at = _tool.results.FindIndex(placed => placed.id == _selected?.buildingId);
        if (at >= 0) _tool.RemoveResult(_tool.results[at].id, at);
    }

    private void Select(MapLandVO? land)
    {
        if (_selected != null) PlotStage.EntityOf(_selected)?.DeSelect();
        _selected = land;
        if (land != null) PlotStage.EntityOf(land)?.Select();
    }

    /// <summary>Creates and removes a plot for each object of the layout.</summary>
    private sealed class Plots(LayoutScene scene) : Mediator(nameof(Plots))
    {
        // Loading a layout deletes and creates the same id within one frame, while the old entity still exists. So plots get ids of
        // their own.
        private long _made;

        public override IList<string> ListNotificationInterests() =>
            [SEND_CREATE_BULDING_COMMAND, SEND_DELETE_BULDING_COMMAND, ON_SELECT_BUILDING];

        public override void HandleNotification(INotification notification)
        {
            if (notification.Body is ResContext placed) Create(placed);
            else if (notification.Name == ON_SELECT_BUILDING) scene.Select(scene._lands.GetValueOrDefault((long)notification.Body!));
            else if (scene._lands.Remove((long)notification.Body!, out var land))
            {
                scene.Select(null);
                land.Recycle();
            }
        }

        private void Create(ResContext placed)
        {
            if (!int.TryParse(placed.x, out int x) || !int.TryParse(placed.y, out int y) || !int.TryParse(placed.size, out int size))
                return;
            var land = scene._lands[placed.id] = PlotStage.Put(++_made, placed.assetPath!, x, y, size, (MapObjectDisplayType)placed.type);
            land.buildingId = placed.id;
        }
    }

    private sealed class Buttons : Component
    {
        public const int Height = 120;

        public LayoutScene Scene = null!;

        private void OnDrawOverlay()
        {
            var tool = Scene._tool;
            var style = new GuiStyle { FontSize = 13, Alignment = TextAnchor.MiddleCenter };
            float width = Screen.Width / 4f;
            for (int i = 0; i < tool.items.Count; i++)
            {
                style.TextColor = i == tool.id ? UiKit.Glow : UiKit.Bone;
                if (Gui.Button(new Rect(i % 4 * width, i / 4 * 40, width - 4, 36), tool.items[i].assetPath!, style)) tool.id = i;
            }
            if (Gui.Button(new Rect(0, 80, width - 4, 36), "Delete")) Scene.DeleteSelected();
            if (Gui.Button(new Rect(width, 80, width - 4, 36), "Save")) tool.SaveEditting();
            if (Gui.Button(new Rect(2 * width, 80, width - 4, 36), "Load")) tool.LoadEditting();
        }
    }
}
