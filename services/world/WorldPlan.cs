using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Cinderhold.Services.Chat;
using Selvane.Config;

namespace Cinderhold.Services.Worlds;

/// <summary>
/// The part of the world that is generated from its seed: neighbors, hordes, marches and alliances, and the positions for real
/// players' towns. It never changes after its creation, so any thread may read it.
/// </summary>
public sealed class WorldPlan
{
    public const int TownCount = 200, HordeCount = 1500, MarchCount = 40;

    private const int Seed = 19, Side = MapPlaceConfig.DEFAULT_MAP_BLOCK_GRID_WIDTH;
    private const int TerritoryRadius = 4, LeastSquares = 5, MostSquares = 12;
    private const string BitmapFile = "Bundles/MapBlock_1.bytes";

    // Everything this near to the first town is exactly on its site.
    private const float ExactDistance = 6;

    // Hordes stand this many grids in front of their sites. Otherwise their markers would cover the names of the towns behind them.
    private const int HordeOffset = 3;

    // The weakest hordes have a battle of their own. The others are fought in levels of the road: three for each level of horde.
    private const int WeakestBattle = 6, FirstBattle = 101, BattlesOfLevel = 3;

    /// <summary>
    /// The use of the sites in turn, from the first one outward: P for a real player, T for a neighbor's town, H for a horde.
    /// </summary>
    private const string Turns = "PTTHHHTP";

    private static readonly (string Tag, string NameKey)[] _alliances =
    [
        (WallWatch.Tag, "alliance_wall_watch"), ("OWL", "alliance_owl"), ("ASH", "alliance_ash"), ("IRN", "alliance_iron"),
        ("BEL", "alliance_bell"), ("FEN", "alliance_fen"),
    ];

    private readonly Random _random = new(Seed);
    private readonly QuadTree _tree = new(0, 0, Side, Side);
    private readonly List<Vector2Int> _homes = [];
    private readonly Dictionary<Vector2Int, WorldTown> _towns = [];
    private readonly List<WorldHorde> _hordes = [];
    private readonly WorldSites _sites;

    /// <param name="blocked">Whether each grid is blocked by a mountain or lake; null if none is.</param>
    /// <param name="kinds">The kinds of horde, the weakest first.</param>
    public WorldPlan(bool[]? blocked, IReadOnlyList<HordeKind> kinds)
    {
        _sites = new WorldSites(blocked);
        List<Vector2Int> sites = [.. _sites.All()];
        foreach (var (number, site) in sites.Index())
        {
            bool isBlack = MapUtils.IsBlackEarth(site.X, site.Y);
            char turn = isBlack ? 'H' : Turns[number % Turns.Length];
            if (turn == 'P') _homes.Add(site);
            else if (turn == 'T' && _towns.Count < TownCount) AddTown(site);
            else if (turn == 'H' && _hordes.Count < HordeCount && (!isBlack || number % 2 == 0)) AddHorde(site, isBlack, kinds);
        }
        AddAlliances([.. sites.Take(TownCount * 3).Where(site => !MapUtils.IsBlackEarth(site.X, site.Y))]);
        AddMarches();
    }

    /// <summary>The positions for real players' towns, in the order in which they are assigned.</summary>
    public IReadOnlyList<Vector2Int> Homes => _homes;

    /// <summary>Creates the plan from the packed map and tables.</summary>
    public static WorldPlan Read(string content, IMetaItemSet? opponents) =>
        new(ReadBitmap(Path.Combine(content, BitmapFile)),
            HordeKind.Read(opponents ?? throw new InvalidDataException("expected a table 'Npc'")));

    public WorldHorde? FindHorde(int id) => _hordes.ElementAtOrDefault(id - 1);

    public WorldView View(RectInt grids)
    {
        List<IQuadElement>? found = null;
        _tree.Query(grids.X, grids.Y, grids.Width, grids.Height, ref found);
        var things = found!.ConvertAll(element => element.Data);
        var view = new WorldView();
        view.Towns.AddRange(things.OfType<WorldTown>());
        view.Hordes.AddRange(things.OfType<WorldHorde>());
        view.Marches.AddRange(things.OfType<WorldMarch>());
        view.Alliances.AddRange(things.OfType<WorldAlliance>().Distinct());
        return view;
    }

    // Without the bitmap some towns stand in lakes, which is better than no town at all.
    private static bool[]? ReadBitmap(string path)
    {
        try
        {
            return MapUtils.ReadMapBytes(PackedText.Read(path));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException)
        {
            Console.Error.WriteLine($"The world has no blocked grids: {exception.Message}");
            return null;
        }
    }

    // The neighbors of the first town are exactly on their sites, which the map's recipe keeps free; all others are slightly
    // displaced.
    private Vector2Int Near(Vector2Int site) =>
        WorldSites.Distance(site, WorldSites.First) < ExactDistance ? site : site + new Vector2Int(_random.Next(-1, 2), _random.Next(-1, 2));

    private void AddTown(Vector2Int site)
    {
        var place = Near(site);
        var town = _towns[site] =
            new WorldTown { X = place.X, Y = place.Y, NameKeys = NeighborNames.KeysOf(_towns.Count), Level = _random.Next(2, 11) };
        _tree.Insert(town.X, town.Y, 1, 1, town);
    }

    private void AddHorde(Vector2Int site, bool isBlack, IReadOnlyList<HordeKind> kinds)
    {
        // Hordes are weakest around the first towns.
        float away = WorldSites.Distance(site, WorldSites.First);
        int rank = isBlack ? kinds.Count - _random.Next(1, 4) : (int)(away / 12 + _random.NextSingle() * Math.Min(3, away / 12));
        var (kind, place, id) = (kinds[Math.Clamp(rank, 0, kinds.Count - 1)], Near(site), _hordes.Count + 1);
        var offset = new Vector2Int(0, HordeOffset);
        if (!isBlack && away >= ExactDistance && _sites.IsFree(place - offset)) place -= offset;
        var horde = new WorldHorde
        {
            Id = id,
            X = place.X,
            Y = place.Y,
            Level = kind.Level,
            NameKey = kind.NameKey,
            Reward = kind.Reward,
            Battle = kind.Level == 1 ? WeakestBattle : FirstBattle + (kind.Level - 1) * BattlesOfLevel + _hordes.Count % BattlesOfLevel,
        };
        _hordes.Add(horde);
        _tree.Insert(horde.X, horde.Y, 1, 1, horde);
    }

    private void AddAlliances(List<Vector2Int> free)
    {
        for (int made = 0; made < _alliances.Length && free.Count > 0;)
        {
            var land = GrowLand(free, made == 0 ? LeastSquares : _random.Next(LeastSquares, MostSquares + 1));
            if (land.Count < LeastSquares)
            {
                free.RemoveAt(0);
                continue;
            }
            var alliance = new WorldAlliance { Tag = _alliances[made].Tag, NameKey = _alliances[made].NameKey, Id = ++made };
            foreach (var site in land) Claim(alliance, site);
            free.RemoveAll(site => land.Exists(owned => WorldSites.Distance(site, owned) < 14));
        }
    }

    /// <summary>Returns adjacent squares, starting from the first free site. Squares with a town are preferred.</summary>
    private List<Vector2Int> GrowLand(List<Vector2Int> free, int size)
    {
        List<Vector2Int> land = [free[0]];
        while (land.Count < size && free.Except(land).Where(site => land.Exists(owned => Touch(site, owned))).ToList() is [_, ..] beside)
            land.Add(beside.MinBy(site => WorldSites.Distance(site, land[0]) + (_towns.ContainsKey(site) ? 0 : 4)));
        return land;

        static bool Touch(Vector2Int a, Vector2Int b) => Math.Max(Math.Abs(a.X - b.X), Math.Abs(a.Y - b.Y)) <= 2 * TerritoryRadius;
    }

    private void Claim(WorldAlliance alliance, Vector2Int site)
    {
        alliance.Squares.Add(new WorldSquare { X = site.X, Y = site.Y, Radius = TerritoryRadius });
        _tree.Insert(site.X - TerritoryRadius, site.Y - TerritoryRadius, 2 * TerritoryRadius + 1, 2 * TerritoryRadius + 1, alliance);
        if (_towns.TryGetValue(site, out var town)) (town.Alliance, town.Tag) = (alliance.Id, alliance.Tag);
    }

    /// <summary>
    /// Adds the marches. A march stops before it reaches its town, and its path avoids all towns and hordes, since its crowd is not
    /// sorted among their pictures.
    /// </summary>
    private void AddMarches()
    {
        List<Vector2> towns = [.. _towns.Values.Select(town => new Vector2(town.X, town.Y))];
        List<Vector2> taken =
            [.. towns, .. _homes.Take(TownCount).Select(home => (Vector2)home), .. _hordes.Select(horde => new Vector2(horde.X, horde.Y))];
        int id = 0;
        foreach (var town in towns)
        {
            if (id == MarchCount || FindWay(town, taken) is not var (from, to)) continue;
            var march = new WorldMarch
            {
                Id = ++id,
                FromX = from.X,
                FromY = from.Y,
                ToX = to.X,
                ToY = to.Y,
                Figures = _random.Next(30, 101),
                StartAt = _random.Next(200_000),
                WalkSeconds = _random.Next(40, 70),
                StaySeconds = 15,
            };
            var (first, last) = (Vector2Int.Min(from, to), Vector2Int.Max(from, to));
            _tree.Insert(first.X, first.Y, last.X - first.X + 1, last.Y - first.Y + 1, march);
            taken.AddRange(from, to, (Vector2)(from + to) / 2);
        }
    }

    /// <summary>Finds a path to a town, preferably from the direction of the black land; null if there is no room.</summary>
    private (Vector2Int From, Vector2Int To)? FindWay(Vector2 town, List<Vector2> taken)
    {
        const float Room = 3.5f;
        const int Nearest = 5, Farthest = 14, HalfCircle = 12;
        var toBlackLand = Vector2.Normalize(new Vector2(Side / 2) - town);
        for (int turn = 0; turn <= 2 * HalfCircle; turn++)
        {
            float angle = MathF.PI / HalfCircle * ((turn + 1) / 2) * (turn % 2 == 0 ? 1 : -1);
            var outward = Vector2.Transform(toBlackLand, Matrix3x2.CreateRotation(angle));
            Vector2Int from = Vector2Int.Round(town + outward * Farthest), to = Vector2Int.Round(town + outward * Nearest);
            var way = Enumerable.Range(Nearest, Farthest - Nearest + 1).Select(step => town + outward * step);
            if (_sites.IsOpenWay(from, to) && way.All(point => taken.TrueForAll(other => Vector2.Distance(point, other) > Room)))
                return (from, to);
        }
        return null;
    }
}
