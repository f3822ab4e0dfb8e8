using System;
using System.Collections.Generic;
using System.Numerics;
using Cinderhold;
using Cinderhold.Engine;
using ZAD.Framework;
using ZAD.Framework.Map;

/// <summary>
/// The land of an alliance: a tinted area with a border, which is solid for the player's own alliance and dotted for others. It
/// shows the alliance's name when the camera is too far away for the names of towns.
/// </summary>
public sealed class TerritoryEntity : MapLodEntity
{
    private const int BlueLine = 1, StrangerLine = 3;

    /// <summary>The alliance that invites every new player. Its border is blue even before he joins.</summary>
    private const int WallWatch = 1;

    private static readonly Material?
        _ownTint = ResourceFacade.instance.LoadMaterial("Materials/WorldMap/OwnLand"),
        _otherTint = ResourceFacade.instance.LoadMaterial("Materials/WorldMap/OtherLand");

    private readonly List<SceneObject> _borders = [], _tints = [];
    private readonly LodEntity _far = new(WorldMap.LastNearLevel + 1, WorldMap.LastLevel);
    private WorldAlliance _alliance = null!;

    public TerritoryEntity()
    {
        _far.AddComponent(new WorldSign("UI/World/LandName", Vector3.Zero, FillName, () => true));
        AddLod(_far);
    }

    public override void OnReinitialize(MapDisplayData display)
    {
        _alliance = (WorldAlliance)display.context!;
        bool isOwn = WorldMap.IsAlly(_alliance.Id), isBlue = isOwn || _alliance.Id == WallWatch;
        DrawBorders(_alliance.Squares, MapBoundComponent.GetMaterial(isBlue ? BlueLine : StrangerLine, !isOwn));
        Tint(_alliance.Squares, isBlue ? _ownTint : _otherTint);
        _far.gameObject.Transform.LocalPosition = PlaceOfName();
        base.OnReinitialize(display);
    }

    public override void OnUpdateCameraDistance(float distance, int lod)
    {
        active = lod >= WorldMap.FirstLevel;
        base.OnUpdateCameraDistance(distance, lod);
    }

    public override void OnRecycle()
    {
        foreach (var border in _borders)
        {
            border.GetComponent<MeshFilter>()!.SharedMesh!.Destroy();
            border.Destroy();
        }
        foreach (var tint in _tints) InstantiatedObjectManager.instance.Recycle(tint);
        _borders.Clear();
        _tints.Clear();
        base.OnRecycle();
    }

    private void FillName(SceneObject name) => name.GetComponent<Label>()!.text = WorldMap.NameOf(_alliance);

    // Returns the position of the alliance's name: above the uppermost square, where no town covers it.
    private Vector3 PlaceOfName()
    {
        var top = _alliance.Squares[0];
        foreach (var square in _alliance.Squares)
            if (square.Y > top.Y) top = square;
        return WorldMap.PlaceOf(top.X, top.Y + top.Radius);
    }

    private void DrawBorders(List<WorldSquare> squares, Material? material)
    {
        List<BoundPoint> points = [];
        foreach (var square in squares)
        {
            var point = BoundPoint.Allocate();
            point.Init(square.X, square.Y, points.Count, square.Radius);
            points.Add(point);
        }
        foreach (var group in MapBoundComponent.GetBoundPointListMap(points).Values)
        {
            var border = MapBoundComponent.CreateBound(group, new Vector2Int(group[0].x, group[0].y), material, true)!;
            border.Transform.SetParent(transform, false);

            // The mesh's origin is a corner of the grid, not its middle.
            border.Transform.LocalPosition = WorldMap.PlaceOf(group[0].x, group[0].y) - new Vector3(0.5f, 0.5f, 0);
            _borders.Add(border);
        }
        foreach (var point in points) BoundPoint.Recycle(point);
    }

    /// <summary>
    /// Tints the land without overlaps, which would be darker. The squares are cut into horizontal bands, and each band into
    /// separate rectangles.
    /// </summary>
    private void Tint(List<WorldSquare> squares, Material? material)
    {
        List<int> edges = [];
        foreach (var square in squares)
        {
            edges.Add(square.Y - square.Radius);
            edges.Add(square.Y + square.Radius);
        }
        edges.Sort();
        List<WorldSquare> fromLeft = [.. squares];
        fromLeft.Sort((a, b) => a.X - a.Radius - (b.X - b.Radius));
        for (int i = 1; i < edges.Count; i++)
        {
            int bottom = edges[i - 1], top = edges[i], tintedTo = int.MinValue;
            foreach (var square in fromLeft)
            {
                int left = Math.Max(tintedTo, square.X - square.Radius), right = square.X + square.Radius;
                if (bottom == top || square.Y - square.Radius > bottom || square.Y + square.Radius < top || right <= left) continue;
                AddTint(WorldMap.PlaceOf(left, bottom), WorldMap.PlaceOf(right, top), material);
                tintedTo = right;
            }
        }
    }

    private void AddTint(Vector3 from, Vector3 to, Material? material)
    {
        InstantiatedObjectManager.instance.Get("WorldMap/LandTint", Lay, InstantiatedCachedType.Always, false);

        void Lay(SceneObject? tint)
        {
            if (tint == null) return;
            tint.Transform.SetParent(transform, false);
            tint.Transform.LocalPosition = (from + to) / 2;
            tint.Transform.LocalScale = new Vector3(from.X - to.X, to.Y - from.Y, 1);
            tint.GetComponent<MeshRenderer>()!.SharedMaterial = material;
            _tints.Add(tint);
        }
    }
}
