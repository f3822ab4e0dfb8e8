using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using Framework.MapEditorRuntime;

namespace Cinderhold.Packer.Maps;

/// <summary>The input from which a map is generated. Positions are measured in grids of the block.</summary>
public sealed class MapRecipe
{
    /// <param name="Landmark">The kind of landmark; null for a wood.</param>
    public sealed record Piece(SceneryAsset? Landmark, Vector2 Place, float Scale);

    public const int Side = MapPlaceConfig.DEFAULT_MAP_BLOCK_GRID_WIDTH;

    private static readonly string[] _keys = ["seed", "landmarks", "woods", "settled", "clearing", "placed"];

    public MapRecipe(Node node)
    {
        if (node.Members.Find(member => !_keys.Contains(member.Key)) is { Value: { } unknown, Key: var key })
            throw unknown.Fault($"a map has no '{key}', but {string.Join(", ", _keys)}").Thrown();
        Seed = (int)Within(node["seed"], 0, int.MaxValue);
        Landmarks = (int)Within(node["landmarks"], 0, 10_000);
        Woods = (int)Within(node["woods"], 0, 50_000);
        var (settled, clearing) = (Grids(node["settled"], 2) ?? [0, Side], Grids(node["clearing"], 4) ?? [0, 0, 0, 0]);
        Settled = Rect.FromSides(settled[0], settled[0], settled[1], settled[1]);
        Clearing = Rect.FromSides(clearing[0], clearing[1], clearing[2], clearing[3]);
        Placed = [.. (node["placed"]?.List ?? []).Select(ReadPiece)];
    }

    public int Seed { get; }

    /// <summary>The number of mountains and lakes.</summary>
    public int Landmarks { get; }

    public int Woods { get; }

    /// <summary>The area where most players start. It contains a quarter of the scenery.</summary>
    public Rect Settled { get; }

    /// <summary>An area that contains only scenery placed by hand.</summary>
    public Rect Clearing { get; }

    public IReadOnlyList<Piece> Placed { get; }

    private static Piece ReadPiece(Node node)
    {
        if (node.List is not [var kind, var x, var y, .. var scale])
            throw node.Fault($"expected [kind, x, y] or [kind, x, y, scale], got {node}").Thrown();
        SceneryAsset? landmark = kind.Text switch
        {
            "Wood" => null,
            "Peak" or "Crag" or "Lake" => Enum.Parse<SceneryAsset>(kind.Text),
            _ => throw kind.Fault($"expected Peak, Crag, Lake or Wood, got {kind}").Thrown(),
        };
        var place = new Vector2((float)Within(x, 0, Side), (float)Within(y, 0, Side));
        return new Piece(landmark, place, scale is [var one] ? (float)Within(one, 0.1, 5) : 1);
    }

    private static float[]? Grids(Node? node, int count) =>
        node == null ? null
        : node.List.Count == count ? [.. node.List.Select(item => (float)Within(item, 0, Side))]
        : throw node.Fault($"expected {count} numbers, got {node.List.Count}").Thrown();

    private static double Within(Node? node, double least, double most) =>
        node == null ? 0
        : node.Number >= least && node.Number <= most ? node.Number
        : throw node.Fault($"expected a number from {least} to {most}, got {node.Text}").Thrown();
}
