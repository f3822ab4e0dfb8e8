using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// The smallest shapes that make a match, computed from the templates: if none of them fits, no template does. They are stored as
/// offsets between the entries of a <see cref="MatchGrid"/>.
/// </summary>
internal sealed class MatchShapes
{
    private readonly ZPatternUtil.PatternSet[] _templates;

    private MatchShapes(ZPatternUtil.PatternSet[] templates)
    {
        _templates = templates;

        // Each shape is stored once for each of its cells as the origin, since any of them may hold the piece that was moved.
        var shapes = new List<HashSet<ZCoordinate>>();
        foreach (var template in templates)
        {
            ZCoordinate[] cells = [ZCoordinate.Zero, .. template.template];
            shapes.AddRange(cells.Select(from => cells.Select(cell => cell - from).Where(step => step != ZCoordinate.Zero).ToHashSet()));
        }
        var smallest = new List<HashSet<ZCoordinate>>();
        foreach (var shape in shapes.OrderBy(shape => shape.Count))
            if (!smallest.Exists(shape.IsSupersetOf))
                smallest.Add(shape);

        Through = [.. smallest.Select(Steps)];
        // A search of the whole board visits every cell, so it needs each shape only with its first cell as the origin.
        From = [.. smallest.Select(Steps).Where(steps => steps.All(step => step > 0))];
        Reach = shapes.SelectMany(shape => shape).Select(step => System.Math.Max(System.Math.Abs(step.x), System.Math.Abs(step.y))).DefaultIfEmpty().Max();
    }

    /// <summary>The shapes with each of their cells as the origin.</summary>
    public int[][] Through { get; }

    /// <summary>The shapes with their first cell as the origin.</summary>
    public int[][] From { get; }

    /// <summary>The largest distance between two cells of a shape.</summary>
    public int Reach { get; }

    private static int[] Steps(HashSet<ZCoordinate> shape) => [.. shape.Select(step => MatchGrid.Step(step.x, step.y)).Order()];

    /// <summary>
    /// Returns the shapes of a template list. Scripts own the list and may change it, so the known shapes are compared with it
    /// first.
    /// </summary>
    public static MatchShapes Of(List<ZPatternUtil.PatternSet> templates, MatchShapes? known)
    {
        if (known != null && known._templates.Length == templates.Count)
        {
            int same = 0;
            while (same < templates.Count && ReferenceEquals(templates[same], known._templates[same])) same++;
            if (same == templates.Count) return known;
        }
        return new MatchShapes([.. templates]);
    }
}
