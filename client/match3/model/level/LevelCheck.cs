using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Finds what would break a level in the middle of a battle, before a board is made of it.</summary>
public static class LevelCheck
{
    /// <exception cref="LevelException">The level cannot be played.</exception>
    public static void Require(ZEraseMapData level)
    {
        string[] faults = [.. Faults(level)];
        if (faults.Length > 0) throw new LevelException(level.Source, faults);
    }

    public static IEnumerable<string> Faults(ZEraseMapData level)
    {
        if (SizeFault(level.width, level.height) is { } size) return [size];

        string[] layers = [.. Layers(level)];
        // The way of the pieces can only be followed on a board whose layers are sound.
        return [.. layers, .. Spawners(level), .. Goals(level), .. Ropes(level), .. layers.Length == 0 ? WormHoles(level) : []];
    }

    internal static string? SizeFault(int width, int height) =>
        width is < 1 or > ZEraseDefine.MAX_MAP_W || height is < 1 or > ZEraseDefine.MAX_MAP_H
            ? $"expected a board of 1 to {ZEraseDefine.MAX_MAP_W} cells each way, got {width} x {height}"
            : null;

    internal static IEnumerable<string> Layers(ZEraseMapData level)
    {
        int cells = level.width * level.height;
        for (int i = 0; i < level.layers.Count; i++)
        {
            var layer = level.layers[i];
            string where = $"layers[{i}]";
            if (!IsName<ZElementLayer>(layer.layer)) yield return $"{where}: '{layer.layer}' is not a layer";
            if (layer.elements.Length < cells) yield return $"{where}: expected {cells} elements, got {layer.elements.Length}";
            if (layer.eleParams.Length > 0 && layer.eleParams.Length < cells)
                yield return $"{where}: expected no or {cells} parameters, got {layer.eleParams.Length}";

            for (int cell = 0; cell < Math.Min(layer.elements.Length, cells); cell++)
                if (ElementFault(layer.elements[cell], layer.eleParams.ElementAtOrDefault(cell)) is { } fault)
                    yield return $"{where}, cell ({cell % level.width}, {cell / level.width}): {fault}";
        }
        if (level.GetLayer(ZElementLayer.OBJECT) == null) yield return "there is no layer 'OBJECT'";
    }

    internal static string? ElementFault(string text, string? param)
    {
        if (!IsName<ZElementName>(text)) return $"'{text}' is not an element";
        var name = Enum.Parse<ZElementName>(text);
        if (!ZEraseDefine.IsFixedElement(name)) return null;
        try
        {
            var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
            // Its color is only read when it is hit.
            if (element.group == ZElementGroup.COLOR_BOX) ElementParam.Int(element, param);
            return null;
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            return error.Message;
        }
    }

    private static IEnumerable<string> Spawners(ZEraseMapData level)
    {
        if (level.creators.Count == 0) yield return "there is no spawner";
        for (int i = 0; i < level.creators.Count; i++)
        {
            // The editor writes all its spawners, used or not. The first also fills the random cells.
            bool isUsed = i == 0 || level.genPositions.Exists(pos => pos.creator == i);
            if (isUsed && level.creators[i].elements.Count == 0) yield return $"creators[{i}]: the spawner is empty";
            foreach (string fault in Spawner(level.creators[i])) yield return $"creators[{i}]: {fault}";
        }

        var taken = new HashSet<ZCoordinate>();
        foreach (var pos in level.genPositions)
        {
            if ((uint)pos.creator >= (uint)level.creators.Count)
                yield return $"spawn cell ({pos.x}, {pos.y}): there is no spawner {pos.creator}";
            if (!taken.Add(new ZCoordinate(pos.x, pos.y))) yield return $"spawn cell ({pos.x}, {pos.y}) is listed twice";
        }

        foreach (string name in level.prePlacedElement.SelectMany(column => column.elements))
            if (name is not ("BULB_1" or "BULB_2") && ElementFault(name, null) is { } fault)
                yield return $"prePlacedElement: {fault}";
        foreach (string name in level.collectionTarget.elements)
            if (ElementFault(name, null) is { } fault)
                yield return $"collectionTarget: {fault}";
        if (level.collectionTarget is { isTarget: true, genPos.Count: > 0, elements.Length: 0 })
            yield return "collectionTarget: there are cells for what is to be collected, but nothing to put there";

        if (level.magicBoxCreator is { elements.Count: > 0 } magicBox)
        {
            foreach (string fault in Spawner(magicBox)) yield return $"magicBoxCreator: {fault}";
        }
        else if (level.layers.Any(layer => layer.elements.Any(name => name.StartsWith("GIFT_BOX", StringComparison.Ordinal))))
        {
            yield return "there are gift boxes but no spawner for what is in them (magicBoxCreator)";
        }
    }

    private static IEnumerable<string> Spawner(ZEraseMapData.CreatorData spawner)
    {
        // A new piece comes without a parameter; one that needs it would stop the battle when it is drawn.
        foreach (var row in spawner.elements)
            if (ElementFault(row.k, null) is { } fault && (row.v > 0 || !IsName<ZElementName>(row.k)))
                yield return fault;
        foreach (var twice in spawner.elements.GroupBy(row => row.k).Where(rows => rows.Count() > 1))
            yield return $"'{twice.Key}' is listed twice";
    }

    internal static IEnumerable<string> Goals(ZEraseMapData level)
    {
        foreach (var target in level.targets)
            if (!IsName<ZLvTarget>(target.name)) yield return $"goal '{target.name}' is not known";
        foreach (var twice in level.targets.GroupBy(target => target.name).Where(rows => rows.Count() > 1))
            yield return $"goal '{twice.Key}' is listed twice";
    }

    private static IEnumerable<string> Ropes(ZEraseMapData level) =>
        level.ropeList.GroupBy(rope => rope.ropeIndex).Where(ropes => ropes.Count() > 1)
            .Select(twice => $"two ropes have the index {twice.Key}");

    private static IEnumerable<string> WormHoles(ZEraseMapData level)
    {
        var entrances = new Dictionary<ZCoordinate, ZCoordinate>();
        foreach (var hole in level.wormHole)
            if (!entrances.TryAdd(hole.to, hole.from))
                yield return $"two worm holes end at {hole.to}";

        var spawns = level.genPositions.Select(pos => new ZCoordinate(pos.x, pos.y)).ToHashSet();
        foreach (var exit in entrances.Keys)
            if (ComesBack(level, exit, entrances, spawns))
                yield return $"the worm hole that ends at {exit} feeds itself: pieces would fall for ever";
    }

    // Goes back the way that pieces come from. Straight ways only: what slides in from the side ends a ring by itself.
    private static bool ComesBack(ZEraseMapData level, ZCoordinate exit, Dictionary<ZCoordinate, ZCoordinate> entrances,
        HashSet<ZCoordinate> spawns)
    {
        var side = ZEraseMap.MapDropDirection(level.levelProperty.dropDirection);
        var at = entrances[exit];
        for (int steps = 0; steps <= level.width * level.height && at.IsInBox(level.width, level.height); steps++)
        {
            if (at == exit) return true;
            if (entrances.TryGetValue(at, out var entrance))
            {
                at = entrance;
                continue;
            }
            var name = level.GetElement(at);
            if (spawns.Contains(at) || name == ZElementName.NULL || side == ZDirection.NONE) return false;
            at += side;
        }
        return false;
    }

    internal static bool IsName<T>(string text) where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value);
}
