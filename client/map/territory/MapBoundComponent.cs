using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Cinderhold.Engine;
using ZAD.Framework.Map;
using ZAD.Framework.Resources;

namespace Cinderhold;

/// <summary>Creates the borders of territories. A border is one grid wide, has round corners, and encloses connected squares.</summary>
public static partial class MapBoundComponent
{
    /// <summary>The directions as seen in the world, whose x axis is opposite to that of the grid: Right is -x in the grid.</summary>
    public const int Right = 1, Bottom = 2, Left = 3, Up = 4;

    public const int Line_Clockwise = 1, Line_Anticlosewish = 2;
    public const int LINE_MARERIAL_BLUE = 0, LINE_MARERIAL_WHITE = 1, LINE_MARERIAL_GREEN = 2, LINE_MARERIAL_RED = 3;
    public const int LINE_MARERIAL_BLUE_DOTTED = 4, LINE_MARERIAL_WHITE_DOTTED = 5, LINE_MARERIAL_GREEN_DOTTED = 6,
        LINE_MARERIAL_RED_DOTTED = 7;

    private const int BorderLayer = 8;

    // The materials, in the order in which they are loaded.
    private static readonly (string Name, int Slot)[] _lineMaterialNames =
    [
        ("Red", LINE_MARERIAL_RED), ("Green", LINE_MARERIAL_GREEN), ("Blue", LINE_MARERIAL_BLUE), ("White", LINE_MARERIAL_WHITE),
        ("Red_Dotted", LINE_MARERIAL_RED_DOTTED), ("Green_Dotted", LINE_MARERIAL_GREEN_DOTTED),
        ("Blue_Dotted", LINE_MARERIAL_BLUE_DOTTED), ("White_Dotted", LINE_MARERIAL_WHITE_DOTTED),
    ];

    /// <summary>The materials of the lines. They are null until <see cref="LoadMaterials"/> has finished.</summary>
    public static Material?[] LineMaterials { get; private set; } = new Material?[8];

    public static void ResetStatic()
    {
        boundInnerGirdMap.Clear();
        boundEdgeGirdMap.Clear();
        removeList.Clear();
    }

    /// <summary>Whether two squares overlap or have a common edge. A common corner does not count.</summary>
    public static bool IsIntersection(BoundPoint a, BoundPoint b)
    {
        int reach = a.r + b.r + 1, dx = Math.Abs(a.x - b.x), dy = Math.Abs(a.y - b.y);
        return dx <= reach && dy <= reach && !(dx == reach && dy == reach);
    }

    public static bool IsIntersectArea(BoundPoint point, List<BoundPoint>? pointList) =>
        pointList != null && pointList.Exists(other => IsIntersection(point, other));

    /// <summary>Groups connected squares. The keys start at 0 and have gaps where groups were merged.</summary>
    public static Dictionary<int, List<BoundPoint>> GetBoundPointListMap(List<BoundPoint> points)
    {
        Dictionary<int, List<BoundPoint>> groups = [];
        Dictionary<int, int> groupOf = [];
        int nextKey = 0;
        foreach (var p in points)
        {
            bool touched = false;
            foreach (var q in points)
            {
                if (q.index == p.index || !IsIntersection(p, q)) continue;
                touched = true;
                bool hasP = groupOf.TryGetValue(p.index, out int ofP), hasQ = groupOf.TryGetValue(q.index, out int ofQ);
                if (!hasP && !hasQ) Join(nextKey++, p, q);
                else if (!hasP) Join(ofQ, p);
                else if (!hasQ) Join(ofP, q);
                else if (ofP != ofQ && groups.Remove(ofQ, out var merged)) Join(ofP, [.. merged]);
            }
            if (!touched) Join(nextKey++, p);
        }
        return groups;

        void Join(int key, params ReadOnlySpan<BoundPoint> members)
        {
            if (!groups.TryGetValue(key, out var group)) groups.Add(key, group = []);
            group.AddRange(members);
            foreach (var member in members) groupOf[member.index] = key;
        }
    }

    /// <summary>
    /// Creates the border of some squares. The caller must place the object at the anchor's grid, and destroy it and its mesh.
    /// </summary>
    public static SceneObject? CreateBound(List<BoundPoint>? pointList, Vector2Int anchor, Material? material, bool hasCorner)
    {
        if (pointList is not { Count: > 0 }) return null;
        var border = NewBorder(Calculate(pointList, anchor), material);
        border.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        return border;
    }

    /// <summary>Creates the border of a square around the origin.</summary>
    public static SceneObject CreateBound(int r, Material? material, bool hasCorner)
    {
        Vector3[] corners = [new(r, r, 0), new(-r, r, 0), new(-r, -r, 0), new(r, -r, 0)];
        return NewBorder([[.. corners.Select((corner, i) => new BoundLine(corner, corners[(i + 1) % corners.Length]))]], material);
    }

    /// <param name="onLoaded">Called when <see cref="LineMaterials"/> has been filled.</param>
    public static void LoadMaterials(Action? onLoaded = null)
    {
        var wanted = _lineMaterialNames.Select(line => new MultipleAsyncResLoadRequest.LoadResource
        {
            path = "Materials/WorldMap/Mat_Bound_Line_" + line.Name,
            resType = ResourceType.Material,
        });
        new MultipleAsyncResLoadRequest().LoadAsync([.. wanted], loaded =>
        {
            TakeMaterials(loaded);
            onLoaded?.Invoke();
        });
    }

    /// <param name="type">The color: 1 is blue, 2 green, 3 red, and any other number white.</param>
    public static Material? GetMaterial(int type, bool dotted)
    {
        int solid = type switch { 1 => LINE_MARERIAL_BLUE, 2 => LINE_MARERIAL_GREEN, 3 => LINE_MARERIAL_RED, _ => LINE_MARERIAL_WHITE };
        return LineMaterials[dotted ? solid + LINE_MARERIAL_BLUE_DOTTED : solid];
    }

    /// <summary>Sets the material of a line. The renderer is disabled if the material is not loaded.</summary>
    public static void SetMaterial(Renderer renderer, int lineMaterial)
    {
        var material = LineMaterials[lineMaterial];
        (renderer.SharedMaterial, renderer.Enabled) = (material, material != null);
        if (material != null) material.RenderQueue = MAP_ENTITY_RENDERQUEUE.Map_Bound;
    }

    private static void TakeMaterials(List<Resource> loaded)
    {
        var slots = new Material?[LineMaterials.Length];
        foreach (var (resource, line) in loaded.Zip(_lineMaterialNames))
        {
            if (resource.Asset is not Material material) continue;
            material.RenderQueue = MAP_ENTITY_RENDERQUEUE.Map_Bound;
            slots[line.Slot] = material;
        }
        LineMaterials = slots;
    }

    private static SceneObject NewBorder(List<List<BoundLine>> lines, Material? material)
    {
        var border = new SceneObject("Bound") { Layer = BorderLayer };
        border.AddComponent<MeshFilter>().SharedMesh = CreateLineMeshWithCorner(lines);
        var renderer = border.AddComponent<MeshRenderer>();
        (renderer.SharedMaterial, renderer.Enabled) = (material, material != null);
        return border;
    }
}
