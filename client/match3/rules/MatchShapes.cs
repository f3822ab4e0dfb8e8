using System.Collections.Generic;
using System.Linq;

namespace Cinderhold;

/// <summary>
/// The smallest shapes that make a match, drawn from the templates: where none of them fits, no template does. They are
/// kept as steps between the entries of a <see cref="MatchGrid"/>.
/// </summary>
internal sealed class MatchShapes
{
    private readonly ZPatternUtil.PatternSet[] _templates;

    private MatchShapes(ZPatternUtil.PatternSet[] templates)
    {
        _templates = templates;

        // Seen from each of its cells in turn, since any of them may be the one that was moved.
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
        // A whole board is gone over cell by cell: there each shape need only be seen from its first cell.
        From = [.. smallest.Select(Steps).Where(steps => steps.All(step => step > 0))];
        Reach = shapes.SelectMany(shape => shape).Select(step => System.Math.Max(System.Math.Abs(step.x), System.Math.Abs(step.y))).DefaultIfEmpty().Max();
    }

    /// <summary>All shapes through a cell.</summary>
    public int[][] Through { get; }

    /// <summary>The shapes whose first cell is this one.</summary>
    public int[][] From { get; }

    /// <summary>How far a shape reaches from any of its cells.</summary>
    public int Reach { get; }

    private static int[] Steps(HashSet<ZCoordinate> shape) => [.. shape.Select(step => MatchGrid.Step(step.x, step.y)).Order()];

    /// <summary>The shapes of these templates. The scripts own the list and may change it at any time.</summary>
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
