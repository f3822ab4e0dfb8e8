using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using ZAD.Framework.Map;
using ZAD.Game.Map.City;

/// <summary>
/// Updates the map's plots from the town's model: buildings, roads, and the obstacles on the won land and the next area.
/// </summary>
public static class TownPlots
{
    /// <summary>The notification that is sent after each change, when the building statistics are up to date.</summary>
    public const string Changed = "TownPlotsChanged";

    private const float SecondsBetweenTicks = 0.1f;

    private static readonly Dictionary<int, BuildingPlot> _buildings = [];
    private static readonly Dictionary<int, CoverPlot> _covers = [];

    // All buildings except roads, which have nothing to update.
    private static readonly List<BuildingPlot> _ticking = [];
    private static int _coversKnownFor = -1;

    /// <summary>The obstacle that the town's banner asks the player to clear, or the ruin to rebuild; null for none.</summary>
    public static TownCover? Asked
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var cover in _covers.Values) cover.LookAtCost();
        }
    }

    public static void Open()
    {
        TownTemplates.Load();
        var map = MapManager.instance;
        map.AddPool(MapObjectDisplayType.CITY_HALL, new CityHallEntityPool());
        map.AddPool(MapObjectDisplayType.DEFAULT_BUILDING, new DefaultBuildingEntityPool());
        map.AddPool(MapObjectDisplayType.ROAD, new DefaultBuildingEntityPool());
        map.AddPool(MapObjectDisplayType.DEFAULT_CITY_COVER, new DefaultBuildingEntityPool());
        TownModel.Changed += Sync;
        Sync();
        UpdateFacade.Add(new Updator(SecondsBetweenTicks, false, false, _ => Tick(), null));
    }

    public static BuildingPlot? Building(int plotId) => _buildings.GetValueOrDefault(plotId);

    public static CoverPlot? Cover(int coverId) => _covers.GetValueOrDefault(coverId);

    /// <summary>
    /// Returns the frontmost plot whose picture covers a point of the ground. A road is returned only if no other plot covers the
    /// point.
    /// </summary>
    public static TownPlot? Pick(Vector2 tile)
    {
        TownPlot? picked = null;
        float nearest = float.MaxValue;
        foreach (var building in _buildings.Values) Consider(building);
        foreach (var cover in _covers.Values) Consider(cover);
        return picked;

        void Consider(TownPlot plot)
        {
            var land = plot.Land;
            float distance = plot.Height == 0 ? 2 * CityConst.CityLogicWidth : land.x + land.y + plot.Size;
            if (distance >= nearest || !TownPlot.Hides(tile, land.x, land.y, plot.Size, plot.Height)) return;
            nearest = distance;
            picked = plot;
        }
    }

    private static void Tick()
    {
        if (MapView.Lod != CameraRunTime.IN_CITY_LOD) return;
        for (int i = 0; i < _ticking.Count; i++) _ticking[i].Tick();
    }

    private static void Sync()
    {
        var town = TownModel.Town;
        var roads = new HashSet<int>();
        foreach (var plot in town.Plots)
        {
            if (!_buildings.TryGetValue(plot.Id, out var building))
            {
                _buildings.Add(plot.Id, building = new BuildingPlot(plot));
                if (!building.IsRoad) _ticking.Add(building);
            }
            building.Take(plot);
            if (building.IsRoad) roads.Add(building.Land.index);
        }
        foreach (var building in _buildings.Values)
            if (building.IsRoad) building.JoinRoads(RoadStyle(roads, building.Land.index));

        // Both numbers only ever increase, so an unchanged sum means that neither has changed.
        if (town.AreasWon + town.Cleared.Count != _coversKnownFor) SyncCovers();
        foreach (var cover in _covers.Values) cover.LookAtCost();
        ApplicationFacade.instance.SendNotification(Changed);
    }

    private static int RoadStyle(HashSet<int> roads, int tile) =>
        (roads.Contains(tile + 1) ? 1 : 0) | (roads.Contains(tile + CityConst.CityLogicWidth) ? 2 : 0) |
        (roads.Contains(tile - 1) ? 4 : 0) | (roads.Contains(tile - CityConst.CityLogicWidth) ? 8 : 0);

    private static void SyncCovers()
    {
        var town = TownModel.Town;
        var rules = TownModel.Rules;
        _coversKnownFor = town.AreasWon + town.Cleared.Count;
        var won = new HashSet<int>();
        for (int i = 0; i < town.AreasWon; i++) won.Add(rules.Tables.Areas[i].Id);

        var rebuilt = new Dictionary<string, int>();
        foreach (var cover in rules.Tables.Covers)
        {
            int area = CityUtils.GetUnlockIntIdByCoordinate(cover.X, cover.Y);
            if (town.Cleared.Contains(cover.Id))
            {
                if (_covers.Remove(cover.Id, out var gone)) gone.Remove();
                if (cover.Becomes != null) rebuilt[cover.Becomes] = rebuilt.GetValueOrDefault(cover.Becomes) + 1;
            }
            else if (won.Contains(area) || area == rules.NextArea?.Id)
            {
                if (!_covers.TryGetValue(cover.Id, out var plot)) _covers.Add(cover.Id, plot = new CoverPlot(cover));
                plot.SetWon(won.Contains(area));
            }
        }

        // Rebuilt ruins do not count towards the number of buildings that the hall allows.
        foreach (var group in rebuilt)
        {
            BuildingStatisticsInfo.instance.SetBuildingGroupExtraLimit(group.Key, group.Value);
            BuildingStatisticsInfo.instance.UpdateOtherBuildingBuildLimit(group.Key, group.Value);
        }
    }
}
