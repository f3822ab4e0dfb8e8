using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Finds errors in the sources of new elements: spawners, generators and gift boxes.</summary>
internal static class SpawnerCheck
{
    public static IEnumerable<string> Faults(ZEraseMapData level) => [.. Spawners(level), .. SpawnCells(level), .. OtherSources(level)];

    private static IEnumerable<string> Spawners(ZEraseMapData level)
    {
        if (level.creators.Count == 0) yield return "there is no spawner";
        var colors = new HashSet<string>();
        for (int i = 0; i < level.creators.Count; i++)
        {
            var spawner = level.creators[i];
            foreach (string fault in Rows(spawner)) yield return $"creators[{i}]: {fault}";

            // The level editor saves all of its spawners, including unused ones.
            bool isNamed = i == 0 || level.genPositions.Exists(pos => pos.creator == i);
            if (isNamed && spawner.elements.Count == 0) yield return $"creators[{i}]: the spawner is empty";
            if (spawner.elements.Count == 0 || !IsDrawnFrom(level, i)) continue;

            if (!Pieces(spawner).Any()) yield return $"creators[{i}]: all its weights are 0";
            if (MatchBoxShare(spawner) >= 0.5)
                yield return $"creators[{i}]: match boxes have half of its weight or more: its matches would never end";
            colors.UnionWith(Pieces(spawner).Where(ZEraseMapData.IsNormal));
        }
        if (colors.Count == 1) yield return $"the spawners give only one color, {colors.First()}: its matches would never end";
    }

    // Whether the spawner is used. The first spawner also fills the random cells at the start.
    private static bool IsDrawnFrom(ZEraseMapData level, int spawner) =>
        (level.levelProperty.isGenNewUnit && level.genPositions.Exists(pos => pos.creator == spawner))
        || (spawner == 0 && level.GetLayer(ZElementLayer.OBJECT)?.Contains(nameof(ZElementName.RANDOM)) == true);

    /// <summary>Returns the pieces that a spawner can make.</summary>
    private static IEnumerable<string> Pieces(ZEraseMapData.CreatorData spawner) => PieceRows(spawner).Select(row => row.k);

    // Frost is left out, since it only comes together with a piece.
    private static IEnumerable<ZEraseMapData.KeyValue> PieceRows(ZEraseMapData.CreatorData spawner) =>
        spawner.elements.Where(row => row.v > 0 && !row.k.StartsWith("JELLY_", StringComparison.Ordinal));

    // Match boxes match with one another and clear whole lines. A limited number of them is used up at some time.
    private static double MatchBoxShare(ZEraseMapData.CreatorData spawner) =>
        PieceRows(spawner).Where(row => row is { k: nameof(ZElementName.MATCH_BOMB), Num: < 1 }).Sum(row => (double)row.v)
        / PieceRows(spawner).Sum(row => (double)row.v);

    private static IEnumerable<string> Rows(ZEraseMapData.CreatorData spawner)
    {
        foreach (var row in spawner.elements)
            if ((row.v > 0 || !LevelCheck.IsName<ZElementName>(row.k)) && NewElementFault(row.k) is { } fault)
                yield return fault;
        foreach (var twice in spawner.elements.GroupBy(row => row.k).Where(rows => rows.Count() > 1))
            yield return $"'{twice.Key}' is listed twice";
    }

    private static IEnumerable<string> SpawnCells(ZEraseMapData level)
    {
        var taken = new HashSet<ZCoordinate>();
        foreach (var pos in level.genPositions)
        {
            if ((uint)pos.creator >= (uint)level.creators.Count)
                yield return $"spawn cell ({pos.x}, {pos.y}): there is no spawner {pos.creator}";
            if (!taken.Add(new ZCoordinate(pos.x, pos.y))) yield return $"spawn cell ({pos.x}, {pos.y}) is listed twice";
        }
    }

    private static IEnumerable<string> OtherSources(ZEraseMapData level)
    {
        (string Source, string Name)[] made =
        [
            .. from column in level.prePlacedElement
               from name in column.elements
               where name is not ("BULB_1" or "BULB_2")
               select ("prePlacedElement", name),
            .. level.collectionTarget.elements.Select(name => ("collectionTarget", name)),
            .. Generators(level),
        ];
        foreach (var (source, name) in made)
            if (NewElementFault(name) is { } fault)
                yield return $"{source}: {fault}";
        if (level.collectionTarget is { isTarget: true, genPos.Count: > 0, elements.Length: 0 })
            yield return "collectionTarget: there are cells for what is to be collected, but nothing to put there";

        IEnumerable<string> all =
        [
            .. level.layers.SelectMany(layer => layer.elements), .. made.Select(entry => entry.Name),
            .. level.creators.Where((_, i) => IsDrawnFrom(level, i)).SelectMany(Pieces),
        ];
        var magicBox = level.magicBoxCreator ?? new();
        foreach (string fault in Rows(magicBox)) yield return $"magicBoxCreator: {fault}";
        if (!Pieces(magicBox).Any() && all.Any(name => name.StartsWith("GIFT_BOX", StringComparison.Ordinal)))
            yield return "there are gift boxes but no spawner for what is in them (magicBoxCreator)";
    }

    /// <summary>Returns the generators and the elements that they make. A generator's parameter begins with the element's name.</summary>
    private static IEnumerable<(string Source, string Name)> Generators(ZEraseMapData level) =>
        from layer in level.layers
        from cell in layer.elements.Zip(layer.eleParams).Index()
        where cell.Item.First == nameof(ZElementName.UNIVERSALGEN1) && !string.IsNullOrEmpty(cell.Item.Second)
        select ($"the generator at {new ZCoordinate(cell.Index % level.width, cell.Index / level.width)}", cell.Item.Second.Split(':')[0]);

    // Returns the error of an element that is made during a battle. Such an element has no parameter and must fit into one cell.
    private static string? NewElementFault(string name)
    {
        if (LevelCheck.ElementFault(name, null) is { } fault) return fault;
        return ZEraseElementFactory.Create(Enum.Parse<ZElementName>(name), null, ZCellShape.CENTER) is { Width: 1, Height: 1 }
            ? null
            : $"{name} does not fit into one cell, so it can only be placed";
    }
}
