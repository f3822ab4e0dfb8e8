using System.Collections.Generic;
using System.Numerics;
using Cinderhold.Engine;

namespace ZAD.Framework.Map;

/// <summary>Draws the outlines of selected map objects for debugging, each in a random color.</summary>
public static class QuadtreeNodeGizmos
{
    private readonly record struct Outline(Vector3[] Corners, Color Color);

    private static readonly Dictionary<QuadtreeNode, Outline> _outlines = [];

    public static bool enabled { get; set; } = true;

    /// <summary>Adds the outline of a node at its current position. Must be called again after the node has moved.</summary>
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
