using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;

namespace Cinderhold.Packer.Maps;

/// <summary>Generates the scenery of one map block: mountains in ranges, lakes in the lowlands, and forests between them.</summary>
public sealed class MapMaker
{
    /// <summary>The version of the generator. Increase it when the same recipe gives another map.</summary>
    public const string Version = "2";

    private const int Side = MapRecipe.Side, MostTries = 200;
    private const byte Free = (byte)'0', Blocked = (byte)'3';

    // The farthest camera levels that show the scenery: all landmarks and every third wood are visible from the farthest, other
    // woods from the middle.
    private const byte Farthest = 8, Middle = 6;

    // The radius that a landmark of scale 1 blocks, and the height of its picture, which hides the ground behind it.
    private const float Foot = 2.2f, Reach = 7;

    private readonly MapRecipe _recipe;
    private readonly Random _random;
    private readonly NoiseSource _heights, _forests;

    public MapMaker(MapRecipe recipe)
    {
        _recipe = recipe;
        _random = new Random(recipe.Seed);
        _heights = new NoiseSource(recipe.Seed);
        _forests = new NoiseSource(~recipe.Seed);
        Array.Fill(Bitmap, Free);
        foreach (var piece in recipe.Placed)
            if (piece.Landmark is { } landmark) AddLandmark(landmark, piece.Place, piece.Scale);
            else AddWood(piece.Place);
        for (int i = Landmarks.Count; i < recipe.Landmarks; i++)
            if (FindPlace(i, SuitsLandmark) is { } place) AddLandmark(LandmarkAt(place), place, Between(0.65f, 1.15f));
        for (int i = Woods.Count; i < recipe.Woods; i++)
            if (FindPlace(i, SuitsWood) is { } place) AddWood(place);
    }

    public List<World3DElemData> Landmarks { get; } = [];
    public List<World2DElemData> Woods { get; } = [];
    public byte[] Bitmap { get; } = new byte[Side * Side];

    private static IEnumerable<int> GridsAround(Vector2 place, float radius) =>
        from y in Span(place.Y, radius) from x in Span(place.X, radius) select x + y * Side;

    private static IEnumerable<int> Span(float middle, float radius)
    {
        int first = Math.Clamp((int)(middle - radius), 0, Side - 1), last = Math.Clamp((int)(middle + radius), 0, Side - 1);
        return Enumerable.Range(first, last - first + 1);
    }

    private float Between(float least, float most) => float.Lerp(least, most, _random.NextSingle());
    private float HeightAt(Vector2 place) => _heights.At(place.X / 18, place.Y / 28);
    private bool IsFree(Vector2 place, float radius) => GridsAround(place, radius).All(grid => Bitmap[grid] == Free);

    private Vector2? FindPlace(int number, Func<Vector2, bool> suits)
    {
        var area = number % 4 == 0 ? _recipe.Settled : new Rect(3, 3, Side - 6, Side - 6);
        for (int tries = 0; tries < MostTries; tries++)
        {
            var place = new Vector2(Between(area.XMin, area.XMax), Between(area.YMin, area.YMax));
            if (!_recipe.Clearing.Contains(place) && suits(place)) return place;
        }
        return null;
    }

    private bool SuitsLandmark(Vector2 place) =>
        HeightAt(place) is > 0.68f or < 0.14f && IsFree(place, Foot / 2)
            && !MapUtils.IsBlackEarth(Vector2.Lerp(place, new Vector2(Side / 2), 0.1f));

    private bool SuitsWood(Vector2 place) => _forests.At(place.X / 6, place.Y / 10) > 0.55f && IsFree(place, 1)
        && (!MapUtils.IsBlackEarth(place) || _random.Next(2) == 0);

    private SceneryAsset LandmarkAt(Vector2 place) =>
        HeightAt(place) switch { < 0.5f => SceneryAsset.Lake, > 0.76f => SceneryAsset.Peak, _ => SceneryAsset.Crag };

    private void AddLandmark(SceneryAsset asset, Vector2 place, float scale)
    {
        // A lake that overlaps another one would show its shore in the water.
        if (asset == SceneryAsset.Lake && !IsFree(place, Foot * 1.5f)) asset = SceneryAsset.Crag;
        foreach (int grid in GridsAround(place, Foot * scale)) Bitmap[grid] = Blocked;
        var bounds = new Bounds(new Vector3(place, 0), new Vector3(2.6f, 3, 0) * 2 * scale);
        bounds.Encapsulate(new Vector3(place.X, place.Y + Reach * scale, 0));
        Landmarks.Add(new World3DElemData
        {
            id = Landmarks.Count + 1,
            bounds = bounds,
            pos = new Vector3(place, 0),
            rot = Quaternion.Identity,
            scale = new Vector3(scale),
            assetId = (int)asset,
            maxLodLevel = Farthest,
        });
    }

    private void AddWood(Vector2 place)
    {
        var middle = new Vector3(place, 0);
        var wood = new World2DElemData
        {
            id = Woods.Count + 1,
            pos = middle,
            bounds = new Bounds(middle + Vector3.UnitY, new Vector3(3.4f, 6, 0)),
            maxLodLevel = Woods.Count % 3 == 0 ? Farthest : Middle,
        };
        bool isDead = MapUtils.IsBlackEarth(place);
        int count = isDead ? 2 : _random.Next(4, 9);

        // The trees are placed on a spiral, so that they keep their distance and the first ones are in the middle.
        float turn = Between(0, MathF.Tau), gap = isDead ? 0.9f : 0.42f;
        for (int i = 0; i < count; i++, turn += 2.4f)
        {
            var asset = !isDead ? SceneryAsset.Fir : _random.Next(4) == 0 ? SceneryAsset.ColdPit : SceneryAsset.DeadTree;
            var offset = new Vector3(MathF.Cos(turn), MathF.Sin(turn) * 1.3f, 0) * gap * MathF.Sqrt(i + 0.4f);
            wood.children.Add(new World2DChild { id = i, pos = middle + offset, assetId = (int)asset });
        }
        Woods.Add(wood);
    }
}
