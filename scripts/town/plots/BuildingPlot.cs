using System;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>A building or a piece of road on the map, with its scaffold, progress bar, level sign and bubble.</summary>
public sealed class BuildingPlot : TownPlot
{
    public const string StrawCottage = "build_cottage_straw";

    private const float ShakeSeconds = 0.4f;

    private static readonly byte Adornment = MapEntityComponentType.PRESERVED1;

    private readonly WorkBarView? _bar;
    private bool _isStoreFull;

    public BuildingPlot(Plot plot)
    {
        Plot = plot;
        Land.groupId = plot.Group;
        Land.level = plot.Level;
        Land.unlocked = true;
        Land.isCityHallData = IsHall;
        Land.assetPath = Model;
        if (!IsRoad)
        {
            Add(MapEntityComponentType.BUILDING_SCAFFOLD, ScaffoldView.Template, new ScaffoldView(this), () => Plot.IsInWork);
            Add(MapEntityComponentType.BUILDING_WORK_QUEUE_BAR, WorkBarView.Template, _bar = new WorkBarView(this), () => Plot.IsInWork);
            Add(MapEntityComponentType.BUILDING_UPGRADE_MARKER, LevelSignView.Template, new LevelSignView(this), () => Plot.Level > 0);
            // A building of one tile, such as a wall, has no room for adornments.
            Add(Adornment, IsHall ? AdornmentView.HallTemplate : AdornmentView.Template, new AdornmentView(this), () => Plot.Level > 1 && Size > 1);
            RefreshOn(MapLandVOField.WORK_STATE, MapEntityComponentType.BUILDING_SCAFFOLD, MapEntityComponentType.BUILDING_WORK_QUEUE_BAR,
                MapEntityComponentType.BUILDING_UPGRADE_MARKER, Adornment);
        }
        if (Product != 0)
        {
            Bubble = new GoodsBubbleView(this);
            Add(MapEntityComponentType.BUILDING_BUBBLE, GoodsBubbleView.Template, Bubble, () => IsRipe && Land.attachUIEnabled);
            RefreshOn(MapLandVOField.RESOURCE_CHANGE, MapEntityComponentType.BUILDING_BUBBLE);
        }
        Stand();
        Report(StatisticUpdateOp.ADD);
        Report(StatisticUpdateOp.INIT_OTHER_BUILDING_LIMIT);
    }

    /// <summary>The data of the plot as last received from the service.</summary>
    public Plot Plot { get; private set; }

    public bool IsHall => Plot.Group == TownRules.Hall;
    public bool IsRoad => Plot.Group == CityConst.BuildingGroup.Road;
    public BuildingMeta Meta => BuildingMeta.GetMeta(Plot.Group, Math.Max(1, Plot.Level))!;
    public int Product => TownModel.Rules.LevelOf(Plot).Product;

    /// <summary>Whether the building has enough goods to collect, and the stores have room for them.</summary>
    public bool IsRipe { get; private set; }
    public GoodsBubbleView? Bubble { get; }
    public override float Height => IsRoad ? 0 : base.Height;

    private string Model =>
        IsRoad ? CityConst.ROAD_ASSETS[Land.roadStyle]
        : Plot.Level == 0 ? BuildingSpriteComponent.ColorName
        : Plot.Group == CityConst.BuildingGroup.House && Plot.Id % 3 == 0 ? StrawCottage
        : Meta.model!;

    /// <summary>Takes new data of the plot and updates what has changed on the map.</summary>
    public void Take(Plot plot)
    {
        Plot = plot;
        if (plot.X != Land.x || plot.Y != Land.y)
        {
            Stand();
            Entity?.gridPos = new Vector2Int(plot.X, plot.Y);
        }
        Land.npcWork = plot.IsInWork ? Job() : null;
        if (plot.Level != Land.level) FinishLevel();
        if (plot.IsInWork != Land.HasWorker())
        {
            if (plot.IsInWork) Land.SetWorkersVO(nameof(CityWorkType.Build1), (int)CityWorkType.Build1);
            else Land.RemoveWork(nameof(CityWorkType.Build1));
            Land.AddChange(MapLandVOField.WORK_STATE);
        }
        _isStoreFull = Bubble != null && TownModel.Town.Goods[Product] >= TownModel.Rules.Room(Product);
        LookAtGoods();
    }

    /// <summary>Updates the progress bar and the goods. Called ten times a second.</summary>
    public void Tick()
    {
        if (Plot.IsInWork) _bar?.Refresh();
        else if (!IsRipe) LookAtGoods();
    }

    /// <param name="style">One bit for each neighboring tile with a road, in the order +x, +y, -x, -y.</param>
    public void JoinRoads(int style)
    {
        Land.roadStyle = (byte)style;
        ShowModel();
    }

    /// <summary>Returns the description of the work on this plot, from which the map shows a worker.</summary>
    private NpcWorkVO Job() => new()
    {
        tilePos = new Vector2(Plot.X, Plot.Y),
        tileIndex = Land.index,
        workType = CityWorkType.Build1,
        bType = NpcBehaviorType.Builiding,
        buildingId = Plot.Id,
    };

    private void LookAtGoods()
    {
        if (Bubble == null || (!_isStoreFull && TownModel.Rules.IsRipe(Plot, TownModel.Now)) == IsRipe) return;
        IsRipe = !IsRipe;
        Land.AddChange(MapLandVOField.RESOURCE_CHANGE);
    }

    private void FinishLevel()
    {
        Land.level = Plot.Level;
        Land.buildingMeta = Meta;
        Land.metaId = Meta.id;
        Report(StatisticUpdateOp.UPDATE_LEVEL);
        Report(StatisticUpdateOp.INIT_OTHER_BUILDING_LIMIT);
        ShowModel();
        Land.AddChange(MapLandVOField.WORK_STATE);
        if (States.Current is not TownState) return;
        AudioFacade.PlayOnce("town_done");
        // The shake is delayed until the map has replaced the scaffold by the finished building.
        Timers.Start(() => Entity?.MainComponent?.PlayShake(ShakeSeconds, new Vector3(0.001f, 0, 0.001f)), 0.05f);
    }

    private void ShowModel()
    {
        if (Land.assetPath == Model) return;
        Land.assetPath = Model;
        Land.AddChange(MapLandVOField.UPDATE_LAND_ASSET);
    }

    private void Stand()
    {
        var type = IsHall ? MapObjectDisplayType.CITY_HALL : IsRoad ? MapObjectDisplayType.ROAD : MapObjectDisplayType.DEFAULT_BUILDING;
        Put(Plot.X, Plot.Y, Meta.size, type, Meta.id, Plot.Id);
    }

    private void Add(byte type, string template, EntityComponentView view, Func<bool> isShown) =>
        Land.AddCondition(new PlotPart(type, template, view, isShown), true);

    private void Report(int operation) => BuildingStatisticsInfo.instance.RefreshBuildingStatistics(Land, operation);
}
