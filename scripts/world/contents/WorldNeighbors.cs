using System;
using System.Collections.Generic;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework.Map;

/// <summary>
/// The towns, hordes, marches and territories that the game service has sent. Each district of the world is requested when the
/// camera comes near, and again from time to time while the player looks at it.
/// </summary>
public sealed class WorldNeighbors : IMapContent
{
    private const int DistrictSide = 60, DistrictsInRow = MapPlaceConfig.DEFAULT_MAP_BLOCK_GRID_WIDTH / DistrictSide;

    /// <summary>
    /// Districts are requested when they are this many grids away from the viewport, so that the answer arrives before a fast swipe
    /// reaches them.
    /// </summary>
    private const int Ahead = 45;

    // The limit avoids reading many answers in one frame, and a long queue of requests while the connection is down.
    private const int MostOpenRequests = 2;
    private const double FreshSeconds = 15;

    private readonly double[] _staleAt = new double[DistrictsInRow * DistrictsInRow];

    // Towns and hordes are stored by the global index of their grid, marches and alliances by their ids.
    private readonly Dictionary<int, WorldElement> _towns = [], _hordes = [], _marches = [], _alliances = [];

    // The times at which hordes were beaten, by their ids, because an answer that was already on its way may still contain them.
    private readonly Dictionary<int, long> _beatenAt = [];
    private RectInt _viewport;
    private int _openRequests;

    public int OwnAlliance { get; private set; }
    public bool IsWaiting => _openRequests > 0;

    public void UpdateViewport(RectInt viewport, float distance, int lod)
    {
        _viewport = viewport;
        AskAround(onlyUnknown: true);
    }

    /// <summary>Requests the visible districts again if their data is old.</summary>
    public void Refresh() => AskAround(onlyUnknown: false);

    /// <summary>Updates the player's own town from the local data, without a request.</summary>
    public void TakeOwnTown()
    {
        var known = TownAt(MapUtils.selfCityX, MapUtils.selfCityY);
        Take(new WorldTown
        {
            X = MapUtils.selfCityX,
            Y = MapUtils.selfCityY,
            Name = PlayerModel.State.Name,
            Level = TownModel.Rules.HallLevel,
            Alliance = OwnAlliance,
            Tag = known?.Tag ?? "",
        });
    }

    public WorldTown? TownAt(int x, int y) => Find(_towns, MapUtils.GlobalGridPosToGlobalIndex(x, y)) as WorldTown;
    public WorldHorde? HordeAt(int x, int y) => Find(_hordes, MapUtils.GlobalGridPosToGlobalIndex(x, y)) as WorldHorde;
    public WorldAlliance? OwnerOf(int x, int y) => Find(_alliances, (int)MapAllianceAreaUtils.GetAllianceId(x, y)) as WorldAlliance;

    /// <summary>Returns the march whose crowd is on a grid at the moment.</summary>
    public WorldMarch? MarchAt(int x, int y)
    {
        foreach (int id in _marches.Keys)
            if (MapManager.instance.GetEntity(MapObjectDisplayType.NOISY_ZOMBIE_GROUP, id) is MarchEntity crowd && crowd.Covers(x, y))
                return crowd.March;
        return null;
    }

    public void Remove(WorldHorde horde)
    {
        _beatenAt[horde.Id] = TownModel.Now;
        Remove(_hordes, MapUtils.GlobalGridPosToGlobalIndex(horde.X, horde.Y));
    }

    public void Clear()
    {
        foreach (var elements in new[] { _towns, _hordes, _marches, _alliances })
        {
            foreach (var element in elements.Values) element.Recycle();
            elements.Clear();
        }
        MapAllianceAreaUtils.Initilize();
        for (int district = 0; district < _staleAt.Length; district++) _staleAt[district] = 0;
    }

    private static object? Find(Dictionary<int, WorldElement> elements, int key) =>
        elements.TryGetValue(key, out var element) ? element.Thing : null;

    private static void Remove(Dictionary<int, WorldElement> elements, int key)
    {
        if (elements.TryGetValue(key, out var element)) element.Recycle();
        elements.Remove(key);
    }

    private static int DistrictOf(int grid) => Math.Clamp(grid / DistrictSide, 0, DistrictsInRow - 1);

    /// <summary>Returns the part of the ground that the picture and the sign on a grid cover.</summary>
    private static Rect Around(int x, int y) => new(x - 2, y - 3, 5, 11);

    // Visible districts are requested before those around them.
    private void AskAround(bool onlyUnknown)
    {
        AskWithin(0, onlyUnknown ? 0 : Time.UnscaledNow);
        AskWithin(Ahead, 0);
    }

    private void AskWithin(int margin, double now)
    {
        int firstColumn = DistrictOf(_viewport.X - margin), lastColumn = DistrictOf(_viewport.XMax + margin);
        int lastRow = DistrictOf(_viewport.YMax + margin);
        for (int row = DistrictOf(_viewport.Y - margin); row <= lastRow; row++)
            for (int column = firstColumn; column <= lastColumn && _openRequests < MostOpenRequests; column++)
                if (_staleAt[column + row * DistrictsInRow] <= now) Ask(column, row);
    }

    private void Ask(int column, int row)
    {
        _staleAt[column + row * DistrictsInRow] = Time.UnscaledNow + FreshSeconds;
        _openRequests++;
        var request = new CgViewWorld { X = column * DistrictSide, Y = row * DistrictSide, Width = DistrictSide, Height = DistrictSide };
        ServerLine.Ask(request, view =>
        {
            _openRequests--;
            Take(view);
            AskAround(onlyUnknown: true);
        }, () => _openRequests--);
    }

    private void Take(WorldView view)
    {
        // Name plates and borders show who is an ally, so everything is created again when the player's alliance has changed.
        if (view.OwnAlliance != OwnAlliance)
        {
            OwnAlliance = view.OwnAlliance;
            Clear();
            TakeOwnTown();
        }
        foreach (var town in view.Towns) Take(town);
        foreach (var horde in view.Hordes) Take(horde);
        foreach (var march in view.Marches) Take(march);
        foreach (var alliance in view.Alliances) Take(alliance);
    }

    private void Take(WorldTown town)
    {
        int grid = MapUtils.GlobalGridPosToGlobalIndex(town.X, town.Y);
        if (Find(_towns, grid) is WorldTown known && known.Level == town.Level && known.Name == town.Name && known.Tag == town.Tag) return;
        Remove(_towns, grid);
        _towns[grid] = new WorldElement(MapObjectDisplayType.CITY, grid, town, Around(town.X, town.Y), WorldMap.LastLevel);
    }

    private void Take(WorldHorde horde)
    {
        int grid = MapUtils.GlobalGridPosToGlobalIndex(horde.X, horde.Y);
        bool isBeaten = _beatenAt.TryGetValue(horde.Id, out long beatenAt) && TownModel.Now < beatenAt + WorldHorde.AbsentFor;
        if (_hordes.ContainsKey(grid) || isBeaten) return;
        _hordes[grid] = new WorldElement(MapObjectDisplayType.ZOMBIE_GROUP, horde.Id, horde, Around(horde.X, horde.Y), WorldMap.LastLevel);
    }

    private void Take(WorldMarch march)
    {
        if (_marches.ContainsKey(march.Id)) return;
        Rect first = Around(Math.Min(march.FromX, march.ToX), Math.Min(march.FromY, march.ToY));
        Rect last = Around(Math.Max(march.FromX, march.ToX), Math.Max(march.FromY, march.ToY));
        var way = Rect.FromSides(first.XMin, first.YMin, last.XMax, last.YMax);
        _marches[march.Id] = new WorldElement(MapObjectDisplayType.NOISY_ZOMBIE_GROUP, march.Id, march, way, WorldMap.LastNearLevel);
    }

    private void Take(WorldAlliance alliance)
    {
        if (_alliances.ContainsKey(alliance.Id) || alliance.Squares.Count == 0) return;
        int left = int.MaxValue, bottom = int.MaxValue, right = 0, top = 0;
        foreach (var square in alliance.Squares)
        {
            MapAllianceAreaUtils.AddAllianceArea(square.X, square.Y, square.Radius, alliance.Id);
            left = Math.Min(left, square.X - square.Radius);
            bottom = Math.Min(bottom, square.Y - square.Radius);
            right = Math.Max(right, square.X + square.Radius + 1);
            top = Math.Max(top, square.Y + square.Radius + 1);
        }
        var land = Rect.FromSides(left, bottom, right, top);
        _alliances[alliance.Id] = new WorldElement(MapObjectDisplayType.ALLIANCE_CENTER, alliance.Id, alliance, land, WorldMap.LastLevel);
    }
}
