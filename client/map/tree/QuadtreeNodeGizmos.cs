using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Outlines of map objects that a developer wants to see, each in a color of its own.</summary>
public static class QuadtreeNodeGizmos
{
    private readonly record struct Outline(Vector3[] Corners, Color Color);

    private static readonly Dictionary<QuadtreeNode, Outline> _outlines = [];

    public static bool enabled { get; set; } = true;

    /// <summary>Remembers where the node is now. Must be called again after it has moved.</summary>
    public static void Add(QuadtreeNode node)
    {
        // The quadtree stores x mirrored.
        var (min, max) = (node.minimum, node.maximum);
        Vector3[] corners = [new(-min.X, min.Y, 0), new(-max.X, min.Y, 0), new(-max.X, max.Y, 0), new(-min.X, max.Y, 0)];
        _outlines[node] = new Outline(corners, Color.FromHsv(EngineRandom.Range(0f, 1f), 1, 1));
    }

    public static void Remove(QuadtreeNode node) => _outlines.Remove(node);

    /// <summary>Draws all outlines. Must be called in each frame in which they should be visible.</summary>
    public static void Draw()
    {
        if (!enabled) return;
        foreach (var (corners, color) in _outlines.Values)
            for (int i = 0; i < corners.Length; i++)
                DebugLines.Draw(corners[i], corners[(i + 1) % corners.Length], color);
    }

    public static void ResetStatic()
    {
        _outlines.Clear();
        enabled = true;
    }
}
