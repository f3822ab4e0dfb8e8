using System;
using System.Collections.Generic;
using System.Linq;
using Cinderhold;

namespace ZMatch3Editor;

/// <summary>
/// Checks whether the editor can load a level completely, before it discards the current one. Levels that only a battle would
/// reject pass, so that a designer can open and correct them.
/// </summary>
public static class LoadCheck
{
    public const int MostWormHoles = 20;

    /// <summary>Goals with this name in a level file are ignored.</summary>
    public const string OldGoal = "BULB";

    /// <summary>Checks a level. Old names of layers and elements are replaced by the current ones.</summary>
    /// <exception cref="LevelException">The editor cannot load the level.</exception>
    public static void Require(ZEraseMapData level)
    {
        ZEditorEraseMap.MergeOldLayers(level.layers);
        foreach (var layer in level.layers) layer.elements = Array.ConvertAll(layer.elements, ZEditorEraseMap.PresentName);
        foreach (var column in level.prePlacedElement) column.elements = Array.ConvertAll(column.elements, ZEditorEraseMap.PresentName);
        string[] faults =
            LevelCheck.SizeFault(level.width, level.height) is { } size ? [size] : [.. LevelCheck.Layers(level), .. Faults(level)];
        if (faults.Length > 0) throw new LevelException(level.Source, faults);
    }

    private static IEnumerable<string> Faults(ZEraseMapData level)
    {
        var goals = new ZEraseMapData { targets = level.targets.FindAll(goal => goal.name != OldGoal) };
        foreach (string fault in LevelCheck.Goals(goals)) yield return fault;
        if (level.wormHole.Count > MostWormHoles) yield return $"expected at most {MostWormHoles} worm holes, got {level.wormHole.Count}";

        foreach (var pos in level.genPositions)
            if ((uint)pos.creator >= (uint)level.creators.Count)
                yield return $"spawn cell ({pos.x}, {pos.y}): there is no spawner {pos.creator}";
        var rows = level.creators.Append(level.magicBoxCreator).SelectMany(creator => creator?.elements ?? []);
        foreach (string name in rows.Select(row => row.k).Concat(level.collectionTarget.elements))
            if (!LevelCheck.IsName<ZElementName>(name))
                yield return $"'{name}' is not an element";
        foreach (string name in level.prePlacedElement.SelectMany(column => column.elements))
            if (LevelCheck.ElementFault(name, null) is { } fault)
                yield return $"prePlacedElement: {fault}";
        foreach (var twice in level.ropeList.GroupBy(rope => rope.ropeIndex).Where(ropes => ropes.Count() > 1))
            yield return $"two ropes have the index {twice.Key}";

        IEnumerable<ZCoordinate> marked =
        [
            .. level.genPositions.Select(pos => new ZCoordinate(pos.x, pos.y)), .. level.collectionTarget.genPos,
            .. level.collectionTarget.collectPos, .. level.wormHole.SelectMany(hole => new[] { hole.from, hole.to }),
        ];
        foreach (var co in marked.Where(co => !co.IsInBox(level.width, level.height))) yield return $"cell {co} lies outside the board";
    }
}
