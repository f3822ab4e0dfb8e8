/*
 * Examines a loaded level and describes each error as a line of text. Require collects the lines
 * from Faults and throws them together in one LevelException. Faults goes from the basic to the
 * dependent checks: the board size first, then the layers, and only with valid layers the layout
 * of large elements and the worm holes. Spawners, goals and ropes are examined whenever the size
 * is valid. SpawnerCheck in turn uses ElementFault and IsName from here.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>Finds the errors of a level that would break a battle, before the board is created.</summary>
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
        // A bad size is returned alone, because the other checks compute cell indexes from width
        // and height.
        if (SizeFault(level.width, level.height) is { } size) return [size];

        string[] layers = [.. Layers(level)];
        // The layout of elements and the paths of falling pieces can be checked only if the layers are valid.
        IEnumerable<string> board = layers.Length > 0 ? layers : [.. Footprints(level), .. WormHoles(level)];
        return [.. board, .. SpawnerCheck.Faults(level), .. Goals(level), .. Ropes(level)];
    }

    internal static string? SizeFault(int width, int height) =>
        width is < 1 or > ZEraseDefine.MAX_MAP_W || height is < 1 or > ZEraseDefine.MAX_MAP_H
            ? $"expected a board of 1 to {ZEraseDefine.MAX_MAP_W} cells each way, got {width} x {height}"
            : null;

    /// <summary>
    /// Needs a valid size. Cells are stored row by row: with a width of 8, index 19 is cell (3, 2),
    /// since 19 % 8 = 3 and 19 / 8 = 2. Entries beyond the board are ignored, and an empty
    /// parameter list means that no element has one.
    /// </summary>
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

    /// <summary>
    /// Tests a fixed element by creating it, so the factory's own parsing decides whether the
    /// parameter is valid. Format and invalid-operation errors become the returned text; other
    /// exceptions pass through. For elements that are not fixed, the parameter is not examined.
    /// </summary>
    internal static string? ElementFault(string text, string? param)
    {
        if (!IsName<ZElementName>(text)) return $"'{text}' is not an element";
        var name = Enum.Parse<ZElementName>(text);
        if (!ZEraseDefine.IsFixedElement(name)) return null;
        try
        {
            var element = ZEraseElementFactory.Create(name, param, ZCellShape.CENTER);
            // The color of a color box is parsed only when the box is hit, so it is checked now.
            if (element.group == ZElementGroup.COLOR_BOX) ElementParam.Int(element, param);
            return null;
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            return error.Message;
        }
    }

    /// <summary>
    /// Each layer gets its own FootprintCheck, so elements of different layers may share a cell
    /// without counting as an overlap.
    /// </summary>
    private static IEnumerable<string> Footprints(ZEraseMapData level) =>
        level.layers.SelectMany((layer, i) => new FootprintCheck(level, layer).Faults().Select(fault => $"layers[{i}], {fault}"));

    internal static IEnumerable<string> Goals(ZEraseMapData level)
    {
        foreach (var target in level.targets)
            if (!IsName<ZLvTarget>(target.name)) yield return $"goal '{target.name}' is not known";
        // Grouping reports a repeated name once, even if it is listed three times.
        foreach (var twice in level.targets.GroupBy(target => target.name).Where(rows => rows.Count() > 1))
            yield return $"goal '{twice.Key}' is listed twice";
    }

    private static IEnumerable<string> Ropes(ZEraseMapData level) =>
        level.ropeList.GroupBy(rope => rope.ropeIndex).Where(ropes => ropes.Count() > 1)
            .Select(twice => $"two ropes have the index {twice.Key}");

    private static IEnumerable<string> WormHoles(ZEraseMapData level)
    {
        // Maps the end of each worm hole to its start, because the search runs against the fall.
        // If two holes share an end, the first one is kept for the search.
        var entrances = new Dictionary<ZCoordinate, ZCoordinate>();
        foreach (var hole in level.wormHole)
            if (!entrances.TryAdd(hole.to, hole.from))
                yield return $"two worm holes end at {hole.to}";

        var spawns = level.genPositions.Select(pos => new ZCoordinate(pos.x, pos.y)).ToHashSet();
        foreach (var exit in entrances.Keys)
            if (ComesBack(level, exit, entrances, spawns))
                yield return $"the worm hole that ends at {exit} feeds itself: pieces would fall for ever";
    }

    // Follows the path of falling pieces backwards and returns whether it is a ring. Only straight falls count, since sliding
    // pieces break up a ring.
    private static bool ComesBack(ZEraseMapData level, ZCoordinate exit, Dictionary<ZCoordinate, ZCoordinate> entrances,
        HashSet<ZCoordinate> spawns)
    {
        // Added to a cell to step along the path. For a hole from (2, 5) to (2, 1), the search
        // starts at (2, 5). If the step lowers y by 1, it reaches (2, 1) after four steps and
        // finds a ring.
        var side = ZEraseMap.MapDropDirection(level.levelProperty.dropDirection);
        var at = entrances[exit];
        // The path can run into a ring that does not contain this exit and would then never end. A
        // path without repeats has no more cells than the board, so the count stops it.
        for (int steps = 0; steps <= level.width * level.height && at.IsInBox(level.width, level.height); steps++)
        {
            // This must come before the lookup below: the exit is itself a key there, so the
            // search would jump on without noticing that it has returned.
            if (at == exit) return true;
            // At the end of another hole, the path continues at that hole's start and not at the
            // neighboring cell.
            if (entrances.TryGetValue(at, out var entrance))
            {
                at = entrance;
                continue;
            }
            var name = level.GetElement(at);
            // A spawn cell, a NULL cell or a missing direction interrupts the straight path, so
            // there is no ring.
            if (spawns.Contains(at) || name == ZElementName.NULL || side == ZDirection.NONE) return false;
            at += side;
        }
        return false;
    }

    /// <summary>
    /// TryParse also accepts numbers that belong to no member, so IsDefined is needed to reject
    /// them. The case of the letters must match.
    /// </summary>
    internal static bool IsName<T>(string text) where T : struct, Enum => Enum.TryParse(text, out T value) && Enum.IsDefined(value);
}
